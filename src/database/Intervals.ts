import type {MovementStatus, PostureState} from '@/device/sensorCodes';
import type {SqliteDatabase} from '@/platform/sqlite';
import {MS_IN_DAY} from '@/utils/dateUtils';
import {DatabaseNames, DBErrorType} from './DBError';
import {Table} from './Table';

export enum IntervalStatus {
  /** Not in the totals yet. */
  NOT_SYNCED,
  /** In the totals of this phone; those of the cloud have yet to follow. */
  SYNC_PENDING,
  /** In the totals of the cloud, too, or in none. */
  SYNCED,
  /** Found on this phone, and only the cloud can tell whether it is this person's. */
  UNCLAIMED,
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
  /**
   * Tells what was measured in one go: the sensor's clock at the beginning of a stored session, or for live
   * intervals the connection.
   */
  trainingId: number;
  /** The stamp of the first push that it was part of. Each later one holds it, too. */
  pushedAt: number | null;
  /**
   * Minutes by which the phone's clock was behind UTC. With them the interval stays part of its day when the user
   * travels. Earlier versions of the app did not store them.
   */
  minutesBehindUtc: number | null;
}

/** Of intervals that earlier versions of the app have stored. */
const UNKNOWN_TRAINING = 0;

/** Six hours of intervals. */
const MAX_BATCH = 2160;
const MAX_AGE = 7 * MS_IN_DAY;

const MEASURED = ['startDate', 'postureState', 'vibrationCounter', 'movementStatus'] as const;

/**
 * The measurements themselves, until they are a week old and in the totals of the cloud. They never leave
 * the phone.
 */
export class Intervals {
  static readonly schema = `
    CREATE TABLE IF NOT EXISTS IntervalsV2 (
      startDate INTEGER NOT NULL PRIMARY KEY,
      postureState INTEGER NOT NULL,
      vibrationCounter INTEGER NOT NULL,
      movementStatus INTEGER NOT NULL,
      status INTEGER NOT NULL DEFAULT ${IntervalStatus.NOT_SYNCED},
      trainingId INTEGER NOT NULL DEFAULT ${UNKNOWN_TRAINING},
      pushedAt INTEGER,
      minutesBehindUtc INTEGER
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

  // Public; the app itself doesn't use it.
  /** False when one with its start is there already. */
  saveInterval(interval: NewInterval): boolean {
    if (this.intervals.find(interval.startDate)) {
      return false;
    }
    this.intervals.create(MEASURED, [interval]);
    return true;
  }

  /** Skips those whose start is there already: a download that broke off brings them again. */
  saveInterval2(intervals: readonly (NewInterval & {trainingId?: number})[]): void {
    this.intervals.createMissing(
      [...MEASURED, 'trainingId', 'minutesBehindUtc'],
      intervals.map(interval => ({
        trainingId: UNKNOWN_TRAINING,
        minutesBehindUtc: new Date(interval.startDate).getTimezoneOffset(),
        ...interval,
      })),
    );
  }

  /** All or, when the start of one is there already, none. */
  saveIntervals(intervals: readonly (NewInterval & {status?: IntervalStatus})[]): void {
    this.intervals.create(
      [...MEASURED, 'status'],
      intervals.map(interval => ({status: IntervalStatus.NOT_SYNCED, ...interval})),
    );
  }

  markIntervalsAsSynced(
    intervals: readonly Pick<StoredInterval, 'startDate'>[],
    status = IntervalStatus.SYNC_PENDING,
  ): void {
    const starts = intervals.map(({startDate}) => startDate);
    this.intervals.update(starts, 'status', status);
  }

  getCountedIntervals(): StoredInterval[] {
    const {SYNC_PENDING, SYNCED} = IntervalStatus;
    return this.intervals.select(`WHERE status IN (${SYNC_PENDING}, ${SYNCED}) ORDER BY startDate`);
  }

  /** Those that this phone has counted and the cloud doesn't know yet, as far as the phone knows. */
  getUnpushedIntervals(): StoredInterval[] {
    return this.intervals.select(
      `WHERE status = ${IntervalStatus.SYNC_PENDING} ORDER BY startDate`,
    );
  }

  /** All that is counted goes to the cloud now. */
  beginPush(stamp: number): void {
    const {SYNC_PENDING} = IntervalStatus;
    this.intervals.updateWhere('pushedAt', stamp, `status = ${SYNC_PENDING} AND pushedAt IS NULL`);
  }

  /** The cloud has taken the push with this stamp. */
  endPush(stamp: number): void {
    const {SYNC_PENDING, SYNCED} = IntervalStatus;
    this.intervals.updateWhere(
      'status',
      SYNCED,
      `status = ${SYNC_PENDING} AND pushedAt <= ?`,
      stamp,
    );
  }

  /**
   * Keeps only what the cloud may lack, and counts none of it. Whatever has not been part of a push yet
   * belongs to the next one, with this stamp.
   */
  disclaim(nextPush: number): void {
    this.intervals.removeWhere(`status = ${IntervalStatus.SYNCED}`, []);
    this.intervals.updateWhere('pushedAt', nextPush, 'pushedAt IS NULL');
    this.intervals.updateWhere('status', IntervalStatus.UNCLAIMED, 'true');
  }

  getUnclaimed(): StoredInterval[] {
    return this.intervals.select(`WHERE status = ${IntervalStatus.UNCLAIMED} ORDER BY startDate`);
  }

  /** Makes the unclaimed ones this person's. Whoever calls it adds them to the totals of this phone. */
  claim(): void {
    const {SYNC_PENDING, UNCLAIMED} = IntervalStatus;
    this.intervals.updateWhere('pushedAt', null, `status = ${UNCLAIMED}`);
    this.intervals.updateWhere('status', SYNC_PENDING, `status = ${UNCLAIMED}`);
  }

  /** Only those that were part of a push with this stamp or an earlier one; without a stamp, all. */
  deleteUnclaimed(stamp = Number.MAX_SAFE_INTEGER): void {
    this.intervals.removeWhere(`status = ${IntervalStatus.UNCLAIMED} AND pushedAt <= ?`, [stamp]);
  }

  /** Whether the cloud lacks any, as far as the phone knows. */
  areAnyUnpushed(): boolean {
    return this.intervals.select(`WHERE status <> ${IntervalStatus.SYNCED} LIMIT 1`).length > 0;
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

  /** When a training began, if it is stored and began less than so many ms from the moment. */
  findStart(
    moment: number,
    distance: number,
    trainingId: number = UNKNOWN_TRAINING,
  ): number | undefined {
    const [first] = this.intervals.select(
      'WHERE startDate > ? AND startDate < ? AND trainingId = ? ORDER BY startDate LIMIT 1',
      moment - distance,
      moment + distance,
      trainingId,
    );
    return first?.startDate;
  }

  /** The next moment from which so many intervals take no other's place. A clock that was set back needs it. */
  findRoom(moment: number, {count, length}: {count: number; length: number}): number {
    const isTaken = (start: number) =>
      this.intervals.select(
        'WHERE startDate BETWEEN ? AND ? AND (startDate - ?) % ? = 0 AND trainingId <> ? LIMIT 1',
        start,
        start + count * length,
        start,
        length,
        UNKNOWN_TRAINING,
      ).length > 0;
    let start = moment;
    while (isTaken(start)) {
      start += 1;
    }
    return start;
  }

  /** What waits for the cloud stays: without it, the cloud's totals would take the place of the phone's. */
  deleteOldIntervals(): void {
    const oldest = Date.now() - MAX_AGE;
    this.intervals.removeWhere(
      `startDate < ? AND status = ${IntervalStatus.SYNCED}`,
      [oldest],
      DBErrorType.DatabaseCleanFailed,
    );
  }

  /** From the first moment on, and before the second. */
  deleteBetween(start: Date, end: Date): void {
    const range = [start.getTime(), end.getTime()];
    this.intervals.removeWhere('startDate >= ? AND startDate < ?', range);
  }

  // Public; the app itself doesn't use it.
  deleteAllIntervals(): void {
    this.intervals.removeAll();
  }
}
