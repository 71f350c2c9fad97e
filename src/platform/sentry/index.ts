import {loadModule} from '../moduleLoading';
import type {Sentry} from './types';

/** A fifth of the phone's code: it loads when reporting starts, and no screen waits for it. */
const loadSdk = () => import('./sdk');
let sdk: Awaited<ReturnType<typeof loadSdk>> | undefined;

/** What a request asks for can say where it hurts. */
const withoutQuery = ({url, ...data}: {url?: unknown}) =>
  typeof url === 'string' ? {...data, url: url.replace(/[?#].*/, '')} : data;

export const sentry: Sentry = {
  start: async options => {
    sdk = await loadModule(loadSdk);
    sdk.init({
      ...options,
      // iPhones' own ones would tell each request's query.
      enableNetworkBreadcrumbs: false,
      // The console shows whole push messages, among others. They are not for the crash reports.
      beforeBreadcrumb: ({data, ...breadcrumb}) =>
        breadcrumb.category === 'console'
          ? null
          : {...breadcrumb, data: data && withoutQuery(data)},
    });
  },
  setUser: user => sdk?.setUser(user),
  setTag: (key, value) => sdk?.setTag(key, value),
  captureException: error => void sdk?.captureException(error),
};
