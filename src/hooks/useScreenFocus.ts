import {NavigationContext} from '@react-navigation/native';
import {useContext, useEffect} from 'react';
import {combineEnds} from '@/utils/combineEnds';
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
    return (
      screen && combineEnds(screen.addListener('focus', update), screen.addListener('blur', update))
    );
  }, [screen]);
}
