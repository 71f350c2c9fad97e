import {number, object, parse, string} from 'valibot';
import {Listeners} from '@/utils/Listeners';
import {readWebToken} from '@/utils/webToken';
import {SimulatedDisk} from '../simulatedDisk';
import type {FirebaseAuth, FirebaseUser} from './types';

export type {FirebaseUser} from './types';

const disk = new SimulatedDisk('firebase-auth');
const changes = new Listeners<FirebaseUser | null>();

const currentUser = (): FirebaseUser | null => {
  const uid = disk.read('uid');
  return uid ? {uid} : null;
};

/** A custom token names the user and the end of its life, in s. */
const customToken = object({uid: string(), exp: number()});

export const firebaseAuth: FirebaseAuth = {
  get currentUser() {
    return currentUser();
  },
  signInWithCustomToken: async token => {
    const {uid, exp} = parse(customToken, readWebToken(token));
    if (exp * 1000 <= Date.now()) {
      throw new Error('The custom token has expired');
    }
    disk.write('uid', uid);
    changes.tell({uid});
    return {uid};
  },
  signOut: async () => {
    disk.remove('uid');
    changes.tell(null);
  },
  onAuthStateChanged: listener => {
    let isListening = true;
    queueMicrotask(() => isListening && listener(currentUser()));
    const stop = changes.subscribe(listener);
    return () => {
      isListening = false;
      stop();
    };
  },
};
