import {sleep} from '@/utils/sleep';
import {SimulatedDisk} from '../simulatedDisk';
import {simulatedPhone} from '../simulatedPhone';
import type {SecureStore} from './types';

const disk = new SimulatedDisk('secure');

/** Answers as late as the phone's key store does, or refuses. */
async function answer<Result>(isRead: boolean, work: () => Result): Promise<Result> {
  const {secureStore: state, secureStoreDelay} = simulatedPhone.switches;
  if (secureStoreDelay > 0) {
    await sleep(secureStoreDelay);
  }
  if (state === 'unreadable' || (state === 'full' && !isRead)) {
    throw new Error(`The key store is ${state}`);
  }
  return work();
}

export const secureStore: SecureStore = {
  getItem: key => answer(true, () => disk.read(key)),
  setItem: (key, value) => answer(false, () => disk.write(key, value)),
  removeItem: key => answer(true, () => disk.remove(key)),
};
