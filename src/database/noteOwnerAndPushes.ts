import type {SqliteDatabase} from '@/platform/sqlite';
import {CloudChanges} from './cloud/CloudChanges';
import {IntervalStatus} from './Intervals';
import {Owner, type UserId} from './Owner';

/** What version 9 called an interval whose push had no answer yet. */
const ON_THE_WAY = 3;

/** Brings a file of schema version 9 to version 10. Null stands for an owner whom nobody can name. */
export function noteOwnerAndPushes(database: SqliteDatabase, owner: UserId | null): void {
  database.execute('ALTER TABLE IntervalsV2 ADD COLUMN trainingId INTEGER NOT NULL DEFAULT 0');
  database.execute('ALTER TABLE IntervalsV2 ADD COLUMN pushedAt INTEGER');
  database.run(
    `UPDATE IntervalsV2 SET status = ?, pushedAt = (SELECT CAST(stamp AS INTEGER) FROM CloudPush)
      WHERE status = ?`,
    IntervalStatus.SYNC_PENDING,
    ON_THE_WAY,
  );
  new CloudChanges(database).noteAll();
  new Owner(database).set(owner);
}
