import type {Sentry} from './types';

/** A fifth of the phone's code: it loads when reporting starts, and no screen waits for it. */
let sdk: typeof import('./sdk') | undefined;

export const sentry: Sentry = {
  start: async options => {
    sdk = await import('./sdk');
    sdk.init({
      ...options,
      // The console shows whole push messages, among others. They are not for the crash reports.
      beforeBreadcrumb: breadcrumb => (breadcrumb.category === 'console' ? null : breadcrumb),
    });
  },
  setUser: user => sdk?.setUser(user),
  setTag: (key, value) => sdk?.setTag(key, value),
};
