import type {SqliteDatabase, SqliteValue} from '@/platform/sqlite';
import {type DatabaseName, DBError, DBErrorType} from './DBError';

/** Each call into a phone's database costs more than a row does. */
const ROWS_PER_CALL = 200;

/** Takes the JSON text of a list as its value. */
const LISTED = '(SELECT value FROM json_each(?))';

export interface TableNames<Row> {
  /** The table and the record type in it. */
  table: string;
  key: keyof Row & string;
  /** The store that errors name. */
  store: DatabaseName;
}

/** The records of one type. Each call is one transaction, which joins an open one. */
export class Table<Row extends {[Column in keyof Row]: SqliteValue}> {
  constructor(
    private readonly database: SqliteDatabase,
    private readonly names: TableNames<Row>,
  ) {}

  /** Fails when one of the records is there already. */
  create<Column extends keyof Row & string>(
    columns: readonly Column[],
    rows: readonly Pick<Row, Column>[],
  ): void {
    this.write(columns, rows, '');
  }

  /** Leaves records alone that are there already. */
  createMissing<Column extends keyof Row & string>(
    columns: readonly Column[],
    rows: readonly Pick<Row, Column>[],
  ): void {
    this.write(columns, rows, `ON CONFLICT (${this.names.key}) DO NOTHING`);
  }

  /** Creates records or changes the given columns of those that are there. Equal ones stay untouched. */
  createOrUpdate<Column extends keyof Row & string>(
    columns: readonly Column[],
    rows: readonly Pick<Row, Column>[],
  ): void {
    const {key} = this.names;
    const changing = columns.filter(name => name !== key);
    const changes = changing.map(name => `${name} = excluded.${name}`).join();
    const differences = changing.map(name => `${name} IS NOT excluded.${name}`).join(' OR ');
    const action = changes ? `UPDATE SET ${changes} WHERE ${differences}` : 'NOTHING';
    this.write(columns, rows, `ON CONFLICT (${key}) DO ${action}`);
  }

  find(key: SqliteValue): Row | undefined {
    return this.select(`WHERE ${this.names.key} = ?`, key)[0];
  }

  /** Those of the records with these keys that are there; without keys, all. */
  getAll(keys?: readonly SqliteValue[]): Row[] {
    return keys
      ? this.select(`WHERE ${this.names.key} IN ${LISTED}`, JSON.stringify(keys))
      : this.select();
  }

  /** The records that the rest of the query asks for, its "?" taking the values in order. */
  select(condition = '', ...values: SqliteValue[]): Row[] {
    return this.attempt(DBErrorType.DatabaseGetFailed, () =>
      this.database.all<Row>(`SELECT * FROM ${this.names.table} ${condition}`, ...values),
    );
  }

  /** Changes one column of the records with these keys. */
  update<Column extends keyof Row & string>(
    keys: readonly SqliteValue[],
    column: Column,
    value: Row[Column],
  ): void {
    const {table, key} = this.names;
    this.attempt(DBErrorType.DatabaseUpdateFailed, () =>
      this.database.run(
        `UPDATE ${table} SET ${column} = ? WHERE ${key} IN ${LISTED}`,
        value,
        JSON.stringify(keys),
      ),
    );
  }

  /** Changes one column of the records that the condition holds for. */
  updateWhere<Column extends keyof Row & string>(
    column: Column,
    value: Row[Column],
    condition: string,
    ...values: SqliteValue[]
  ): void {
    const {table} = this.names;
    this.attempt(DBErrorType.DatabaseUpdateFailed, () =>
      this.database.run(`UPDATE ${table} SET ${column} = ? WHERE ${condition}`, value, ...values),
    );
  }

  remove(keys: readonly SqliteValue[]): void {
    const {key} = this.names;
    this.removeWhere(`${key} IN ${LISTED}`, [JSON.stringify(keys)]);
  }

  removeWhere(
    condition: string,
    values: readonly SqliteValue[],
    errorType = DBErrorType.DatabaseClearFailed,
  ): void {
    this.attempt(errorType, () =>
      this.database.run(`DELETE FROM ${this.names.table} WHERE ${condition}`, ...values),
    );
  }

  removeAll(): void {
    this.removeWhere('true', []);
  }

  private write<Column extends keyof Row & string>(
    columns: readonly Column[],
    rows: readonly Pick<Row, Column>[],
    onConflict: string,
  ): void {
    const placeholders = `(${columns.map(() => '?').join()})`;
    const getSql = (count: number) =>
      `INSERT INTO ${this.names.table} (${columns.join()})
        VALUES ${Array(count).fill(placeholders).join()} ${onConflict}`;
    const parts: SqliteValue[][] = [];
    for (let start = 0; start < rows.length; start += ROWS_PER_CALL) {
      const values: SqliteValue[] = [];
      for (const row of rows.slice(start, start + ROWS_PER_CALL)) {
        for (const column of columns) {
          values.push(row[column]);
        }
      }
      parts.push(values);
    }
    // All others have the same length.
    const last = parts.pop();
    this.attempt(DBErrorType.DatabaseInsertFailed, () =>
      this.database.transaction(() => {
        if (parts.length > 0) {
          this.database.runEach(getSql(ROWS_PER_CALL), parts);
        }
        if (last) {
          this.database.run(getSql(last.length / columns.length), ...last);
        }
      }),
    );
  }

  private attempt<Result>(errorType: DBErrorType, work: () => Result): Result {
    try {
      return work();
    } catch (error) {
      throw new DBError(this.names.store, errorType, error);
    }
  }
}
