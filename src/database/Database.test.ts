import {files} from '@/platform/files';
import {simulatedFiles} from '@/platform/simulatedFiles';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {Logger} from '@/services/logger/Logger';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {asDayId} from '@/utils/dateUtils';
import {LocalDatabase} from './Database';
import {DatabaseFile} from './DatabaseFile';

const FILE = `${files.documentsFolder}/SQLite/default.db`;
const KEY = 'REALM_USER_TOKEN_STORAGE_KEY';
const dayId = asDayId(86_400_000);

const log = jest.spyOn(Logger, 'log').mockImplementation();

beforeEach(() => {
  simulatedPhone.reset();
  log.mockClear();
});

const open = async () => {
  const database = new LocalDatabase();
  await database.openLocalConnection();
  return database;
};

/** One record in each store, and how many there are in all. */
const fill = (database: LocalDatabase) => {
  database.events?.saveEvent({itemId: 1, dt: '2024-05-03T14:05:09.120Z', action: 'start'});
  database.kafkaEvents?.saveEvent({source: 'APP', destinations: [], metadata: {}, id: 'ana'});
  database.intervals?.saveInterval({
    startDate: 1,
    postureState: 0,
    vibrationCounter: 0,
    movementStatus: 2,
  });
  database.resolutions?.syncHours([{dayId, intervals: {}}]);
  database.goals?.save({dayId, goal: 60});
  database.configurations?.save({name: 'chart_baseline', value: '70'});
  database.userConfigs?.setLastSync('1');
};
const count = (database: LocalDatabase) =>
  [
    database.events?.getEvents(),
    database.kafkaEvents?.getAllEvents(),
    database.intervals?.getIntervals(),
    database.resolutions?.getHours(),
    database.goals?.getAll(),
    database.configurations?.getAllData(),
    database.userConfigs?.get() ? [1] : [],
  ].reduce((sum, records) => sum + (records?.length ?? 0), 0);

it('a damaged file makes way for a new one, with one line in the log', async () => {
  await simulatedFiles.write(FILE, new TextEncoder().encode('no database'));
  const database = await open();
  expect(log.mock.calls).toEqual([
    [5, 'DATABASE', 'realm_failure', expect.stringContaining('file is not a database')],
  ]);
  fill(database);
  expect(count(database)).toBe(7);

  expect(await files.list(`${files.documentsFolder}/SQLite`)).toContain('damaged-default.db');
  database.clearDatabase();
  await new Promise(resolve => setTimeout(resolve));
  expect(await files.list(`${files.documentsFolder}/SQLite`)).toEqual(['default.db']);
});

it.each([
  ['nobody has left', null, 7, null],
  ['the same person comes back', 7, 7, null],
  ['somebody else signs in', 8, 0, null],
  ['the id has become a text', '7', 7, null],
])('when %s, the records are theirs alone', async (_, whoLeft, kept, remembered) => {
  const database = await open();
  fill(database);
  if (whoLeft !== null) {
    await database.saveUserCredentials(whoLeft);
  }
  await database.verifyUser(7);
  expect(count(database)).toBe(kept);
  expect(await AsyncStorage.get(KEY)).toBe(remembered);
});

it.each([
  ['waits for the same person after a log-out', true, 7, 1],
  ['is not for the next person', false, 8, 0],
])('after a sign-in on a full disk, what is measured %s', async (_, logsOut, whoComes, found) => {
  const database = await open();
  simulatedPhone.turn({isDiskFull: true});
  await expect(database.verifyUser(7)).rejects.toThrow('full');
  simulatedPhone.turn({isDiskFull: false});
  fill(database);
  if (logsOut) {
    await database.forgetPerson();
  }
  await database.verifyUser(whoComes);
  expect(database.intervals?.getIntervals()).toHaveLength(found);
});

it('a file that opens only after the sign-in of somebody else is empty', async () => {
  const earlier = await open();
  await earlier.verifyUser(7);
  fill(earlier);
  jest.spyOn(DatabaseFile.prototype, 'open').mockResolvedValueOnce();
  const database = new LocalDatabase();
  await database.verifyUser(8);
  await database.openLocalConnection();
  expect(count(database)).toBe(0);
});

it('a deleted account also leaves no file that does not open', async () => {
  const earlier = await open();
  await earlier.verifyUser(7);
  fill(earlier);
  jest.spyOn(DatabaseFile.prototype, 'open').mockResolvedValueOnce();
  await new LocalDatabase().forgetPerson({isDeleted: true});
  const database = await open();
  await database.verifyUser(7);
  expect(count(database)).toBe(0);
});

it('what does not fit on the disk is refused whole', async () => {
  const database = await open();
  database.clearDatabase();
  const intervals = [1, 2].map(startDate => ({
    startDate,
    postureState: 0,
    vibrationCounter: 0,
    movementStatus: 2,
  }));
  simulatedPhone.turn({isDiskFull: true});
  expect(() => database.intervals?.saveInterval2(intervals)).toThrow('full');
  simulatedPhone.reset();
  expect(database.intervals?.getIntervals()).toEqual([]);
});

it('stores change together', async () => {
  const database = await open();
  const work = () => {
    fill(database);
    throw new Error('the phone was switched off');
  };
  expect(() => database.transaction(work)).toThrow('switched off');
  expect(count(database)).toBe(0);
});
