import {SimulatedDisk} from '../simulatedDisk';
import type {SecureStore} from './types';

const disk = new SimulatedDisk('secure');

export const secureStore: SecureStore = {
  getItem: async key => disk.read(key),
  setItem: async (key, value) => disk.write(key, value),
  removeItem: async key => disk.remove(key),
};
