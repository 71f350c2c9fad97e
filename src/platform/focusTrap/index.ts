import {AccessibilityInfo, Keyboard} from 'react-native';
import type {GuideKeyboard, TrapFocus} from './types';

// The system itself keeps screen readers inside a view marked as modal; phones have no Escape key.
export const trapFocus: TrapFocus = view => {
  // It belongs to a field beneath, and hides what comes up at the foot of the screen.
  Keyboard.dismiss();
  AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
  return () => {};
};

// The system does so by itself.
export const guideKeyboard: GuideKeyboard = () => () => {};
