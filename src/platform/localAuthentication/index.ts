import {authenticateAsync, getEnrolledLevelAsync, SecurityLevel} from 'expo-local-authentication';
import {t} from '@/i18n/i18n';
import type {LocalAuthentication} from './types';

export const localAuthentication: LocalAuthentication = {
  isAvailable: async () => (await getEnrolledLevelAsync()) !== SecurityLevel.NONE,
  // Whoever has no fingerprint or face stored enters the phone's code.
  authenticate: async reason =>
    // The library's own word is English.
    (await authenticateAsync({promptMessage: reason, cancelLabel: t('cancel')})).success,
};
