/*
 * Runs the schema and the interval store on the phones' SQLite library, with the simulator's
 * native module beneath it. One test covers nested transactions, a batch of 1000 rows, and where
 * the file is put.
 */
import {NativeDatabase, sqlite} from '@simulator/phone/native/sqlite';
import {NativeModules} from 'react-native';
import {openDatabase} from '@/platform/sqlite';
import {Intervals} from './Intervals';
import {updateSchema} from './updateSchema';

Object.assign(globalThis.expo.modules, {ExpoSQLite: sqlite});

it("the app's stores work through the phones' library, out of the phone's backup", async () => {
  // An SQLite without WebAssembly, which phones lack, calls itself outdated.
  jest.spyOn(console, 'warn').mockImplementation();
  const makeFolder = jest.spyOn(NativeModules.ReactNativeFs, 'mkdir');
  const database = await openDatabase('default.db', reason => {
    throw new Error(reason);
  });
  updateSchema(database);
  const intervals = new Intervals(database);
  const measured = Array.from({length: 1000}, (_, index) => ({
    startDate: 1_700_000_000_000 + index,
    postureState: 0,
    vibrationCounter: 0,
    movementStatus: 1,
  }));
  // Fails inside the outer transaction. Only its own deletion may be undone: the 1000 saved rows
  // must survive, and the outer transaction must go on to mark all but the first as synced.
  // Otherwise no unsynced interval would be left.
  const failing = () =>
    database.transaction(() => {
      intervals.deleteAllIntervals();
      throw new Error('failed');
    });
  database.transaction(() => {
    intervals.saveInterval2(measured);
    expect(failing).toThrow('failed');
    intervals.markIntervalsAsSynced(measured.slice(1));
  });
  expect(intervals.getUnsyncedIntervals()).toMatchObject([{...measured[0], status: 0}]);
  expect(NativeDatabase.paths).toEqual(['/documents/SQLite/default.db']);
  // The key keeps the folder out of the iPhone's backup.
  expect(makeFolder).toHaveBeenCalledWith('/documents/SQLite', {
    NSURLIsExcludedFromBackupKey: true,
  });
});
