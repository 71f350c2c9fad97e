import * as SentrySdk from '@sentry/react-native';
import type {Sentry} from './types';

export const sentry: Sentry = {
  start: options => SentrySdk.init(options),
  setUser: user => SentrySdk.setUser(user),
  setTag: (key, value) => SentrySdk.setTag(key, value),
};
