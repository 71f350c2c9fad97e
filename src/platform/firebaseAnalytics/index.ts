import {
  getAnalytics,
  logEvent,
  setUserId,
  setUserProperties,
} from '@react-native-firebase/analytics';
import type {FirebaseAnalytics} from './types';

export const firebaseAnalytics: FirebaseAnalytics = {
  logEvent: async (name, params) => logEvent(getAnalytics(), name, params),
  setUserId: id => setUserId(getAnalytics(), id),
  setUserProperties: properties => setUserProperties(getAnalytics(), properties),
};
