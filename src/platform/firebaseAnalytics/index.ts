import {
  getAnalytics,
  logEvent,
  setUserId,
  setUserProperties,
} from '@react-native-firebase/analytics';
import {getApps} from '@react-native-firebase/app';
import type {FirebaseAnalytics} from './types';

/** Firebase refuses longer names of events. */
const LONGEST_NAME = 40;

export const firebaseAnalytics: FirebaseAnalytics = {
  isAvailable: getApps().length > 0,
  logEvent: async (name, params) => logEvent(getAnalytics(), name.slice(0, LONGEST_NAME), params),
  setUserId: id => setUserId(getAnalytics(), id),
  setUserProperties: properties => setUserProperties(getAnalytics(), properties),
};
