/*
 * Times the same round trip of intervals, writing and ordered reading, through the app's store and
 * through bare sql.js. Both get one shared list, and each round times the bare database first and
 * the store second. The fastest time of each side is returned, in milliseconds, for the caller to
 * compare.
 */
import loadSqlite from 'sql.js';
import wasm from 'sql.js/dist/sql-wasm-browser.wasm';
import {Intervals} from '@/database/Intervals';
import {openDatabase} from '@/platform/sqlite';

/** Three days of a sensor. */
const COUNT = 25_920;
const ROUNDS = 10;

/** ms */
export interface DatabaseSpeed {
  app: number;
  plain: number;
}

/**
 * One interval every 10 seconds: 25,920 of them make 259,200 seconds, which is three days. Each
 * startDate is different, as the primary key demands.
 */
const intervals = Array.from({length: COUNT}, (_, index) => ({
  startDate: 1_700_000_000_000 + index * 10_000,
  postureState: index % 7 ? 0 : 1,
  vibrationCounter: index % 8,
  movementStatus: index % 3,
}));

const time = async (work: () => {length: number}): Promise<number> => {
  const start = performance.now();
  const {length} = work();
  // Whatever follows at once belongs to the work, too.
  await new Promise<void>(resolve => queueMicrotask(resolve));
  const end = performance.now();
  // Guards against a fast time that comes from lost rows.
  if (length !== COUNT) {
    throw new Error(`${length} of ${COUNT} intervals came back`);
  }
  return end - start;
};

/** Stores three days of intervals and reads them back: by the app's store and by SQLite alone. */
export async function measureDatabase(): Promise<DatabaseSpeed> {
  const {Database} = await loadSqlite({locateFile: () => wasm});
  const opened = await openDatabase('bench.db', console.error);
  opened.execute(Intervals.schema);
  const store = new Intervals(opened);
  const fastest = {app: Number.POSITIVE_INFINITY, plain: Number.POSITIVE_INFINITY};
  for (let round = 0; round < ROUNDS; round += 1) {
    // A new database each round, made outside the timed work; the app's store is kept and emptied
    // instead, also untimed.
    const database = new Database();
    database.run(`CREATE TABLE Intervals (
      startDate INTEGER PRIMARY KEY, postureState, vibrationCounter, movementStatus, status)`);
    // One transaction and one prepared statement for all rows.
    const plain = await time(() => {
      database.run('BEGIN');
      const insert = database.prepare('INSERT INTO Intervals VALUES (?, ?, ?, ?, 0)');
      for (const {startDate, postureState, vibrationCounter, movementStatus} of intervals) {
        insert.run([startDate, postureState, vibrationCounter, movementStatus]);
      }
      insert.free();
      database.run('COMMIT');
      return database.exec('SELECT * FROM Intervals ORDER BY startDate')[0]?.values ?? [];
    });
    database.close();
    store.deleteAllIntervals();
    const app = await time(() => {
      store.saveInterval2(intervals);
      return store.getIntervals();
    });
    fastest.app = Math.min(fastest.app, app);
    fastest.plain = Math.min(fastest.plain, plain);
  }
  return fastest;
}
