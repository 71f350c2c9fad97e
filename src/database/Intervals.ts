import type {MovementStatus, PostureState} from '@/device/sensorCodes';
import type {SqliteDatabase} from '@/platform/sqlite';
import {MS_IN_DAY} from '@/utils/dateUtils';
import {DatabaseNames, DBErrorType} from './DBError';
import {Table} from './Table';

export enum IntervalStatus {
  /** Not in the totals yet. */
  NOT_SYNCED,
  /** In the totals of this phone. */
  SYNC_PENDING,
  /** In the totals of the cloud, too. */
  SYNCED,
  /** Part of the latest push: whether it has arrived is not known yet. */
  ON_THE_WAY,
}

/** What the sensor measured from one moment on. */
export interface NewInterval {
  /** ms; no two intervals share it. */
  startDate: number;
  postureState: PostureState;
  /** How often the sensor vibrated. */
  vibrationCounter: number;
  movementStatus: MovementStatus;
}

export interface StoredInterval extends NewInterval {
  status: IntervalStatus;
}

/** Six hours of intervals. */
const MAX_BATCH = 2160;
const MAX_AGE = 7 * MS_IN_DAY;

const MEASURED = ['startDate', 'postureState', 'vibrationCounter', 'movementStatus'] as const;

/** The measurements themselves, until they are counted and a week old. They never leave the phone. */
export class Intervals {
  static readonly schema = `
    CREATE TABLE IF NOT EXISTS IntervalsV2 (
      startDate INTEGER NOT NULL PRIMARY KEY,
      postureState INTEGER NOT NULL,
      vibrationCounter INTEGER NOT NULL,
      movementStatus INTEGER NOT NULL,
      status INTEGER NOT NULL DEFAULT ${IntervalStatus.NOT_SYNCED}
    ) STRICT, WITHOUT ROWID;
    CREATE INDEX IF NOT EXISTS UncountedIntervals
      ON IntervalsV2 (startDate) WHERE status = ${IntervalStatus.NOT_SYNCED}`;

  private readonly intervals: Table<StoredInterval>;

  constructor(database: SqliteDatabase) {
    this.intervals = new Table(database, {
      table: 'IntervalsV2',
      key: 'startDate',
      store: DatabaseNames.intervals,
    });
  }

  /** False when one with its start is there already. */
  saveInterval(interval: NewInterval): boolean {
    if (this.intervals.find(interval.startDate)) {
      return false;
    }
    this.intervals.create(MEASURED, [interval]);
    return true;
  }

  /** Skips those whose start is there already: a download that broke off brings them again. */
  saveInterval2(intervals: readonly NewInterval[]): void {
    this.intervals.createMissing(MEASURED, intervals);
  }

  /** All or, when the start of one is there already, none. */
  saveIntervals(intervals: readonly (NewInterval & {status?: IntervalStatus})[]): void {
    this.intervals.create(
      [...MEASURED, 'status'],
      intervals.map(interval => ({status: IntervalStatus.NOT_SYNCED, ...interval})),
    );
  }

  markIntervalsAsSynced(intervals: readonly Pick<StoredInterval, 'startDate'>[]): void {
    const starts = intervals.map(({startDate}) => startDate);
    this.intervals.update(starts, 'status', IntervalStatus.SYNC_PENDING);
  }

  /** Those that this phone has counted and the cloud doesn't know yet, as far as the phone knows. */
  getUnpushedIntervals(): StoredInterval[] {
    const {SYNC_PENDING, ON_THE_WAY} = IntervalStatus;
    return this.intervals.select('WHERE status IN (?, ?)', SYNC_PENDING, ON_THE_WAY);
  }

  /** All that is counted goes to the cloud now. */
  beginPush(): void {
    const {SYNC_PENDING, ON_THE_WAY} = IntervalStatus;
    this.intervals.replaceValue('status', SYNC_PENDING, ON_THE_WAY);
  }

  endPush(hasArrived: boolean): void {
    const {SYNC_PENDING, ON_THE_WAY, SYNCED} = IntervalStatus;
    this.intervals.replaceValue('status', ON_THE_WAY, hasArrived ? SYNCED : SYNC_PENDING);
  }

  /** Oldest first, as all lists of intervals. */
  getIntervals(): StoredInterval[] {
    return this.intervals.select('ORDER BY startDate');
  }

  /** The oldest of those that are in no total yet, as many as can be counted at once. */
  getUnsyncedIntervals(): StoredInterval[] {
    return this.intervals.select(
      `WHERE status = ${IntervalStatus.NOT_SYNCED} ORDER BY startDate LIMIT ${MAX_BATCH}`,
    );
  }

  /** The start nearest to a moment, if one lies less than so many ms from it. */
  findStart(moment: number, distance: number): number | undefined {
    const [nearest] = this.intervals.select(
      'WHERE startDate > ? AND startDate < ? ORDER BY abs(startDate - ?) LIMIT 1',
      moment - distance,
      moment + distance,
      moment,
    );
    return nearest?.startDate;
  }

  deleteOldIntervals(): void {
    const oldest = Date.now() - MAX_AGE;
    this.intervals.removeWhere('startDate < ?', [oldest], DBErrorType.DatabaseCleanFailed);
  }

  /** From the first moment on, and before the second. */
  deleteBetween(start: Date, end: Date): void {
    const range = [start.getTime(), end.getTime()];
    this.intervals.removeWhere('startDate >= ? AND startDate < ?', range);
  }

  deleteAllIntervals(): void {
    this.intervals.removeAll();
  }
}
