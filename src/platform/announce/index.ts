import {AccessibilityInfo, Platform} from 'react-native';
import type {Announce} from './types';

// Android follows live regions.
export const announce: Announce = text => {
  if (Platform.OS === 'ios') {
    AccessibilityInfo.announceForAccessibilityWithOptions(text, {queue: true});
  }
};
