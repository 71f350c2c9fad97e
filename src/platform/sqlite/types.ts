export type SqliteValue = string | number | null;

/** An open database file. Calls run to their end; a failed one throws. */
export interface SqliteDatabase {
  /** One or more statements without values. */
  execute(sql: string): void;
  /** One statement, its "?" taking the values in order. */
  run(sql: string, ...values: SqliteValue[]): void;
  /** The same statement once for each list of values. SQLite reads it only once. */
  runEach(sql: string, lists: readonly SqliteValue[][]): void;
  /** The rows that a query finds, as records by column name. */
  all<Row>(sql: string, ...values: SqliteValue[]): Row[];
  /**
   * All of the work's changes or, when it throws, none. Inside another transaction it joins that one:
   * its changes last only if both succeed.
   */
  transaction<Result>(work: () => Result): Result;
  /** Lets go of the file. No call may follow. */
  close(): void;
}

/** What each platform brings. */
export type SqliteConnection = Omit<SqliteDatabase, 'transaction' | 'run'>;
