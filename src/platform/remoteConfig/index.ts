import {activate, fetchConfig, getAll, getRemoteConfig} from '@react-native-firebase/remote-config';
import {mapValues} from '@/utils/mapValues';
import type {RemoteConfig} from './types';

export type {RemoteValue} from './types';

export const remoteConfig: RemoteConfig = {
  activate: async () => {
    await activate(getRemoteConfig());
  },
  fetch: async ({seconds}) => {
    const config = getRemoteConfig();
    // The service refuses a younger fetch itself.
    config.settings = {...config.settings, minimumFetchIntervalMillis: seconds * 1000};
    await fetchConfig(config);
  },
  getAll: () =>
    mapValues(getAll(getRemoteConfig()), value => ({
      text: value.asString(),
      source: value.getSource(),
    })),
};
