import {signIn, startAs, startStores} from '@simulator/testing/startStores';
import {inTime, settle, testWorld} from '@simulator/testing/testWorld';
import {Database} from '@/database/Database';
import type {SensorInterval} from '@/device/intervals';
import {MovementStatus, PostureState} from '@/device/sensorCodes';
import type {RootStore} from '@/stores/RootStore';
import {getStartOfDay} from '@/utils/dateUtils';

const PAULA = 'paula@example.com';
const HOUR = 3_600_000;
const INTERVALS_PER_HOUR = 360;

/** So many hours upright, which began so many hours ago. */
const measure = (hours: number, hoursAgo: number): SensorInterval[] =>
  Array.from({length: hours * INTERVALS_PER_HOUR}, (_, index) => ({
    trainingId: 1,
    startDate: Date.now() - hoursAgo * HOUR + index * 10_000,
    duration: 10,
    postureState: PostureState.Straight,
    vibrationState: 0,
    vibrationCounter: 0,
    angleStraight: 0,
    range: 5,
    pattern: 0,
    delay: 15,
    movement: 0,
    movementStatus: MovementStatus.IDLE,
    onlineData: false,
  }));

const wear = async ({postureStore}: RootStore, hours: number, hoursAgo: number) => {
  await inTime(postureStore.intervalManager.saveIntervals(measure(hours, hoursAgo)), 5000);
};

const sync = async ({postureStore, userStore}: RootStore) => {
  // Two syncs in one millisecond would have equal stamps.
  await settle(10);
  const userId = String(userStore.currentUser?.userId);
  const end = Database.syncRemoteData(() => void postureStore.takeOverSynced(), userId);
  await settle(20_000);
  await end;
  await settle(1000);
};

const hoursToday = () => {
  const today = getStartOfDay();
  const range = {startDate: today, endDate: today};
  const [day] = Database.resolutions?.getDailyStats(range) ?? [];
  return (day?.upTimeInSec ?? 0) / 3600;
};

/** The user's other phone, or this one after it was wiped. */
const takeNewPhone = async () => {
  Database.clearDatabase();
  return startAs(PAULA);
};

testWorld.renewForEachTest();
beforeEach(async () => {
  jest.setSystemTime(new Date(2027, 0, 4, 20));
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  await Database.openLocalConnection();
  Database.clearDatabase();
});

test('a new phone has the same days and the same goal', async () => {
  const first = await startAs(PAULA);
  await wear(first, 2, 10);
  first.postureStore.uptimeGoalManager.updateGoalsData(300, '2027-01-04');
  await sync(first);

  const second = await takeNewPhone();
  expect(hoursToday()).toBe(0);
  await sync(second);
  expect(hoursToday()).toBe(2);
  expect(second.postureStore.uptimeGoalManager.uptimeData.goalInMin).toBe(300);
});

test('what a phone has counted before it hears of the other ones is added to theirs, once', async () => {
  const first = await startAs(PAULA);
  await wear(first, 2, 10);
  await sync(first);

  const second = await takeNewPhone();
  await wear(second, 3, 7);
  await sync(second);
  expect(hoursToday()).toBe(5);
  await sync(second);
  await sync(second);
  expect(hoursToday()).toBe(5);

  const third = await takeNewPhone();
  await sync(third);
  expect(hoursToday()).toBe(5);
});

test('a sync that breaks off at any step is made up for by the next one', async () => {
  for (let step = 1; step <= 12; step += 1) {
    testWorld.reset();
    Database.clearDatabase();
    const first = await startAs(PAULA);
    await wear(first, 2, 10);
    await sync(first);
    const second = await takeNewPhone();
    await wear(second, 1, 7);
    let count = 0;
    const stop = testWorld.arrivals.subscribe(({path}) => {
      count += path === '/firestore' ? 1 : 0;
      testWorld.faults = count === step - 1 ? {'POST /firestore': {isLost: true}} : {};
    });
    if (step === 1) {
      testWorld.faults = {'POST /firestore': {isLost: true}};
    }
    await sync(second);
    stop();
    testWorld.faults = {};
    await sync(second);
    await sync(second);
    expect([step, hoursToday()]).toEqual([step, 3]);
    await sync(await takeNewPhone());
    expect([step, hoursToday()]).toEqual([step, 3]);
  }
});

test('logging out takes the last measurements to the cloud, and the next person finds none', async () => {
  const first = await startAs(PAULA);
  await first.postureStore.intervalManager.saveIntervals(measure(2, 10));
  const end = first.userStore.logoutUser();
  await settle(20_000);
  await end;
  expect(Database.intervals?.getIntervals()).toEqual([]);
  await signIn(first, 'rita@example.com');
  await sync(first);
  expect(hoursToday()).toBe(0);
  await sync(await takeNewPhone());
  expect(hoursToday()).toBe(2);
  await startStores();
});
