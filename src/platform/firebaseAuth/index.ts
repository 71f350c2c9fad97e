import {
  getAuth,
  onAuthStateChanged,
  signInWithCustomToken,
  signOut,
} from '@react-native-firebase/auth';
import type {FirebaseAuth} from './types';

export type {FirebaseUser} from './types';

export const firebaseAuth: FirebaseAuth = {
  get currentUser() {
    return getAuth().currentUser;
  },
  signInWithCustomToken: async token => (await signInWithCustomToken(getAuth(), token)).user,
  signOut: async () => {
    const auth = getAuth();
    // The SDK refuses when nobody is signed in.
    if (auth.currentUser) {
      await signOut(auth);
    }
  },
  onAuthStateChanged: listener => onAuthStateChanged(getAuth(), listener),
};
