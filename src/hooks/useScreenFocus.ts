import {NavigationContext} from '@react-navigation/native';
import {useContext, useEffect} from 'react';
import {useNewest} from '@/utils/useNewest';

/**
 * Tells whether the screen around has focus, at first and after each change. What stands outside the
 * navigation always has it.
 */
export function useScreenFocus(tell: (isFocused: boolean) => void): void {
  const screen = useContext(NavigationContext);
  const newestTell = useNewest(tell);
  useEffect(() => {
    const update = () => newestTell.current(screen?.isFocused() ?? true);
    update();
    const stopFocus = screen?.addListener('focus', update);
    const stopBlur = screen?.addListener('blur', update);
    return () => {
      stopFocus?.();
      stopBlur?.();
    };
  }, [screen]);
}
