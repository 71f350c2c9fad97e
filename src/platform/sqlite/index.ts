import {createOpenDatabase, DATABASE_FOLDER} from './createOpenDatabase';

export {removeDamagedDatabase} from './createOpenDatabase';
export type {SqliteDatabase, SqliteValue} from './types';

/**
 * With a write-ahead log each change waits for the disk once, not three times. Without secure deletion
 * health records stay readable in the file until something new takes their place.
 */
const SETTINGS = 'PRAGMA journal_mode = WAL; PRAGMA secure_delete = ON';

export const openDatabase = createOpenDatabase(async fileName => {
  // Loads while the first screen is drawn.
  const {openDatabaseAsync} = await import('expo-sqlite');
  // Nobody shares the connection, so that closing it always lets go of the file.
  const options = {useNewConnection: true};
  const database = await openDatabaseAsync(fileName, options, DATABASE_FOLDER);
  return {
    execute: sql => database.execSync(sql),
    run: (sql, ...values) => {
      database.runSync(sql, values);
    },
    all: (sql, ...values) => database.getAllSync(sql, values),
    close: () => database.closeSync(),
  };
}, SETTINGS);
