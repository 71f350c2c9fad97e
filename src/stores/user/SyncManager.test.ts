import {startAs, startStores} from '@simulator/testing/startStores';
import {inTime, settle, testWorld} from '@simulator/testing/testWorld';
import {BackgroundTimerService} from '@/services/backgroundTimer/BackgroundTimerService';

testWorld.renewForEachTest();
afterEach(() => BackgroundTimerService.stopBackgroundTimer());

const settings = (range: number) => ({
  generalSettings: [1],
  freestyleSettings: [range],
  vibrationState: [],
});

const start = async () => {
  const {authStore, userStore} = await startStores();
  const {syncManager} = userStore;
  syncManager.postureCallbacks = [];
  syncManager.startBackgroundTimer();
  syncManager.startBackgroundTimer();
  return {authStore, userStore, syncManager};
};

const startAsPaula = async () => {
  const {authStore, ...stores} = await start();
  const {user} = testWorld.account('paula@example.com');
  await authStore.setJwtToken(testWorld.world.tokens.createSession(user.user_id));
  await inTime(stores.userStore.initUser());
  testWorld.requests = [];
  return stores;
};

test('every ten minutes the record takes over what has changed, and nothing else', async () => {
  const {userStore, syncManager} = await startAsPaula();
  let range = 3;
  syncManager.registerOnUserConfigSync({id: 'postureSettings', action: () => settings(range)});
  await settle(9 * 60_000);
  expect(userStore.currentUser).not.toHaveProperty('postureSettings');
  await settle(60_000);
  expect(userStore.currentUser?.postureSettings).toEqual(settings(3));
  await settle(600_000);
  expect(testWorld.count('PATCH /user')).toBe(1);
  range = 4;
  await settle(600_000);
  expect(userStore.currentUser?.postureSettings).toEqual(settings(4));
});

test('the sensor that connected last is asked, and one without settings erases none', async () => {
  const {userStore, syncManager} = await startAsPaula();
  const reports = [null, settings(3), settings(4), null];
  const seen = reports.map(report => {
    syncManager.registerOnUserConfigSync({id: 'postureSettings', action: () => report});
    syncManager.onSyncUserConfig();
    return syncManager.getDataFromUserConfig('postureSettings');
  });
  expect(seen).toEqual([null, settings(3), settings(4), settings(4)]);
  expect(userStore.currentUser).toHaveProperty('postureSettings');
});

test('what was set just before a log-out is there after the next sign-in', async () => {
  const {userStore, syncManager} = await startAsPaula();
  syncManager.registerOnUserConfigSync({id: 'postureSettings', action: () => settings(5)});
  await inTime(userStore.logoutUser());
  const {userStore: nextRun} = await startAs('paula@example.com');
  expect(nextRun.currentUser?.postureSettings).toEqual(settings(5));
});

test('the next person gets nothing of the last one’s sensor', async () => {
  const {userStore, syncManager} = await startAsPaula();
  syncManager.registerOnUserConfigSync({id: 'postureSettings', action: () => settings(3)});
  await inTime(userStore.logoutUser());
  await userStore.setSignedInUser({userId: 2});
  await settle(600_000);
  expect(userStore.currentUser).toEqual({userId: 2});
});

test('while nobody is signed in no user comes into being', async () => {
  const {userStore, syncManager} = await start();
  syncManager.registerOnUserConfigSync({id: 'postureSettings', action: () => settings(3)});
  await settle(600_000);
  expect(userStore.currentUser).toBeFalsy();
});
