import type {UserStore} from '@/stores/user/UserStore';

/** A new session leads on by itself, unless its user could not be loaded. */
export async function loadMissingUser({
  userStore,
}: {
  readonly userStore: Pick<UserStore, 'currentUser' | 'initUser'>;
}): Promise<void> {
  if (!userStore.currentUser?.userId) {
    await userStore.initUser();
  }
}
