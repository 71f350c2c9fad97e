import {useFocusEffect} from '@react-navigation/native';
import {useCallback} from 'react';

interface FocusHandlers {
  /** Runs each time the screen comes into focus. */
  action?: () => void;
  /** Gets the times of focus and blur when the screen loses the focus. */
  callback?: (focusTimes: [focus: number, blur: number]) => void;
}

/** Measures how long the screen is in focus. */
export function useFocusDuration({action, callback}: FocusHandlers): void {
  useFocusEffect(
    // biome-ignore lint/correctness/useExhaustiveDependencies: the handlers of the first drawing stay in use
    useCallback(() => {
      action?.();
      const focusTime = Date.now();
      return () => callback?.([focusTime, Date.now()]);
    }, []),
  );
}
