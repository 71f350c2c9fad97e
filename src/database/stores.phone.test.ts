import {DatabaseSync, type StatementSync} from 'node:sqlite';
import {NativeModules} from 'react-native';
import {openDatabase} from '@/platform/sqlite';
import {Intervals} from './Intervals';
import {updateSchema} from './updateSchema';

type Value = string | number | null;

/** The native half of the phones' library, with the SQLite of Node in it. */
class NativeStatement {
  statement: StatementSync | undefined;
  private rows: unknown[] = [];

  runSync(_database: unknown, values: Record<string, Value> | Value[]) {
    const list = Object.values(values);
    this.statement?.setReturnArrays(true);
    if (this.getColumnNamesSync().length === 0) {
      this.statement?.run(...list);
    } else {
      this.rows = this.statement?.all(...list) ?? [];
    }
    return {lastInsertRowId: 0, changes: 0, firstRowValues: this.rows.shift() ?? []};
  }

  getAllSync() {
    return this.rows;
  }

  getColumnNamesSync() {
    return this.statement?.columns().map(({name}) => name) ?? [];
  }

  finalizeSync() {
    this.statement = undefined;
  }
}

class NativeDatabase {
  static readonly paths: string[] = [];
  private readonly database = new DatabaseSync(':memory:');

  constructor(path: string) {
    NativeDatabase.paths.push(path);
  }

  async initAsync() {}

  execSync(sql: string) {
    this.database.exec(sql);
  }

  prepareSync(target: NativeStatement, sql: string) {
    target.statement = this.database.prepare(sql);
  }
}

Object.assign(globalThis.expo.modules, {
  ExpoSQLite: {NativeDatabase, NativeStatement, ensureDatabasePathExistsAsync: async () => {}},
});

it("the app's stores work through the phones' library, out of the phone's backup", async () => {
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
  expect(makeFolder).toHaveBeenCalledWith('/documents/SQLite', {
    NSURLIsExcludedFromBackupKey: true,
  });
});
