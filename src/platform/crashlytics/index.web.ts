import {SimulatedSdk} from '../simulatedSdk';
import type {Crashlytics} from './types';

export const crashlyticsSdk = new SimulatedSdk('crashlytics');

export const crashlytics: Crashlytics = {
  setUserId: async id => crashlyticsSdk.record('setUserId', id),
  setAttributes: async attributes => crashlyticsSdk.record('setAttributes', attributes),
  crash: () => void crashlyticsSdk.record('crash'),
};
