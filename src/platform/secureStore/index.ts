import * as ExpoSecureStore from 'expo-secure-store';
import type {SecureStore} from './types';

/** The app also works in the background, when the phone is locked. iOS only. */
const READABLE_WHILE_LOCKED = {keychainAccessible: ExpoSecureStore.AFTER_FIRST_UNLOCK};

export const secureStore: SecureStore = {
  getItem: key => ExpoSecureStore.getItemAsync(key),
  setItem: (key, value) => ExpoSecureStore.setItemAsync(key, value, READABLE_WHILE_LOCKED),
  removeItem: key => ExpoSecureStore.deleteItemAsync(key),
};
