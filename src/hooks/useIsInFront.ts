import {useIsFocused} from '@react-navigation/native';
import {useAppState} from './useAppState';

/** Whether the user can see the page: it has focus, and the app is not in the background. */
export function useIsInFront(): boolean {
  const isFocused = useIsFocused();
  const {isBackground} = useAppState();
  return isFocused && !isBackground;
}
