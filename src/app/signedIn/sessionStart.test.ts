import {signIn, startAs, startStores} from '@simulator/testing/startStores';
import {inTime, settle, testWorld} from '@simulator/testing/testWorld';
import {Database} from '@/database/Database';
import {firebaseAuth} from '@/platform/firebaseAuth';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {ApiService} from '@/services/api/ApiService';
import {CoachNotes} from '@/services/chat/CoachNotes';
import {RootStore} from '@/stores/RootStore';
import {formatLocalDate} from '@/utils/dateUtils';
import {sleep} from '@/utils/sleep';
import {followUser} from './followUser';

const HISTORY = 'GET /orvello/user/legacy-data';

testWorld.renewForEachTest();

let stopFollowing = () => {};
afterEach(() => stopFollowing());

const follow = (store: RootStore) => {
  stopFollowing();
  stopFollowing = followUser(store);
};

test('the next start asks for a posture history that did not come, and with the token', async () => {
  testWorld.faults[HISTORY] = {isLost: true};
  follow(await startAs('olivia@example.com'));
  await settle(10_000);

  testWorld.faults = {};
  testWorld.requests = [];
  jest.setSystemTime(Date.now() + 2 * 86_400_000);
  simulatedPhone.turn({secureStoreDelay: 50});
  const next = await startStores(0);
  follow(next);
  await settle(20_000);
  expect(next.userStore.currentUser?.legacyOrvelloDataMigrationStatus).toBe('SUCCESS');
  expect([testWorld.count(HISTORY), testWorld.count('POST /auth/refresh')]).toEqual([1, 1]);
});

test('a cloud that could not be opened is tried again when the user returns to the app', async () => {
  await Database.openLocalConnection();
  jest.spyOn(firebaseAuth, 'signInWithCustomToken').mockRejectedValue(new Error('down'));
  follow(await startAs('paula@example.com'));
  await settle(10_000);
  expect(testWorld.count('POST /firestore')).toBe(0);
  jest.mocked(firebaseAuth.signInWithCustomToken).mockRestore();
  simulatedPhone.turn({appState: 'background'});
  simulatedPhone.turn({appState: 'active'});
  await settle(1000);
  expect(testWorld.count('POST /firestore')).toBeGreaterThan(0);
});

test.each([
  ['network', {network: 'offline'}, {network: 'online'}],
  ['user', {appState: 'background'}, {appState: 'active'}],
] as const)('what could not be sent goes out again when the %s returns', async (_, away, back) => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  const root = await startAs('kim@example.com');
  follow(root);
  await settle(10_000);
  testWorld.faults['*'] = {status: 503};
  simulatedPhone.turn(away);
  await inTime(root.userStore.updateUser({weight: 50}));
  const {user} = testWorld.account('kim@example.com');
  await inTime(CoachNotes.send({userId: String(user.user_id), text: 'My knee hurts.'}));
  testWorld.faults = {};
  simulatedPhone.turn(back);
  await settle(5000);
  expect(user.weight).toBe(50);
  const chat = testWorld.world.chats.find(user.user_id);
  expect(chat?.messages.map(({body}) => body)).toContain('My knee hurts.');
});

test('a slow Firebase keeps nobody out, and the copy in the cloud starts when it is there', async () => {
  await Database.openLocalConnection();
  const openSession = firebaseAuth.signInWithCustomToken;
  jest.spyOn(firebaseAuth, 'signInWithCustomToken').mockImplementation(async token => {
    await sleep(60_000);
    return openSession(token);
  });
  const root = await startStores();
  follow(root);
  void signIn(root, 'paula@example.com');
  await settle(4000);
  expect(root.userStore.currentUser?.firstName).toBe('Paula');
  expect(testWorld.count('POST /firestore')).toBe(0);
  await settle(60_000);
  expect(testWorld.count('POST /firestore')).toBeGreaterThan(0);
  expect(Database.userConfigs?.get()?.LastSyncedAt).toBeDefined();
  await inTime(root.userStore.logoutUser(), 20_000);
});

test('who signs in while the phone still looks for the last session keeps a token of their own', async () => {
  await startAs('paula@example.com');
  simulatedPhone.turn({secureStoreDelay: 3000});
  const next = await startStores(0);
  void signIn(next, 'peter@example.com');
  await settle(20_000);
  expect(next.authStore.jwt).toEqual(expect.any(String));
  expect(ApiService.getAuthToken()).toBe(next.authStore.jwt);
});

test('who closed the app over their first results and opens it without a network need not begin again', async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  const {userStore} = await startAs('nora@example.com');
  await inTime(userStore.updateUser({isVEXADone: true}));
  simulatedPhone.turn({network: 'offline'});
  const next = await startStores();
  follow(next);
  await settle(20_000);
  expect(next.userStore.currentUser?.isSetupDone).toBe(false);
  simulatedPhone.turn({network: 'online'});
  await settle(5000);
  expect(next.userStore.currentUser?.isSetupDone).toBe(true);
});

test('whoever opens the app sees their goal before the server answers', async () => {
  const root = await startAs('paula@example.com');
  const {uptimeGoalManager} = root.postureStore;
  const timeStampUptime = formatLocalDate(new Date());
  uptimeGoalManager.setNewGoal({...uptimeGoalManager.uptimeData, goalInMin: 210, timeStampUptime});
  await settle(1000);
  root.stop();
  testWorld.faults['*'] = {isStalled: true};
  const next = new RootStore();
  next.start();
  follow(next);
  await settle(5000);
  expect(next.postureStore.uptimeGoalManager.uptimeData.goalInMin).toBe(210);
  next.stop();
});

test('who has signed in while the server was busy need not do so again', async () => {
  const root = await startStores();
  follow(root);
  testWorld.faults['GET /user'] = {status: 503};
  void signIn(root, 'paula@example.com');
  await settle(8000);
  expect(root.userStore.currentUser?.userId).toBeUndefined();
  testWorld.faults = {};
  await settle(20_000);
  expect(root.userStore.currentUser?.firstName).toBe('Paula');
  expect(testWorld.count('POST /orvello/user/login')).toBe(1);
});

test('a server that refuses each new token is not asked more and more often', async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  const root = await startStores();
  follow(root);
  testWorld.faults['GET /user'] = {status: 401};
  void signIn(root, 'paula@example.com');
  await settle(20 * 60_000);
  testWorld.requests = [];
  await settle(60_000);
  expect(testWorld.count('GET /user')).toBeLessThan(10);
});
