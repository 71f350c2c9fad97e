import {createOpenDatabase, DATABASE_FOLDER} from './createOpenDatabase';

export {removeDamagedDatabase} from './createOpenDatabase';
export type {SqliteDatabase, SqliteValue} from './types';

export const openDatabase = createOpenDatabase(async fileName => {
  // Loads while the first screen is drawn.
  const {openDatabaseAsync} = await import('expo-sqlite');
  const database = await openDatabaseAsync(fileName, {}, DATABASE_FOLDER);
  return {
    execute: sql => database.execSync(sql),
    run: (sql, ...values) => {
      database.runSync(sql, values);
    },
    all: (sql, ...values) => database.getAllSync(sql, values),
    close: () => database.closeSync(),
  };
});
