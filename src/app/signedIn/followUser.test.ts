import {runInAction} from 'mobx';
import {FeatureType} from '@/constants/userConstants';
import {Database} from '@/database/Database';
import {VexaDatabase} from '@/database/VexaDatabase';
import {firebaseAuth} from '@/platform/firebaseAuth';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {SegmentAnalyticsProvider} from '@/services/analytics/SegmentAnalyticsProvider';
import {Logger} from '@/services/logger/Logger';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {RootStore} from '@/stores/RootStore';
import {UserStore} from '@/stores/user/UserStore';
import {sleep} from '@/utils/sleep';
import {followUser} from './followUser';

let steps: string[] = [];
let end = () => {};

const note =
  (step: string, duration = 0) =>
  async () => {
    steps.push(step);
    if (duration) {
      await sleep(duration);
    }
  };

beforeEach(() => {
  jest.useFakeTimers();
  simulatedPhone.reset();
  steps = [];
  jest.spyOn(Logger, 'log').mockImplementation((_severity, _tag, event, data) => {
    if (event === 'auth_init') {
      steps.push(data ? `log: ${data}` : 'loaded');
    }
  });
  jest.spyOn(FirebaseRCService, 'waitForValues').mockImplementation(note('remote settings', 300));
  jest.spyOn(Database, 'openLocalConnection').mockImplementation(note('database'));
  jest.spyOn(SegmentAnalyticsProvider, 'setup').mockImplementation(note('analytics'));
  jest.spyOn(VexaDatabase, 'openConnection').mockImplementation(note('assessment uploads'));
  jest.spyOn(UserStore.prototype, 'initUser').mockImplementation(note('user'));
});

afterEach(() => {
  end();
  jest.restoreAllMocks();
  jest.useRealTimers();
});

const start = async (jwt: string | null | undefined) => {
  const store = new RootStore();
  await jest.advanceTimersByTimeAsync(0);
  runInAction(() => {
    store.authStore.jwt = jwt;
  });
  end = followUser(store);
  return store;
};

const signIn = ({authStore}: Pick<RootStore, 'authStore'>, jwt: string | null) =>
  runInAction(() => {
    authStore.jwt = jwt;
  });

test('loads the user while the remote settings are on their way, and shows the splash to its end', async () => {
  const {authStore} = await start('token');
  await jest.advanceTimersByTimeAsync(300);
  expect(steps).toEqual(['remote settings', 'database', 'user', 'loaded', 'analytics']);
  await jest.advanceTimersByTimeAsync(5100);
  expect(authStore.showSplash).toBe(true);
  await jest.advanceTimersByTimeAsync(100);
  expect(authStore.showSplash).toBe(false);
});

test('a token that is found late does not make the splash longer', async () => {
  const store = await start(null);
  await jest.advanceTimersByTimeAsync(200);
  signIn(store, 'token');
  await jest.advanceTimersByTimeAsync(5300);
  expect(steps).toContain('loaded');
  expect(store.authStore.showSplash).toBe(false);
});

test.each([
  [7000, 'token', 7000],
  [60_000, null, 10_500],
])('the splash covers a start that knows after %i ms who is signed in', async (ms, jwt, end) => {
  const {authStore} = await start(undefined);
  setTimeout(() => signIn({authStore}, jwt), ms);
  await jest.advanceTimersByTimeAsync(end - 100);
  expect(authStore.showSplash).toBe(true);
  await jest.advanceTimersByTimeAsync(200);
  expect(authStore.showSplash).toBe(false);
});

test('without the remote settings, or any other part, everything else is prepared', async () => {
  jest.spyOn(FirebaseRCService, 'waitForValues').mockRejectedValue(new Error('offline'));
  jest.spyOn(SegmentAnalyticsProvider, 'setup').mockRejectedValue(new Error('no client'));
  await start('token');
  await jest.advanceTimersByTimeAsync(0);
  expect(steps).toEqual([
    'database',
    'log: error: Error in preparing app Error: offline',
    'log: error: Error in preparing app Error: no client',
    'user',
    'loaded',
  ]);
});

test('signing out takes nobody in', async () => {
  const store = await start('token');
  await store.userStore.updateUser({userId: 7, features: [FeatureType.ZNT]});
  await jest.advanceTimersByTimeAsync(1000);
  expect(steps).toContain('assessment uploads');
  steps = [];
  runInAction(() => {
    store.userStore.currentUser = null;
    store.authStore.jwt = null;
  });
  await jest.advanceTimersByTimeAsync(10_000);
  expect(steps).toEqual([]);
});

test('logs each Firebase user once, without saying who it is, however often the app was prepared', async () => {
  const store = await start('token');
  await jest.advanceTimersByTimeAsync(1000);
  signIn(store, 'second token');
  await jest.advanceTimersByTimeAsync(1000);
  steps = [];
  await firebaseAuth.signInWithCustomToken(
    `x.${btoa(JSON.stringify({uid: 'ana', exp: Date.now()}))}.x`,
  );
  expect(steps).toEqual([
    expect.stringMatching(/^log: Firebase Auth: User state changed - [\da-f]{32}$/),
  ]);
});

test('nothing goes on once the app is gone', async () => {
  const {authStore} = await start('token');
  end();
  await jest.advanceTimersByTimeAsync(10_000);
  expect(authStore.showSplash).toBe(true);
});
