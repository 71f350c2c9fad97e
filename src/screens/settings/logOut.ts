import type {UserStore} from '@/stores/user/UserStore';
import {unawaited} from '@/utils/unawaited';

/** The sign-in pages show as soon as the user is gone. */
export const logOut = (userStore: UserStore): void =>
  unawaited('The log-out did not run to its end', userStore.logoutUser());
