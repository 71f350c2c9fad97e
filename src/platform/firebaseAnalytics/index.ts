import {
  getAnalytics,
  logEvent,
  setUserId,
  setUserProperties,
} from '@react-native-firebase/analytics';
import {getApps} from '@react-native-firebase/app';
import type {FirebaseAnalytics} from './types';

export const firebaseAnalytics: FirebaseAnalytics = {
  isAvailable: getApps().length > 0,
  logEvent: async (name, params) => logEvent(getAnalytics(), name, params),
  setUserId: id => setUserId(getAnalytics(), id),
  setUserProperties: properties => setUserProperties(getAnalytics(), properties),
};
