import {signIn, startStores} from '@simulator/testing/startStores';
import {inTime, settle, testWorld} from '@simulator/testing/testWorld';
import {Database} from '@/database/Database';
import {keyValueStore} from '@/platform/keyValueStore';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {ChatService} from '@/services/chat/ChatService';
import type {RootStore} from '@/stores/RootStore';
import {asDayId, getStartOfDay, MS_IN_DAY} from '@/utils/dateUtils';
import {followUser} from './followUser';

const PAULA = 'paula@example.com';
const RITA = 'rita@example.com';
const KIM = 'kim@example.com';
const MINUTE = 60_000;

let stopFollowing = () => {};

/** Kills the app, if it runs, and opens it. */
const openApp = async (): Promise<RootStore> => {
  stopFollowing();
  const root = await startStores(0);
  stopFollowing = followUser(root);
  await settle(2000);
  return root;
};

const signInTo = async (root: RootStore, email: string) => {
  await signIn(root, email);
  await settle(10_000);
};

const openAs = async (email: string) => {
  const root = await openApp();
  await signInTo(root, email);
  return root;
};

/** Slouching, so many minutes, which began an hour ago. */
const measure = async ({postureStore}: RootStore, minutes: number) => {
  Database.intervals?.saveInterval2(
    Array.from({length: minutes * 6}, (_, index) => ({
      startDate: Date.now() - 60 * MINUTE + index * 10_000,
      postureState: 1,
      vibrationCounter: 0,
      movementStatus: 0,
    })),
  );
  await postureStore.intervalManager.countEarlier();
};

const readMinutes = () =>
  (Database.resolutions?.getAllDailyStats() ?? []).reduce(
    (sum, {slouchTimeInSec}) => sum + slouchTimeInSec / 60,
    0,
  );

const readPlainStore = async () => {
  const keys = await keyValueStore.getAllKeys();
  return (await Promise.all(keys.map(key => keyValueStore.getItem(key)))).join();
};

testWorld.renewForEachTest();
beforeEach(async () => {
  jest.setSystemTime(new Date(2027, 0, 4, 12));
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  await Database.openLocalConnection();
  Database.clearDatabase();
});
afterEach(() => stopFollowing());

test('nobody is taken for the person who was logging out when the app was closed', async () => {
  const paula = await openAs(PAULA);
  testWorld.faults['PATCH /user'] = {isStalled: true};
  void paula.userStore.updateUser({weight: 50});
  void paula.userStore.logoutUser();
  await settle(1000);
  await openApp();
  const root = await openApp();
  expect(await readPlainStore()).not.toContain('Paula');

  testWorld.faults = {'GET /user': {status: 503}};
  await signInTo(root, RITA);
  expect(root.userStore.currentUser).not.toHaveProperty('firstName');
  expect(root.userStore.currentUser).not.toHaveProperty('weight');
});

test('what is measured after a log-out over which the cloud hung stays with the next person', async () => {
  const root = await openAs(PAULA);
  testWorld.faults['POST /firestore'] = {isStalled: true};
  await measure(root, 30);
  await inTime(root.userStore.logoutUser(), 12_000);
  testWorld.faults = {};
  await signInTo(root, RITA);
  await measure(root, 40);
  await settle(2 * MINUTE);
  expect(readMinutes()).toBe(40);
});

test.each<[string, (root: RootStore) => unknown]>([
  ['by hand', ({userStore}) => userStore.logoutUser()],
  [
    'by the server, which refuses the token',
    ({userStore}) => {
      testWorld.world.endAllSessions();
      return userStore.refreshUser().catch(() => {});
    },
  ],
  [
    'by the server, which refuses the user',
    ({userStore}) => {
      testWorld.faults = {'GET /user': {status: 403}};
      return userStore.refreshUser().catch(() => {});
    },
  ],
  [
    'by a page',
    ({userStore}) =>
      Promise.all([userStore.clearUserdata(), userStore.logoutUser(), userStore.resetUser()]),
  ],
  [
    'by hand, when the server has ended the session already',
    ({userStore}) => {
      testWorld.world.endAllSessions();
      return userStore.logoutUser();
    },
  ],
])('who is logged out %s finds again what nobody has taken', async (_, end) => {
  const root = await openAs(PAULA);
  testWorld.faults = {'POST /firestore': {status: 503}, 'PATCH /user': {status: 503}};
  const today = getStartOfDay();
  for (const days of [1, 2, 3]) {
    Database.goals?.save({dayId: asDayId(today - days * MS_IN_DAY), goal: 60 + 30 * days});
  }
  await measure(root, 30);
  await settle(5000);
  await inTime(root.userStore.updateUser({weight: 50}));
  await inTime(Promise.resolve(end(root)), 12_000);
  expect([root.authStore.jwt, root.userStore.currentUser]).toEqual([null, null]);

  testWorld.faults = {};
  const next = await openApp();
  await signInTo(next, PAULA);
  expect(testWorld.account(PAULA).user.weight).toBe(50);
  expect(readMinutes()).toBe(30);
  expect(Database.goals?.getAll()).toContainEqual({dayId: today - 3 * MS_IN_DAY, goal: 150});
});

test('a newcomer whom the server has not named yet gets neither goal nor days of who was here', async () => {
  const paula = await openAs(PAULA);
  const {uptimeGoalManager} = paula.postureStore;
  uptimeGoalManager.setNewGoal({...uptimeGoalManager.postureGoalData, goalInMin: 210});
  await measure(paula, 30);
  simulatedPhone.turn({network: 'offline'});
  await inTime(paula.userStore.logoutUser(), 12_000);
  simulatedPhone.turn({network: 'online'});
  const root = await openApp();
  testWorld.faults['GET /user'] = {status: 503};
  await signInTo(root, RITA);
  expect(root.postureStore.uptimeGoalManager.postureGoalData.goalInMin).toBe(60);
  expect([Database.goals, Database.intervals]).toEqual([undefined, undefined]);
  testWorld.faults = {};
  await settle(MINUTE);
  expect(root.userStore.currentUser?.firstName).toBe('Rita');
  expect(root.postureStore.uptimeGoalManager.postureGoalData.goalInMin).toBe(60);
  expect(readMinutes()).toBe(0);
});

test.each([
  [KIM, 'My knee hurts.'],
  [RITA, ''],
])(
  'a message to the coach that could not be sent waits for its writer (%s)',
  async (email, text) => {
    const root = await openAs(KIM);
    await inTime(ChatService.init());
    ChatService.draft.write('My knee hurts.');
    await inTime(root.userStore.logoutUser(), 12_000);
    await signInTo(root, email);
    await inTime(ChatService.init());
    expect(ChatService.draft.text).toBe(text);
    expect((await readPlainStore()).includes('My knee hurts.')).toBe(text !== '');
  },
);
