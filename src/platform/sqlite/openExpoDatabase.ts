import {openDatabaseAsync} from 'expo-sqlite';
import type {SqliteDatabase} from './types';

/** The same SQLite on phones and in the browser, where only an awaited open starts its worker. */
export async function openExpoDatabase(fileName: string, schema = ''): Promise<SqliteDatabase> {
  const database = await openDatabaseAsync(fileName);
  // Awaited like the open: both happen while the first screen is being drawn. Without the pragma
  // deleted health records stay readable in the file until something new takes their place.
  await database.execAsync(`PRAGMA secure_delete = ON; ${schema}`);
  return {
    execute: sql => database.execSync(sql),
    run: (sql, ...values) => {
      database.runSync(sql, values);
    },
    all: (sql, ...values) => database.getAllSync(sql, values),
    transaction: work => database.withTransactionSync(work),
    close: () => database.closeSync(),
  };
}
