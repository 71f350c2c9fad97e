import {loadModule} from '../moduleLoading';
import {createOpenDatabase, DATABASE_FOLDER} from './createOpenDatabase';

export {removeDamagedDatabase, removeDatabase} from './createOpenDatabase';
export type {SqliteDatabase, SqliteValue} from './types';

/** It loads while the first screen is drawn. */
const loadLibrary = () => import('expo-sqlite');

export const openDatabase = createOpenDatabase({
  // With a write-ahead log each change waits for the disk once, not three times. The lock keeps the log's
  // index in memory: on a full disk there is no room for it, and the file would not open. Without secure
  // deletion health records stay readable in the file until something new takes their place.
  settings: `
    PRAGMA locking_mode = EXCLUSIVE;
    PRAGMA journal_mode = WAL;
    PRAGMA secure_delete = ON`,
  connect: async fileName => {
    const {openDatabaseAsync} = await loadModule(loadLibrary);
    // Nobody else has the connection, so that closing it always lets go of the file.
    const options = {useNewConnection: true};
    const database = await openDatabaseAsync(fileName, options, DATABASE_FOLDER);
    return {
      execute: sql => database.execSync(sql),
      runEach: (sql, lists) => {
        const statement = database.prepareSync(sql);
        try {
          for (const values of lists) {
            statement.executeSync(values);
          }
        } finally {
          statement.finalizeSync();
        }
      },
      all: (sql, ...values) => database.getAllSync(sql, values),
      close: () => database.closeSync(),
    };
  },
});
