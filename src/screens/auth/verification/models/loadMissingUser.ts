import type {RootStore} from '@/stores/RootStore';

/** A new session leads on by itself, unless its user could not be loaded. */
export async function loadMissingUser({userStore}: RootStore): Promise<void> {
  if (!userStore.currentUser?.userId) {
    await userStore.initUser();
  }
}
