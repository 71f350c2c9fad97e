import {SimulatedDisk} from '../simulatedDisk';
import type {KeyValueStore} from './types';

const disk = new SimulatedDisk('store');

export const keyValueStore: KeyValueStore = {
  getItem: async key => disk.read(key),
  setItem: async (key, value) => disk.write(key, value),
  removeItem: async key => disk.remove(key),
  mergeItem: async (key, value) => {
    const stored = JSON.parse(disk.read(key) ?? '{}');
    disk.write(key, JSON.stringify({...stored, ...JSON.parse(value)}));
  },
  multiGet: async keys => keys.map(key => [key, disk.read(key)] as const),
  multiSet: async entries => {
    for (const [key, value] of entries) {
      disk.write(key, value);
    }
  },
  multiRemove: async keys => disk.remove(...keys),
  clear: async () => disk.remove(...disk.keys),
};
