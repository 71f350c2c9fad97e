import {
  activate,
  fetchAndActivate,
  fetchConfig,
  getAll,
  getRemoteConfig,
} from '@react-native-firebase/remote-config';
import {mapValues} from '@/utils/mapValues';
import type {RemoteConfig} from './types';

export type {RemoteValue} from './types';

export const remoteConfig: RemoteConfig = {
  fetchAndActivate: async () => {
    const config = getRemoteConfig();
    // The library learns which values are in force from calls that go well. Without internet only
    // this one does.
    await activate(config);
    await fetchAndActivate(config);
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
