import {SimulatedDisk} from '../simulatedDisk';
import type {FirebaseAuth, FirebaseUser} from './types';

export type {FirebaseUser} from './types';

const disk = new SimulatedDisk('firebase-auth');
const listeners = new Set<(user: FirebaseUser | null) => void>();

const currentUser = (): FirebaseUser | null => {
  const uid = disk.read('uid');
  return uid ? {uid} : null;
};

const report = () => {
  for (const listener of [...listeners]) {
    listener(currentUser());
  }
};

/** A custom token is a web token: its middle part names the user and the end of its life. */
const readToken = (token: string): {uid: string; exp: number} => {
  const [, payload = ''] = token.split('.');
  return JSON.parse(atob(payload.replace(/-/g, '+').replace(/_/g, '/')));
};

export const firebaseAuth: FirebaseAuth = {
  get currentUser() {
    return currentUser();
  },
  signInWithCustomToken: async token => {
    const {uid, exp} = readToken(token);
    if (exp * 1000 <= Date.now()) {
      throw new Error('The custom token has expired');
    }
    disk.write('uid', uid);
    report();
    return {uid};
  },
  signOut: async () => {
    disk.remove('uid');
    report();
  },
  onAuthStateChanged: listener => {
    listeners.add(listener);
    queueMicrotask(() => listeners.has(listener) && listener(currentUser()));
    return () => {
      listeners.delete(listener);
    };
  },
};
