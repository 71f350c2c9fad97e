import {OrvelloAuthStore} from '@/stores/auth/OrvelloAuthStore';
import type {RootStore} from '@/stores/RootStore';

/** The auth store for pages that only the brand with e-mail addresses and passwords opens. */
export function getOrvelloAuth({authStore}: RootStore): OrvelloAuthStore {
  if (!(authStore instanceof OrvelloAuthStore)) {
    throw new Error('This brand has no accounts with e-mail address and password');
  }
  return authStore;
}
