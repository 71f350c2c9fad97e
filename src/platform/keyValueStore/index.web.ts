import {SimulatedDisk} from '../simulatedDisk';
import type {KeyValueStore} from './types';

const disk = new SimulatedDisk('store');

export const keyValueStore: KeyValueStore = {
  getItem: async key => disk.read(key),
  setItem: async (key, value) => disk.write(key, value),
  getAllKeys: async () => disk.keys,
  multiRemove: async keys => disk.remove(...keys),
};
