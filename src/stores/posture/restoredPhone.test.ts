import {reopenDatabase, syncWithCloud} from '@simulator/testing/phoneDatabase';
import {signIn, startAs} from '@simulator/testing/startStores';
import {inTime, settle, testWorld} from '@simulator/testing/testWorld';
import type {LocalDatabase} from '@/database/Database';
import {files} from '@/platform/files';
import {simulatedFiles} from '@/platform/simulatedFiles';
import {openDatabase} from '@/platform/sqlite';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import type {RootStore} from '@/stores/RootStore';
import {getStartOfDay} from '@/utils/dateUtils';

const PAULA = 'paula@example.com';
const FILE = `${files.documentsFolder}/SQLite/default.db`;

testWorld.renewForEachTest();
beforeEach(() => {
  jest.setSystemTime(new Date(2027, 0, 4, 20));
  jest.spyOn(console, 'warn').mockImplementation(() => {});
});

const getId = ({userStore}: RootStore) => String(userStore.currentUser?.userId);

/** Upright, so many intervals, which are in the totals of the phone. */
const count = (phone: LocalDatabase, intervals: number, hour: number) => {
  const measured = Array.from({length: intervals}, (_, index) => ({
    startDate: new Date(2027, 0, 4, hour).getTime() + index * 10_000,
    postureState: 0,
    vibrationCounter: 0,
    movementStatus: 0,
  }));
  phone.intervals?.saveInterval2(measured);
  phone.intervals?.markIntervalsAsSynced(measured);
  for (const interval of measured) {
    phone.resolutions?.updateStats(interval);
  }
};

const readToday = ({resolutions}: LocalDatabase) => {
  const today = getStartOfDay();
  const [day] = resolutions?.getDailyStats({startDate: today, endDate: today}) ?? [];
  return (day?.upTimeInSec ?? 0) / 10;
};

/** What a backup has of the phone, as the version of the app before this one left it. */
const backUp = async () => {
  const database = await openDatabase('default.db', () => {});
  await settle();
  const now = await simulatedFiles.read(FILE);
  const triggers = database.all<{name: string}>(
    "SELECT name FROM sqlite_schema WHERE type = 'trigger'",
  );
  database.execute(`
    ${triggers.map(({name}) => `DROP TRIGGER ${name}`).join(';')};
    DROP TABLE CloudChanges;
    DROP TABLE Owner;
    ALTER TABLE IntervalsV2 DROP COLUMN trainingId;
    ALTER TABLE IntervalsV2 DROP COLUMN pushedAt;
    ALTER TABLE IntervalsV2 DROP COLUMN minutesBehindUtc;
    PRAGMA user_version = 9`);
  await settle();
  const backup = await simulatedFiles.read(FILE);
  await simulatedFiles.write(FILE, now);
  return backup;
};

/** Paula's phone has counted 90 intervals, of which the cloud has 60. */
const startWithBackup = async () => {
  const store = await startAs(PAULA);
  const phone = await reopenDatabase();
  await inTime(phone.verifyUser(getId(store)));
  count(phone, 60, 10);
  await syncWithCloud(phone, store);
  count(phone, 30, 12);
  const backup = await backUp();
  return {store, backup, phone: await reopenDatabase()};
};

const restore = async (backup: Uint8Array<ArrayBuffer>) => {
  await simulatedFiles.write(FILE, backup);
  return reopenDatabase();
};

test.each([
  ['what the phone has', false],
  ['it though stored entries can not be read at first', true],
])('an update of the app keeps %s', async (_, isStorageLate) => {
  const {store, backup} = await startWithBackup();
  const get = jest.spyOn(AsyncStorage, 'get');
  if (isStorageLate) {
    get.mockRejectedValue(new Error('The storage is late'));
  }
  const phone = await restore(backup);
  get.mockRestore();
  await inTime(phone.verifyUser(getId(store)));
  expect(readToday(phone)).toBe(90);
  await syncWithCloud(phone, store);
  expect(readToday(phone)).toBe(90);
});

test('the next person finds nothing on a phone that was set up from a backup', async () => {
  const {store, backup} = await startWithBackup();
  await signIn(store, 'rita@example.com');
  await inTime(store.userStore.initUser());
  await AsyncStorage.clear();
  const phone = await restore(backup);
  await inTime(phone.verifyUser(getId(store)));
  expect(readToday(phone)).toBe(0);
  await syncWithCloud(phone, store);
  expect(readToday(phone)).toBe(0);
  expect(phone.intervals?.getIntervals()).toEqual([]);
});

test.each([
  ['once', true],
  ['though the old phone never sent them', false],
])('the same person finds their days there %s', async (_, hasPushedSince) => {
  const {store, backup, phone: old} = await startWithBackup();
  if (hasPushedSince) {
    await syncWithCloud(old, store);
  }
  await AsyncStorage.clear();
  const phone = await restore(backup);
  await inTime(phone.verifyUser(getId(store)));
  await syncWithCloud(phone, store);
  expect(readToday(phone)).toBe(90);
});
