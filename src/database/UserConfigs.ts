import type {SqliteDatabase} from '@/platform/sqlite';
import {DatabaseNames} from './DBError';
import {Table} from './Table';

/** The goal that the user trains for, with the day's progress. Older records lack some fields. */
export interface PostureGoalTraining {
  goalInMin: number;
  upTimeInSec: number;
  slouchTimeInSec: number;
  /** How long the slouch alerts were on. */
  vibEnableInSec: number;
  /** The date that the goal was set for, as "2024-05-03". */
  timeStampGoal: string;
  /** The last date with posture data. */
  timeStampUptime: string | null;
  firstDailyGoalAchieved: boolean;
}

export interface UserConfigsRecord {
  _id: '1';
  PostureGoalTraining?: Partial<PostureGoalTraining>;
  /** ms since 1970 as text: when the phone and its copy in the cloud were last made equal. */
  LastSyncedAt?: string;
  /** ms since 1970 as text. The app only carries it between phone and cloud. */
  LastPurgedAt?: string;
}

interface Row {
  _id: string;
  /** JSON text. */
  PostureGoalTraining: string | null;
  LastSyncedAt: string | null;
  LastPurgedAt: string | null;
}

const FIELDS = ['PostureGoalTraining', 'LastSyncedAt', 'LastPurgedAt'] as const;

/** The one record of what belongs to the user rather than to a day. */
export class UserConfigsOld {
  static readonly schema = `
    CREATE TABLE IF NOT EXISTS UserConfigs (
      _id TEXT NOT NULL PRIMARY KEY,
      PostureGoalTraining TEXT,
      LastSyncedAt TEXT,
      LastPurgedAt TEXT
    ) STRICT, WITHOUT ROWID`;

  private readonly id = '1' as const;
  private readonly rows: Table<Row>;

  constructor(database: SqliteDatabase) {
    this.rows = new Table(database, {
      table: 'UserConfigs',
      key: '_id',
      store: DatabaseNames.userconfigs,
    });
  }

  /** Without the fields that were never set. */
  get(): UserConfigsRecord | undefined {
    const row = this.rows.find(this.id);
    return (
      row && {
        _id: this.id,
        ...(row.PostureGoalTraining && {PostureGoalTraining: JSON.parse(row.PostureGoalTraining)}),
        ...(row.LastSyncedAt && {LastSyncedAt: row.LastSyncedAt}),
        ...(row.LastPurgedAt && {LastPurgedAt: row.LastPurgedAt}),
      }
    );
  }

  save(goalTraining: Partial<PostureGoalTraining>): boolean {
    return this.write({PostureGoalTraining: goalTraining});
  }

  setLastSync(stamp: string): boolean {
    return this.write({LastSyncedAt: stamp});
  }

  /** Takes over the fields that the cloud has. */
  fetchRemote(record: Omit<UserConfigsRecord, '_id'>): void {
    this.write(record);
  }

  private write(fields: Omit<UserConfigsRecord, '_id'>): boolean {
    const row: Row = {
      _id: this.id,
      PostureGoalTraining: fields.PostureGoalTraining
        ? JSON.stringify(fields.PostureGoalTraining)
        : null,
      LastSyncedAt: fields.LastSyncedAt ?? null,
      LastPurgedAt: fields.LastPurgedAt ?? null,
    };
    this.rows.createOrUpdate(['_id', ...FIELDS.filter(name => row[name] !== null)], [row]);
    return true;
  }
}
