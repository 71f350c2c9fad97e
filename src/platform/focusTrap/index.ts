import {AccessibilityInfo, Keyboard} from 'react-native';
import type {GuideKeyboard, TrapFocus} from './types';

/** ms; sheets have slid in by then. TalkBack finds nothing that is still below the screen. */
const ARRIVAL = 400;

// The sheet layer hides the app from screen readers; phones have no Escape key.
export const trapFocus: TrapFocus = view => {
  // It belongs to a field beneath, and hides what comes up at the foot of the screen.
  Keyboard.dismiss();
  const timer = setTimeout(() => AccessibilityInfo.sendAccessibilityEvent(view, 'focus'), ARRIVAL);
  return () => clearTimeout(timer);
};

// The system does so by itself.
export const guideKeyboard: GuideKeyboard = () => () => {};
