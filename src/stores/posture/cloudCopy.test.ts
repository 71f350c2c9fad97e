import {reopenDatabase, syncWithCloud} from '@simulator/testing/phoneDatabase';
import {signIn, startAs} from '@simulator/testing/startStores';
import {inTime, settle, testWorld} from '@simulator/testing/testWorld';
import {Database, LocalDatabase} from '@/database/Database';
import type {NewInterval} from '@/database/Intervals';
import {createDateRanges, findDateRange} from '@/database/resolutions/dateRanges';
import {sumUpIntervals} from '@/database/resolutions/sumUpIntervals';
import {MovementStatus, PostureState} from '@/device/sensorCodes';
import {firestore} from '@/platform/firestore';
import {sleep} from '@/utils/sleep';

const PAULA = 'paula@example.com';
const HOUR = 3_600_000;

/** So many intervals upright, which began so many hours ago. */
const measure = (count: number, hoursAgo: number): NewInterval[] =>
  Array.from({length: count}, (_, index) => ({
    startDate: Date.now() - Math.round(hoursAgo * HOUR) + index * 10_000,
    postureState: PostureState.Straight,
    vibrationCounter: 0,
    movementStatus: MovementStatus.IDLE,
  }));

/** All of Paula's phones have the same session here, but a database each. */
const openPhone = async () => {
  const phone = await reopenDatabase();
  phone.clearDatabase();
  return phone;
};

const count = ({intervals, resolutions}: LocalDatabase, measured: readonly NewInterval[]) => {
  const dateRanges = createDateRanges();
  intervals?.saveInterval2(measured);
  intervals?.markIntervalsAsSynced(measured);
  resolutions?.add(sumUpIntervals(measured, moment => findDateRange(dateRanges, moment)));
};

/** Intervals in all hours, days, weeks and months. */
const readTotals = ({resolutions}: LocalDatabase) => {
  const hours = resolutions?.getHours().flatMap(({intervals}) => Object.values(intervals)) ?? [];
  const sum = (rows: {upTimeInSec: number}[] = []) =>
    rows.reduce((total, {upTimeInSec}) => total + upTimeInSec, 0) / 10;
  return [
    sum(hours.map(hour => (typeof hour === 'string' ? JSON.parse(hour) : hour))),
    sum(resolutions?.getAllDailyStats()),
    sum(resolutions?.getWeeklyStats()),
    sum(resolutions?.getMonthlyStats()),
  ];
};

/** The same numbers from 0 to 1 for the same seed. */
const createChance = (seed: number) => () => {
  seed = (seed * 16807) % 2147483647;
  return seed / 2147483647;
};

testWorld.renewForEachTest();
beforeEach(() => {
  jest.setSystemTime(new Date(2027, 0, 4, 20));
  jest.spyOn(console, 'warn').mockImplementation(() => {});
});

test.each([1, 2, 3, 4, 5, 6])(
  'two phones count everything once, whatever happens to their network and who logs out (%i)',
  async seed => {
    const store = await startAs(PAULA);
    const phones = [await openPhone(), await openPhone()] as const;
    const chance = createChance(seed);
    let expected = 0;
    for (let step = 0; step < 16; step += 1) {
      const phone = phones[chance() < 0.5 ? 0 : 1];
      const measured = measure(Math.ceil(chance() * 5), chance() * 70);
      count(phone, measured);
      expected += measured.length;
      const fault = chance() < 0.5 ? {isLost: true} : {isAnswerLost: true};
      let requestsLeft = Math.floor(chance() * 20);
      const stop = testWorld.arrivals.subscribe(() => {
        requestsLeft -= 1;
        testWorld.faults = requestsLeft <= 0 ? {'POST /firestore': fault} : {};
      });
      await Promise.all(
        (chance() < 0.3 ? phones : [phone]).map(each => syncWithCloud(each, store)),
      );
      stop();
      testWorld.faults = {};
      if (chance() < 0.2) {
        // The person logs out and comes back.
        await phone.forgetPerson();
      }
    }
    for (const phone of [...phones, ...phones]) {
      await syncWithCloud(phone, store);
    }
    const totals = Array(4).fill(expected);
    expect(phones.map(readTotals)).toEqual([totals, totals]);
  },
);

test('a push counts once though the phone had given it up before it arrived', async () => {
  const store = await startAs(PAULA);
  const phone = await openPhone();
  await syncWithCloud(phone, store);
  count(phone, measure(60, 2));
  const {merge} = firestore;
  const delays = [20_000, 10_000];
  jest.spyOn(firestore, 'merge').mockImplementation(async (writes, basis) => {
    const hasTotals = writes.some(({path}) => path.includes('daily_resolutions'));
    await sleep((hasTotals && delays.shift()) || 0);
    await merge(writes, basis);
  });
  // The phone gives up after 15 s and begins another push, which comes too late.
  for (const ms of [15_500, 30_000]) {
    void phone.syncRemoteData(() => {}, String(store.userStore.currentUser?.userId));
    await settle(ms);
  }
  await syncWithCloud(phone, store);
  expect(readTotals(phone)).toEqual([60, 60, 60, 60]);
});

test('a push by itself takes what is new to the cloud', async () => {
  const store = await startAs(PAULA);
  const [phone, next] = [await openPhone(), await openPhone()];
  await syncWithCloud(phone, store);
  count(phone, measure(60, 2));
  const userId = String(store.userStore.currentUser?.userId);
  expect(await inTime(phone.syncLocalDataToFirestore(userId))).toBe(true);
  await syncWithCloud(next, store);
  expect(readTotals(next)).toEqual([60, 60, 60, 60]);
});

test('only what has changed is pushed, a new goal, too', async () => {
  const store = await startAs(PAULA);
  const phone = await openPhone();
  const goal = {...store.postureStore.uptimeGoalManager.postureGoalData, goalInMin: 90};
  count(phone, measure(60, 1));
  phone.userConfigs?.save(goal);
  await syncWithCloud(phone, store);
  const merge = jest.spyOn(firestore, 'merge');
  phone.userConfigs?.save(goal);
  await syncWithCloud(phone, store);
  expect(merge).not.toHaveBeenCalled();
  phone.userConfigs?.save({...goal, goalInMin: 120});
  await syncWithCloud(phone, store);
  expect(merge).toHaveBeenCalledTimes(1);
});

test('a goal that was set after a push without an answer holds', async () => {
  const store = await startAs(PAULA);
  const phone = await openPhone();
  const userId = String(store.userStore.currentUser?.userId);
  await inTime(phone.verifyUser(userId));
  phone.userConfigs?.save({goalInMin: 90});
  testWorld.faults = {'POST /firestore': {isAnswerLost: true}};
  expect(await inTime(phone.syncLocalDataToFirestore(userId))).toBe(false);
  testWorld.faults = {};
  phone.userConfigs?.save({goalInMin: 120});
  await syncWithCloud(phone, store);
  expect(phone.userConfigs?.get()?.PostureGoalTraining?.goalInMin).toBe(120);
});

test('a log-out before the answer to a push leaves the earlier days in the cloud', async () => {
  const store = await startAs(PAULA);
  const phone = await openPhone();
  count(phone, measure(60, 3));
  await syncWithCloud(phone, store);
  count(phone, measure(60, 1));
  const {merge} = firestore;
  jest.spyOn(firestore, 'merge').mockImplementationOnce(async (...request) => {
    await merge(...request);
    await sleep(20_000);
  });
  void phone.syncRemoteData(() => {}, String(store.userStore.currentUser?.userId));
  await settle(1000);
  await phone.forgetPerson();
  await settle(40_000);
  await syncWithCloud(phone, store);
  expect(readTotals(phone)).toEqual([120, 120, 120, 120]);
});

test('a phone that was without a network for two weeks loses none of its days', async () => {
  const store = await startAs(PAULA);
  const [first, second] = [await openPhone(), await openPhone()];
  for (let day = 0; day < 14; day += 1) {
    count(first, measure(60, 1));
    count(second, measure(30, 1));
    await syncWithCloud(second, store);
    first.intervals?.deleteOldIntervals();
    jest.setSystemTime(Date.now() + 24 * HOUR);
  }
  await syncWithCloud(first, store);
  await syncWithCloud(second, store);
  expect([first, second].map(readTotals)).toEqual([Array(4).fill(1260), Array(4).fill(1260)]);
});

test('a phone whose clock is behind the other one hides no day from it', async () => {
  const store = await startAs(PAULA);
  const [ahead, behind] = [await openPhone(), await openPhone()];
  const now = Date.now();
  jest.setSystemTime(now + HOUR);
  count(ahead, measure(60, 3));
  await syncWithCloud(ahead, store);
  jest.setSystemTime(now);
  count(behind, measure(30, 1));
  await syncWithCloud(behind, store);
  await syncWithCloud(ahead, store);
  expect(readTotals(ahead)).toEqual([90, 90, 90, 90]);
});

test('a damaged hour in the cloud counts as missing, and stops nothing', async () => {
  const store = await startAs(PAULA);
  const phone = await openPhone();
  count(phone, measure(60, 1));
  await syncWithCloud(phone, store);
  for (const document of testWorld.world.cloud.documents.values()) {
    if ('intervals' in document) {
      document.intervals = {'19': '{"upTimeInSec":60', '20': '{"upTimeInSec":70}'};
    }
  }
  const next = await openPhone();
  count(next, measure(30, 1));
  await syncWithCloud(next, store);
  expect(readTotals(next)).toEqual([37, 90, 90, 90]);
});

test('a new phone has 510 days, the goals and the settings, and the next person none of them', async () => {
  const store = await startAs('lena@example.com');
  const [first, second] = [await openPhone(), await openPhone()];
  await syncWithCloud(first, store);
  count(first, measure(5, 1));
  first.configurations?.save({name: 'chart_baseline', value: '64'});
  await syncWithCloud(first, store);
  await syncWithCloud(second, store);
  expect(second.resolutions?.getAllDailyStats()).toHaveLength(511);
  expect(second.resolutions?.getHours()).toEqual(first.resolutions?.getHours());
  expect(second.goals?.getAll()).toEqual(first.goals?.getAll());
  expect(second.configurations?.get('chart_baseline')?.value).toBe('64');
  expect(second.userConfigs?.get()).toEqual(first.userConfigs?.get());

  const end = store.userStore.logoutUser();
  await settle(20_000);
  await end;
  await signIn(store, 'rita@example.com');
  await settle(1000);
  const third = await openPhone();
  await syncWithCloud(third, store);
  expect(readTotals(third)).toEqual([0, 0, 0, 0]);
  expect(third.goals?.getAll()).toEqual([]);
});

test.each([
  ['paula@example.com', 0],
  // With 510 days, while an earlier sync goes on.
  ['lena@example.com', 3000],
])('logging out takes the last measurements of %s to the cloud', async (email, delay) => {
  const store = await startAs(email);
  Database.clearDatabase();
  await syncWithCloud(Database, store);
  const [hours = 0, days = 0] = readTotals(Database);
  testWorld.faults['POST /firestore'] = {delay};
  Database.intervals?.saveInterval2(measure(720, 10));
  void store.postureStore.intervalManager.countAll();
  await settle();
  void Database.syncRemoteData(() => {}, String(store.userStore.currentUser?.userId));
  await settle(delay + 500);
  Database.intervals?.saveInterval2(measure(720, 4));
  const end = store.userStore.logoutUser();
  await settle(20_000);
  await end;
  expect(Database.intervals?.getIntervals()).toEqual([]);
  testWorld.faults = {};
  const phone = await openPhone();
  await syncWithCloud(phone, await startAs(email));
  expect(readTotals(phone).slice(0, 2)).toEqual([hours + 1440, days + 1440]);
});
