import type {SqliteDatabase} from '@/platform/sqlite';
import {generateId} from '@/utils/generateId';
import {DatabaseNames} from '../DBError';
import {Table} from '../Table';

/** Identifies a push. */
interface PushName {
  /** Made up by this phone. */
  phone: string;
  /** ms since 1970 as text. Later pushes have higher ones. */
  stamp: string;
}

/** The latest push that this phone has begun. Only the cloud knows whether it has arrived. */
export class CloudPush {
  static readonly schema = `
    CREATE TABLE IF NOT EXISTS CloudPush (
      phone TEXT NOT NULL PRIMARY KEY,
      stamp TEXT NOT NULL
    ) STRICT, WITHOUT ROWID`;

  private readonly rows: Table<PushName>;

  constructor(database: SqliteDatabase) {
    this.rows = new Table(database, {
      table: 'CloudPush',
      key: 'phone',
      store: DatabaseNames.userconfigs,
    });
  }

  get(): PushName | undefined {
    return this.rows.select()[0];
  }

  begin(stamp: string): PushName {
    const push = {phone: this.get()?.phone ?? generateId(), stamp};
    this.rows.createOrUpdate(['phone', 'stamp'], [push]);
    return push;
  }

  /** From the next push on, this phone counts as another one. */
  forget(): void {
    this.rows.removeAll();
  }
}
