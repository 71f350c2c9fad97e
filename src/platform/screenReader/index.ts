import {AccessibilityInfo, Platform} from 'react-native';
import {unawaited} from '@/utils/unawaited';
import type {Announce, WatchScreenReader} from './types';

// Android follows live regions.
export const announce: Announce = text => {
  if (Platform.OS === 'ios') {
    AccessibilityInfo.announceForAccessibilityWithOptions(text, {queue: true});
  }
};

export const watchScreenReader: WatchScreenReader = listener => {
  const subscription = AccessibilityInfo.addEventListener('screenReaderChanged', listener);
  unawaited('Asking for a screen reader', AccessibilityInfo.isScreenReaderEnabled().then(listener));
  return () => subscription.remove();
};
