import type {SqliteConnection, SqliteDatabase, SqliteValue} from './types';

/** Transactions that join an open one, which can go on when the inner one fails. */
export function withTransactions(connection: SqliteConnection): SqliteDatabase {
  let isOpen = false;
  // On a full disk SQLite may roll back everything. Later changes would then be kept without the rest.
  let isLost = false;

  const checkNotLost = () => {
    if (isLost) {
      throw new Error('SQLite has rolled back the open transaction');
    }
  };

  const attempt = <Result>(
    work: () => Result,
    {begin, end, undo}: {begin: string; end: string; undo: string},
  ): Result => {
    connection.execute(begin);
    try {
      const result = work();
      connection.execute(end);
      return result;
    } catch (error) {
      try {
        connection.execute(undo);
      } catch {
        isLost = true;
      }
      throw error;
    }
  };

  const runEach = (sql: string, lists: readonly SqliteValue[][]) => {
    checkNotLost();
    connection.runEach(sql, lists);
  };

  return {
    ...connection,
    runEach,
    run: (sql, ...values) => runEach(sql, [values]),
    transaction: work => {
      checkNotLost();
      if (isOpen) {
        const undo = 'ROLLBACK TO inner_work; RELEASE inner_work';
        return attempt(work, {begin: 'SAVEPOINT inner_work', end: 'RELEASE inner_work', undo});
      }
      isOpen = true;
      try {
        return attempt(work, {begin: 'BEGIN IMMEDIATE', end: 'COMMIT', undo: 'ROLLBACK'});
      } finally {
        isOpen = false;
        isLost = false;
      }
    },
  };
}
