import {OrvelloAuthStore} from '@/stores/auth/OrvelloAuthStore';
import type {RootStore} from '@/stores/RootStore';

/** For the pages of accounts with e-mail address and password, which only one brand opens. */
export function getOrvelloAuth({authStore}: RootStore): OrvelloAuthStore {
  if (!(authStore instanceof OrvelloAuthStore)) {
    throw new Error('This brand has no accounts with e-mail address and password');
  }
  return authStore;
}
