import type {SqliteDatabase} from '@/platform/sqlite';

/** Writes what can be written, in one transaction; true when nothing failed. */
export const writeEach = (database: SqliteDatabase, writes: readonly (() => void)[]): boolean =>
  database.transaction(() => {
    const failures = writes.filter(write => {
      try {
        write();
        return false;
      } catch {
        return true;
      }
    });
    return failures.length === 0;
  });
