import {SimulatedSdk} from '../simulatedSdk';
import type {Braze} from './types';

export const brazeSdk = new SimulatedSdk('braze');

export const braze: Braze = {
  start: (apiKey, endpoint) => brazeSdk.record('start', apiKey, endpoint),
  changeUser: id => brazeSdk.record('changeUser', id),
  setCustomUserAttribute: (key, value) => brazeSdk.record('setCustomUserAttribute', key, value),
  logCustomEvent: (name, properties) => brazeSdk.record('logCustomEvent', name, properties),
};
