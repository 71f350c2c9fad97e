import {NavigationContext} from '@react-navigation/native';
import {useCallback, useContext, useSyncExternalStore} from 'react';
import {useAppState} from './useAppState';

/**
 * Whether the user can see the page: it has focus, and the app is not in the background. What belongs to no
 * page, such as a sheet, is in front of them all.
 */
export function useIsInFront(): boolean {
  const page = useContext(NavigationContext);
  const subscribe = useCallback(
    (onChange: () => void) => {
      const stopFocus = page?.addListener('focus', onChange);
      const stopBlur = page?.addListener('blur', onChange);
      return () => {
        stopFocus?.();
        stopBlur?.();
      };
    },
    [page],
  );
  const isFocused = useSyncExternalStore(subscribe, () => page?.isFocused() ?? true);
  const {isBackground} = useAppState();
  return isFocused && !isBackground;
}
