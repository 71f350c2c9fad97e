import type {UserStore} from '@/stores/user/UserStore';

/** After a sign-in the app loads the user and moves on by itself. This repeats a load that failed. */
export async function loadMissingUser({
  userStore,
}: {
  readonly userStore: Pick<UserStore, 'currentUser' | 'initUser'>;
}): Promise<void> {
  if (!userStore.currentUser?.userId) {
    await userStore.initUser();
  }
}
