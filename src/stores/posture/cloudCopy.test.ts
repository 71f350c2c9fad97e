import {signIn, startAs} from '@simulator/testing/startStores';
import {settle, testWorld} from '@simulator/testing/testWorld';
import {Database, LocalDatabase} from '@/database/Database';
import type {NewInterval} from '@/database/Intervals';
import {createDateRanges, findDateRange} from '@/database/resolutions/dateRanges';
import {sumUpIntervals} from '@/database/resolutions/sumUpIntervals';
import {MovementStatus, PostureState} from '@/device/sensorCodes';
import {openDatabases} from '@/platform/sqlite/createOpenDatabase';
import type {RootStore} from '@/stores/RootStore';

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
  openDatabases.clear();
  const phone = new LocalDatabase();
  await phone.openLocalConnection();
  phone.clearDatabase();
  return phone;
};

const count = ({intervals, resolutions}: LocalDatabase, measured: readonly NewInterval[]) => {
  const dateRanges = createDateRanges();
  intervals?.saveInterval2(measured);
  intervals?.markIntervalsAsSynced(measured);
  resolutions?.add(sumUpIntervals(measured, moment => findDateRange(dateRanges, moment)));
};

const sync = async (phone: LocalDatabase, {userStore}: RootStore) => {
  const end = phone.syncRemoteData(() => {}, String(userStore.currentUser?.userId));
  await settle(20_000);
  await end;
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
  'two phones count everything once, whatever happens to their network (%i)',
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
      await Promise.all((chance() < 0.3 ? phones : [phone]).map(each => sync(each, store)));
      stop();
      testWorld.faults = {};
    }
    for (const phone of [...phones, ...phones]) {
      await sync(phone, store);
    }
    const totals = Array(4).fill(expected);
    expect(phones.map(readTotals)).toEqual([totals, totals]);
  },
);

test('a new phone has 510 days, the goals and the settings, and the next person none of them', async () => {
  const store = await startAs('lena@example.com');
  const [first, second] = [await openPhone(), await openPhone()];
  await sync(first, store);
  count(first, measure(5, 1));
  first.configurations?.save({name: 'chart_baseline', value: '64'});
  await sync(first, store);
  await sync(second, store);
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
  await sync(third, store);
  expect(readTotals(third)).toEqual([0, 0, 0, 0]);
  expect(third.goals?.getAll()).toEqual([]);
});

test('logging out takes the last measurements to the cloud', async () => {
  const store = await startAs(PAULA);
  Database.clearDatabase();
  Database.intervals?.saveInterval2(measure(720, 10));
  const end = store.userStore.logoutUser();
  await settle(20_000);
  await end;
  expect(Database.intervals?.getIntervals()).toEqual([]);
  const next = await startAs(PAULA);
  const phone = await openPhone();
  await sync(phone, next);
  expect(readTotals(phone)).toEqual([720, 720, 720, 720]);
});
