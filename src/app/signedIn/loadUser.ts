import {when} from 'mobx';
import {MobileDevice} from '@/services/phone/MobileDevice';
import type {RootStore} from '@/stores/RootStore';
import {keepTrying, waitBeforeRetry} from '@/utils/keepTrying';

/** ms; some networks hide from phones that they lead to the internet */
const LONGEST_WAIT = 60_000;

/**
 * Loads the record of the signed-in user. The app goes on without the server if it has one from before. Else it
 * stays on the sign-in pages, so it goes on asking: the server has opened the session already.
 */
export async function loadUser({
  authStore,
  userStore,
}: Pick<RootStore, 'authStore' | 'userStore'>): Promise<void> {
  const {jwt} = authStore;
  /** Each new token begins a load of its own. */
  const isSameToken = () => authStore.jwt === jwt;
  const isUnknown = () => isSameToken() && !userStore.currentUser?.userId;
  try {
    await userStore.initUser();
  } catch (failure) {
    if (!isUnknown()) {
      throw failure;
    }
    await waitBeforeRetry(1);
    await keepTrying(async () => {
      // Each request that fails offline could open the page about the missing network anew.
      await when(() => MobileDevice.isConnectedToInternet, {timeout: LONGEST_WAIT}).catch(() => {});
      await userStore.refreshUser();
    }, isUnknown);
    if (isSameToken()) {
      await userStore.initUser();
    }
  }
}
