import {inTime, settle} from '@simulator/testing/testWorld';
import {cleanup} from '@testing-library/react-native';
import {Database} from '@/database/Database';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {ApiService} from '@/services/api/ApiService';
import {session} from '@/services/session';
import {OrvelloAuthStore} from '@/stores/auth/OrvelloAuthStore';
import {RootStore} from '@/stores/RootStore';

let running: RootStore | undefined;

const stop = () => {
  running?.stop();
  running = undefined;
  // What is in memory ends with the app, and nothing that was under way goes on.
  void session.end();
  ApiService.requestRetryService.tasks = {};
  ApiService.setAuthToken(null);
};

/** The app after a start, as far as the stores go. The run before it is over, as on a phone. */
export async function startStores(ms?: number): Promise<RootStore> {
  stop();
  running = new RootStore();
  running.start();
  await settle(ms);
  return running;
}

export async function signIn({authStore}: RootStore, email: string): Promise<void> {
  if (!(authStore instanceof OrvelloAuthStore)) {
    throw new Error('This brand signs in by phone');
  }
  await inTime(authStore.signin({email, password: 'Upright-1'}));
}

/** A new phone on which this person has signed in. */
export async function startAs(email: string): Promise<RootStore> {
  const store = await startStores();
  await signIn(store, email);
  await inTime(store.userStore.initUser());
  return store;
}

afterEach(async () => {
  // Before their stores.
  await cleanup();
  stop();
  // The next test has a phone of its own.
  simulatedPhone.reset();
  Database.clearDatabase();
});
