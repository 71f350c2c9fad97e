import {placeSensor} from '@simulator/testing/placeSensor';
import {startAs, startStores} from '@simulator/testing/startStores';
import {inTime, settle, testWorld} from '@simulator/testing/testWorld';
import {BluetoothService} from '@/device/BluetoothService';
import {ConnectionMode} from '@/device/sensorCodes';
import {BackgroundTimerService} from '@/services/backgroundTimer/BackgroundTimerService';

testWorld.renewForEachTest();
afterEach(() => {
  BackgroundTimerService.stopBackgroundTimer();
  BluetoothService.stop();
});

const SECOND = 1000;
const MINUTE = 60 * SECOND;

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

test('a lost link sends only what was set on the sensor just before', async () => {
  const {peripheralStore, postureStore} = await startAs('paula@example.com');
  const sensor = placeSensor();
  const connect = () =>
    inTime(peripheralStore.connectWithRetries({retries: 1, mode: ConnectionMode.POSTURE}), 10_000);
  const countAfterLoss = async () => {
    await settle(MINUTE);
    testWorld.requests = [];
    sensor.turn({place: 'away'});
    await settle(SECOND);
    sensor.turn({place: 'near'});
    return testWorld.count('POST /user/config');
  };
  await connect();
  expect(await countAfterLoss()).toBe(0);
  expect(postureStore.uptimeGoalManager.uptimeData.upTimeInSec).toBeGreaterThan(0);

  await connect();
  await settle(MINUTE);
  await inTime(peripheralStore.currentDevice?.settings.setDelay(30) ?? Promise.reject());
  expect(await countAfterLoss()).toBe(1);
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
