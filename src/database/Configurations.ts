import type {SqliteDatabase, SqliteValue} from '@/platform/sqlite';
import {DatabaseNames} from './DBError';
import {Table} from './Table';

/** A named value that the app has worked out for this user. */
export interface ConfigurationRecord {
  name: string;
  value: string;
  date_added: Date;
  date_updated: Date;
}

/** As the cloud has it: its dates may be missing or of its own kind. */
export interface RemoteConfiguration {
  name: string;
  value: string;
  date_added?: unknown;
  date_updated?: unknown;
}

interface Row {
  name: string;
  value: string;
  /** ms, as the next. */
  date_added: number;
  date_updated: number;
}

const readRecord = ({date_added, date_updated, ...row}: Row): ConfigurationRecord => ({
  ...row,
  date_added: new Date(date_added),
  date_updated: new Date(date_updated),
});

const hasToDate = (value: unknown): value is {toDate(): Date} =>
  typeof value === 'object' &&
  value !== null &&
  'toDate' in value &&
  typeof value.toDate === 'function';

export class ConfigurationsOld {
  static readonly schema = `
    CREATE TABLE IF NOT EXISTS Configurations (
      name TEXT NOT NULL PRIMARY KEY,
      value TEXT NOT NULL,
      date_added INTEGER NOT NULL,
      date_updated INTEGER NOT NULL
    ) STRICT, WITHOUT ROWID`;

  private readonly rows: Table<Row>;

  constructor(database: SqliteDatabase) {
    this.rows = new Table(database, {
      table: 'Configurations',
      key: 'name',
      store: DatabaseNames.configurations,
    });
  }

  save({name, value}: Pick<ConfigurationRecord, 'name' | 'value'>): boolean {
    this.fetchRemote([{name, value}]);
    return true;
  }

  get(name: string | number): ConfigurationRecord | undefined {
    const row = this.rows.find(String(name));
    return row && readRecord(row);
  }

  getAllData(keys?: readonly SqliteValue[]): ConfigurationRecord[] {
    return this.rows.getAll(keys).map(readRecord);
  }

  /** Takes over what the cloud has. A name that is new to this phone was added to it now. */
  fetchRemote(configurations: readonly RemoteConfiguration[]): void {
    const rows = configurations.map(({name, value, date_added, date_updated}) => {
      const stored = this.rows.find(name);
      const addedAt = this.hasValidDate(date_added)
        ? this.toDate(date_added).getTime()
        : stored?.date_added;
      return {
        name,
        value,
        date_added: (stored && addedAt) ?? Date.now(),
        date_updated: this.toDate(date_updated).getTime(),
      };
    });
    this.rows.createOrUpdate(['name', 'value', 'date_added', 'date_updated'], rows);
  }

  /** A date or what can be made one, as the cloud's; now for anything else. */
  toDate(value: unknown): Date {
    if (value instanceof Date) {
      return value;
    }
    return hasToDate(value) ? value.toDate() : new Date();
  }

  hasValidDate(value: unknown): boolean {
    return value instanceof Date || hasToDate(value);
  }
}
