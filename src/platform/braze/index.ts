import BrazeSdk from '@braze/react-native-sdk';
import type {Braze} from './types';

export const braze: Braze = {
  start: (apiKey, endpoint) => BrazeSdk.initialize(apiKey, endpoint),
  changeUser: id => BrazeSdk.changeUser(id),
  setCustomUserAttribute: (key, value) => BrazeSdk.setCustomUserAttribute(key, value),
  logCustomEvent: (name, properties) => BrazeSdk.logCustomEvent(name, properties),
};
