/*
 * Builds database files as earlier schema versions left them, brings them up to date with
 * `updateSchema` and reads them through the current stores. The records must survive with renamed
 * columns and with defaults for the columns that were added later.
 */
import {openDatabase} from '@/platform/sqlite';
import {Intervals} from './Intervals';
import {Resolutions} from './resolutions/Resolutions';
import {updateSchema} from './updateSchema';

/** The columns that a version added to the totals and to the intervals, and a value for each. */
const FORMER = {
  5: {posture: ['upTime', 'slouchTime'], more: []},
  7: {posture: ['upTimeInSec', 'slouchTimeInSec'], more: []},
  8: {posture: ['upTimeInSec', 'slouchTimeInSec'], more: ['vibrationCounter']},
};

/**
 * Makes a file with one record in each table but the hourly one. All of them describe 86400000,
 * which is 2 January 1970 in UTC, hence week 1 and month 0.
 */
const createFile = async (version: keyof typeof FORMER) => {
  const database = await openDatabase(`version-${version}.db`, reason => {
    throw new Error(reason);
  });
  const {posture, more} = FORMER[version];
  // The names and the values below are joined in the same order, as the inserts name no columns.
  // Version 8 gives `30,20,4`, the others `30,20`.
  const totals = [...posture, ...more].map(name => `${name} INTEGER NOT NULL`).join();
  const values = [30, 20, ...more.map(() => 4)].join();
  // `updateSchema` picks its steps by `user_version`; left at 0, the file would pass for a new
  // one.
  database.execute(`
    CREATE TABLE HourlyResolution (dayId INTEGER NOT NULL PRIMARY KEY, intervals TEXT NOT NULL);
    CREATE TABLE DailyResolution (dayId INTEGER NOT NULL PRIMARY KEY, ${totals});
    CREATE TABLE WeeklyResolution (weekId INTEGER NOT NULL PRIMARY KEY, year INTEGER, ${totals});
    CREATE TABLE MonthlyResolution (monthId INTEGER NOT NULL PRIMARY KEY, year INTEGER, ${totals});
    CREATE TABLE IntervalsV2 (
      startDate INTEGER NOT NULL PRIMARY KEY,
      postureState INTEGER NOT NULL,
      vibrationCounter INTEGER NOT NULL,
      status INTEGER NOT NULL DEFAULT 0
    );
    INSERT INTO DailyResolution VALUES (86400000, ${values});
    INSERT INTO WeeklyResolution VALUES (1, 1970, ${values});
    INSERT INTO MonthlyResolution VALUES (0, 1970, ${values});
    INSERT INTO IntervalsV2 VALUES (86400000, 1, 2, 1);
    PRAGMA user_version = ${version}`);
  return database;
};

it.each([5, 7, 8] as const)('a file of version %d keeps its records', async version => {
  const database = await createFile(version);
  // Opening it again changes nothing more.
  for (const _ of [1, 2]) {
    // The first round raises the version to 11. The second therefore skips adding
    // `minutesBehindUtc`, which SQLite would refuse for a column that exists.
    updateSchema(database);
    const totals = {
      upTimeInSec: 30,
      slouchTimeInSec: 20,
      vibrationCounter: version === 8 ? 4 : 0,
      idleTimeInSec: 0,
      movingTimeInSec: 0,
    };
    const resolutions = new Resolutions(database);
    expect(resolutions.getAllDailyStats()).toEqual([{dayId: 86_400_000, ...totals}]);
    expect(resolutions.getWeeklyStats()).toEqual([{weekId: 1, year: 1970, ...totals}]);
    expect(resolutions.getMonthlyStats()).toEqual([{monthId: 0, year: 1970, ...totals}]);
    // The status was written as 1 and reads 2 after the update, in both rounds. The movement
    // status, which the old table lacked, is filled with 2.
    expect(new Intervals(database).getIntervals()).toMatchObject([
      {startDate: 86_400_000, postureState: 1, vibrationCounter: 2, status: 2, movementStatus: 2},
    ]);
  }
});
