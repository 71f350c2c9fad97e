import type {SqliteDatabase} from '@/platform/sqlite';
import {DatabaseNames} from '../DBError';
import {Table} from '../Table';

/** The tables that have a copy in the cloud, and their keys. */
const COPIED = {
  HourlyResolution: 'dayId',
  DailyResolution: 'dayId',
  WeeklyResolution: 'weekId',
  MonthlyResolution: 'monthId',
  Goals: 'dayId',
  Configurations: 'name',
} as const;
export type CopiedTable = keyof typeof COPIED;

const TABLES = Object.entries(COPIED);

/** A record of a copied table, as "Goals/1767225600000". */
export const nameRecord = (table: CopiedTable, key: string | number): string => `${table}/${key}`;

/** Picks the names of this table's records, and returns their keys. */
export const getKeys = (table: CopiedTable, names: readonly string[]): string[] =>
  names
    .filter(name => name.startsWith(nameRecord(table, '')))
    .map(name => name.slice(nameRecord(table, '').length));

const noteWhen = (event: 'INSERT' | 'UPDATE') =>
  TABLES.map(([table, key]) => {
    const record = `'${table}/' || NEW.${key}`;
    return `
      CREATE TRIGGER IF NOT EXISTS ${table}_${event} AFTER ${event} ON ${table} BEGIN
        DELETE FROM CloudChanges WHERE record = ${record};
        INSERT INTO CloudChanges (record) VALUES (${record});
      END`;
  });

interface CloudChange {
  record: string;
  /** The stamp of the latest push that holds the record as it is now. */
  pushedAt: number | null;
}

/** The records that the cloud lacks, or has in an older state. The database itself notes each change. */
export class CloudChanges {
  static readonly schema = [
    `CREATE TABLE IF NOT EXISTS CloudChanges (
      record TEXT NOT NULL PRIMARY KEY,
      pushedAt INTEGER
    ) STRICT, WITHOUT ROWID`,
    ...noteWhen('INSERT'),
    ...noteWhen('UPDATE'),
  ];

  private readonly rows: Table<CloudChange>;

  constructor(private readonly database: SqliteDatabase) {
    this.rows = new Table(database, {
      table: 'CloudChanges',
      key: 'record',
      store: DatabaseNames.userconfigs,
    });
  }

  exist(): boolean {
    return this.rows.select('LIMIT 1').length > 0;
  }

  getNames(): string[] {
    return this.rows.select().map(({record}) => record);
  }

  /** Nobody knows what the cloud has: all records go there. */
  noteAll(): void {
    for (const [table, key] of TABLES) {
      this.database.run(
        `INSERT OR IGNORE INTO CloudChanges (record) SELECT '${table}/' || ${key} FROM ${table}`,
      );
    }
  }

  beginPush(names: readonly string[], stamp: number): void {
    this.rows.update(names, 'pushedAt', stamp);
  }

  /** The cloud has taken the push with this stamp. What has changed since is noted anew. */
  endPush(stamp: number): void {
    this.rows.removeWhere('pushedAt = ?', [stamp]);
  }

  forget(names: readonly string[]): void {
    this.rows.remove(names);
  }
}
