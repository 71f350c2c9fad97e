import type {ShowSystemAlert} from './types';

export const showSystemAlert: ShowSystemAlert = (title, message) => {
  // Not there in tests, which replace this call to see what it gets.
  globalThis.alert?.(`${title}\n\n${message}`);
};
