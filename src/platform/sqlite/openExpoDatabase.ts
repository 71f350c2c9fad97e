import type {SqliteDatabase} from './types';

/** The same SQLite on phones and in the browser, where only an awaited open starts its worker. */
export async function openExpoDatabase(fileName: string, schema = ''): Promise<SqliteDatabase> {
  // All of this is awaited, so that the first screen is drawn meanwhile.
  const {openDatabaseAsync} = await import('expo-sqlite');
  const database = await openDatabaseAsync(fileName);
  // Without the pragma deleted health records stay readable in the file until something new takes
  // their place.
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
