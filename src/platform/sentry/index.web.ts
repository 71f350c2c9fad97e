import {SimulatedSdk} from '../simulatedSdk';
import type {Sentry} from './types';

export const sentrySdk = new SimulatedSdk('sentry');

export const sentry: Sentry = {
  start: async ({ignoreErrors, ...options}) =>
    sentrySdk.record('start', {...options, ignoreErrors: ignoreErrors.map(String)}),
  setUser: user => sentrySdk.record('setUser', user),
  setTag: (key, value) => sentrySdk.record('setTag', key, value),
  captureException: ({name, stack}) => sentrySdk.record('captureException', {name, stack}),
};
