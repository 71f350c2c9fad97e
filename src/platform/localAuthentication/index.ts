import {authenticateAsync, getEnrolledLevelAsync, SecurityLevel} from 'expo-local-authentication';
import type {LocalAuthentication} from './types';

export const localAuthentication: LocalAuthentication = {
  isAvailable: async () => (await getEnrolledLevelAsync()) !== SecurityLevel.NONE,
  // Whoever has no fingerprint or face stored enters the phone's code.
  authenticate: async reason => (await authenticateAsync({promptMessage: reason})).success,
};
