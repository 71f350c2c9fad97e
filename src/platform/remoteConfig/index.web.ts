import {mapValues} from '@/utils/mapValues';
import {settings} from '../settings';
import {SimulatedDisk} from '../simulatedDisk';
import {simulatedPhone} from '../simulatedPhone';
import type {RemoteConfig, RemoteValue} from './types';

export type {RemoteValue} from './types';

type Values = Record<string, string>;

/** ms; as long as the SDK waits */
const FETCH_TIMEOUT = 60_000;

const disk = new SimulatedDisk('remote-config');

const read = (area: 'fetched' | 'active'): Values => {
  try {
    return JSON.parse(disk.read(area) ?? '{}');
  } catch {
    return {};
  }
};

const askService = async (): Promise<Values> => {
  const {remoteConfig: given, network, isLanguageSwitchEnabled} = simulatedPhone.switches;
  if (given && network !== 'offline') {
    return given;
  }
  if (typeof document === 'undefined') {
    throw new Error('Remote configuration cannot be reached');
  }
  const response = await fetch(`${settings.SIMULATOR_URL}/remote-config`, {
    signal: AbortSignal.timeout(FETCH_TIMEOUT),
  });
  if (!response.ok) {
    throw new Error(`Remote configuration answered ${response.status}`);
  }
  const values: Values = await response.json();
  const features = {...JSON.parse(values.features ?? '{}'), isLanguageSwitchEnabled};
  return {...values, features: JSON.stringify(features)};
};

export const remoteConfig: RemoteConfig = {
  activate: async () => disk.write('active', JSON.stringify(read('fetched'))),
  fetch: async () => disk.write('fetched', JSON.stringify(await askService())),
  getAll: () => mapValues(read('active'), (text): RemoteValue => ({text, source: 'remote'})),
};
