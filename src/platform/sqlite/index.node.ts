import {DatabaseSync} from 'node:sqlite';
import type {SqliteDatabase} from './types';

export type {SqliteDatabase, SqliteValue} from './types';

const files = new Map<string, DatabaseSync>();

/** For tests: the same SQL in memory. A file lives until the test run ends, however often it is opened. */
export async function openDatabase(fileName: string, schema = ''): Promise<SqliteDatabase> {
  const database = files.get(fileName) ?? new DatabaseSync(':memory:');
  files.set(fileName, database);
  database.exec(schema);
  return {
    execute: sql => database.exec(sql),
    run: (sql, ...values) => {
      database.prepare(sql).run(...values);
    },
    all: <Row>(sql: string, ...values: (string | number | null)[]) =>
      database.prepare(sql).all(...values) as Row[],
    transaction: work => {
      database.exec('BEGIN');
      try {
        work();
        database.exec('COMMIT');
      } catch (error) {
        database.exec('ROLLBACK');
        throw error;
      }
    },
    close: () => {},
  };
}
