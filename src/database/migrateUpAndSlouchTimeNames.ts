import {MovementStatus} from '@/device/sensorCodes';
import type {SqliteDatabase} from '@/platform/sqlite';
import {IntervalStatus} from './Intervals';

/** Brings a file of schema version 5 to 8 to version 9. */
export function migrateUpAndSlouchTimeNames(database: SqliteDatabase, version: number): void {
  for (const table of ['DailyResolution', 'WeeklyResolution', 'MonthlyResolution']) {
    const change = (what: string) => database.execute(`ALTER TABLE ${table} ${what}`);
    if (version < 6) {
      change('RENAME COLUMN upTime TO upTimeInSec');
      change('RENAME COLUMN slouchTime TO slouchTimeInSec');
    }
    if (version < 8) {
      change('ADD COLUMN vibrationCounter INTEGER NOT NULL DEFAULT 0');
    }
    if (version < 9) {
      change('ADD COLUMN idleTimeInSec INTEGER NOT NULL DEFAULT 0');
      change('ADD COLUMN movingTimeInSec INTEGER NOT NULL DEFAULT 0');
    }
  }
  if (version < 9) {
    database.execute(
      `ALTER TABLE IntervalsV2
        ADD COLUMN movementStatus INTEGER NOT NULL DEFAULT ${MovementStatus.UNKNOWN}`,
    );
    // Nobody noted what the cloud knew. What it may know must not be added to its totals again.
    database.run(
      'UPDATE IntervalsV2 SET status = ? WHERE status = ?',
      IntervalStatus.SYNCED,
      IntervalStatus.SYNC_PENDING,
    );
  }
}
