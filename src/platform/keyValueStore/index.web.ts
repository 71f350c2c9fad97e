import {SimulatedDisk} from '../simulatedDisk';
import type {KeyValueStore} from './types';

const disk = new SimulatedDisk('store');

export const keyValueStore: KeyValueStore = {
  getItem: async key => disk.read(key),
  setItem: async (key, value) => disk.write(key, value),
  getAllKeys: async () => disk.keys,
  multiGet: async keys => keys.map(key => [key, disk.read(key)] as const),
  multiSet: async entries => {
    for (const [key, value] of entries) {
      disk.write(key, value);
    }
  },
  multiRemove: async keys => disk.remove(...keys),
};
