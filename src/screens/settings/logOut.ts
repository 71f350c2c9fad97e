import type {UserStore} from '@/stores/user/UserStore';

/** The sign-in pages show as soon as the user is gone. */
export function logOut(userStore: UserStore): void {
  userStore.logoutUser().catch(error => console.warn('The log-out did not run to its end:', error));
}
