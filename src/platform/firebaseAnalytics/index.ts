import {
  getAnalytics,
  logEvent,
  setUserId,
  setUserProperties,
} from '@react-native-firebase/analytics';
import {getApps} from '@react-native-firebase/app';
import type {FirebaseAnalytics} from './types';

/** Firebase refuses events with longer names. */
const MAX_NAME_LENGTH = 40;

export const firebaseAnalytics: FirebaseAnalytics = {
  isAvailable: getApps().length > 0,
  logEvent: async (name, params) =>
    logEvent(getAnalytics(), name.slice(0, MAX_NAME_LENGTH), params),
  setUserId: id => setUserId(getAnalytics(), id),
  setUserProperties: properties => setUserProperties(getAnalytics(), properties),
};
