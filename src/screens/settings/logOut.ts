import type {UserStore} from '@/stores/user/UserStore';
import {unawaited} from '@/utils/unawaited';

/** Logs out. The navigation then shows the sign-in pages by itself. */
export const logOut = (userStore: UserStore): void =>
  unawaited('The log-out did not run to its end', userStore.logoutUser());
