import {AccessibilityInfo} from 'react-native';
import type {GuideKeyboard, TrapFocus} from './types';

// The system itself keeps screen readers inside a view marked as modal; phones have no Escape key.
export const trapFocus: TrapFocus = view => {
  AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
  return () => {};
};

// The system does so by itself.
export const guideKeyboard: GuideKeyboard = () => () => {};
