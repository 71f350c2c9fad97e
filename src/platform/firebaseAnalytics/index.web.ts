import {SimulatedSdk} from '../simulatedSdk';
import type {FirebaseAnalytics} from './types';

export const firebaseAnalyticsSdk = new SimulatedSdk('firebaseAnalytics');

export const firebaseAnalytics: FirebaseAnalytics = {
  isAvailable: true,
  logEvent: async (name, params) => firebaseAnalyticsSdk.record('logEvent', name, params),
  setUserId: async id => firebaseAnalyticsSdk.record('setUserId', id),
  setUserProperties: async properties =>
    firebaseAnalyticsSdk.record('setUserProperties', properties),
};
