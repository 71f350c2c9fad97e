import {MS_IN_SEC} from '@/constants/appConstants';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {LogEventProps} from '@/constants/logEventProps';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {
  byteArrayToInterval,
  byteArrayToSessionHeader,
  convertDataIntervalToSec,
  getCleanTimestamp,
  getDirtyTimestamp,
  type IntervalBits,
  isEndOfData,
  isNewSessionHeader,
  parseIntervalsInSession,
  SESSION_HEADER_LENGTH,
  type SensorInterval,
  type SessionHeader,
  type SyncAnchor,
} from '@/device/intervals';
import {ConnectionMode, MovementStatus} from '@/device/sensorCodes';
import type {NewClock, OfflineDataSetup, OfflineDataSource} from '@/device/TavoDeviceData';
import {Analytics} from '@/services/analytics/Analytics';
import {Logger} from '@/services/logger/Logger';
import {sleep} from '@/utils/sleep';
import {unawaited} from '@/utils/unawaited';

/** What the sensor stored in one go. */
export interface OfflineSession {
  sessionHeader: SessionHeader;
  intervals: IntervalBits[];
  /** Tells how the sensor's clock has gone, but no posture. */
  isExercise: boolean;
}

/** Tells a session that comes again: its beginning on the sensor's clock and, in ms, on the phone's. */
export type StoredSession = Pick<SensorInterval, 'trainingId' | 'startDate'>;

/** Where a download puts what it brings, and what it asks. */
export interface IntervalStorage {
  /** False when they could not be stored. */
  saveIntervals(intervals: readonly SensorInterval[]): Promise<boolean>;
  /** When a stored session began, if that is less than so many ms from the moment. */
  findStart(moment: number, distance: number, trainingId?: number): number | undefined;
  /** The next moment from which so many intervals, each so many ms long, take no other's place. */
  findRoom(moment: number, run: {count: number; length: number}): number;
  /** Whether to take a download for whole that lacks so many bytes; always if none. */
  acceptsShortfall(missing: number, received: readonly number[]): Promise<boolean>;
  /** What the sensor was to forget after the download before; none if it has. */
  getSessionsToForget(): Promise<readonly StoredSession[]>;
  setSessionsToForget(sessions: readonly StoredSession[]): Promise<void>;
}

/** Bytes. */
export const PACKET_LENGTH = 20;

/** How far the sensor's clock and the phone's may drift apart between two syncs, in ms. */
const LARGEST_DRIFT = 600_000;

/** How far two datings of one session may lie apart, in ms: sensors can take ten seconds to tell their clock. */
const LARGEST_DEVIATION = 30_000;

const DIRTY_CLOCK = 'Dirty session with dirty current time - stop reading offline';
const DIRTY_AFTER_DIRTY = 'Dirty session after dirty session';
const FUTURE_SESSION = 'Clean session after the current time';

const isDirty = ([first]: readonly OfflineSession[]): boolean =>
  first?.sessionHeader.isClean === false;

const countIntervals = (sessions: readonly OfflineSession[]): number =>
  sessions.reduce((sum, {intervals}) => sum + intervals.length, 0);

/**
 * One download of what a sensor stored while it was away. The bytes are a row of sessions, each a
 * header and one byte for each interval, which run on from packet to packet until a byte ends them.
 *
 * A header says when its session began on the sensor's clock. That clock is clean while it has run on
 * since a phone has read it: clean sessions are dated from that reading. Each time the sensor is switched
 * on, the clock begins anew and is dirty: the latest dirty session, and what follows it, is dated back from
 * the next reading before the clock began anew again. Nobody knows the date of anything else.
 *
 * Nothing is stored before all has arrived: behind a packet that got lost, bytes stand at wrong places
 * and intervals would count for another time.
 */
export class OfflineDownload {
  private currentAmount = 0;
  /** Announced bytes that have not been read yet. */
  private missingAmount: number;
  private sessionCounter = 0;
  private intervalCounter = 0;
  private sessionInProgress: OfflineSession | undefined;
  /** Since the clock last began anew. Only the first one can be dirty. */
  private sessionsOfClock: OfflineSession[] = [];
  /** The latest one of the sensor's clock before those sessions. */
  private lastReading: SyncAnchor;
  /** The first bytes of a header whose others come with the next packet. */
  private heldHeader = new Uint8Array();
  /** The rest can't be dated. It is read all the same: its end tells whether a packet got lost before. */
  private isRestLost = false;
  private isOver = false;
  private hasFailed = false;
  private readonly datedSessions: SensorInterval[][] = [];
  private readonly exercises: StoredSession[] = [];
  private readonly received: number[] = [];
  private storing: Promise<boolean> | undefined;

  constructor(
    readonly source: OfflineDataSource,
    private setup: OfflineDataSetup,
    private readonly storage: IntervalStorage,
  ) {
    this.missingAmount = setup.expectedAmount;
    this.lastReading = setup.currentTime.lastSynced;
  }

  /** An `IntervalFrequency`. */
  setIntervalDuration(duration: number): void {
    this.setup = {...this.setup, duration};
  }

  /** Takes one packet after the other. What comes after the end counts for nothing. */
  async processOfflineData(packet: Uint8Array): Promise<void> {
    if (this.isOver) {
      return;
    }
    try {
      await this.take(packet);
    } catch (error) {
      this.hasFailed = true;
      throw error;
    }
  }

  /**
   * Takes no more packets, so that the sensor keeps what it has stored. If all has arrived, it is on the
   * phone afterwards.
   */
  async end(): Promise<void> {
    if (!this.isOver) {
      this.isOver = true;
      unawaited('Ending the download', this.source.finishOfflineDataProcess(false));
    }
    await Promise.allSettled([this.storing]);
  }

  private async take(packet: Uint8Array): Promise<void> {
    this.received.push(...packet);
    const bytes = new Uint8Array([...this.heldHeader, ...packet]);
    this.heldHeader = new Uint8Array();
    this.currentAmount += PACKET_LENGTH;
    const isAtEnd = this.walk(bytes);
    if (isAtEnd || this.currentAmount >= this.setup.expectedAmount) {
      this.isOver = true;
      await this.finishProcessing();
    }
  }

  /** True when it came upon the end of all data. */
  private walk(bytes: Uint8Array): boolean {
    let position = 0;
    for (;;) {
      const byte = bytes[position];
      if (byte === undefined) {
        return false;
      }
      if (isEndOfData(byte)) {
        return true;
      }
      if (isNewSessionHeader(this.setup.duration, byte)) {
        this.processSession();
        position = this.processHeader(bytes, position);
      } else if (this.sessionInProgress) {
        this.sessionInProgress.intervals.push(byteArrayToInterval(bytes.subarray(position)));
        position += 1;
        this.missingAmount -= 1;
      } else {
        report(
          LogSeverity.WARN,
          `${LogEventProps.OFFLINE_DUMP_CORRUPTED_DATA}: raw ${bytes.join(',')}`,
        );
        return false;
      }
    }
  }

  /** Returns where the intervals begin. */
  private processHeader(bytes: Uint8Array, position: number): number {
    const end = position + SESSION_HEADER_LENGTH;
    if (end > bytes.length) {
      this.heldHeader = bytes.slice(position);
      return bytes.length;
    }
    const sessionHeader = byteArrayToSessionHeader(bytes.subarray(position, end));
    const isExercise = this.setup.modes?.[this.sessionCounter] === ConnectionMode.MSK;
    this.sessionInProgress = {sessionHeader, intervals: [], isExercise};
    this.missingAmount -= SESSION_HEADER_LENGTH;
    return end;
  }

  /** Closes the session that is being read, if there is one. */
  private processSession(): void {
    const session = this.sessionInProgress;
    this.sessionInProgress = undefined;
    if (!session || this.isRestLost) {
      return;
    }
    const {isClean, timestamp} = session.sessionHeader;
    if (!isClean || this.readingsHere.length > 0 || this.isAheadOf(timestamp)) {
      this.processEarlierClock();
    }
    if (isClean || this.isClockReadLater) {
      this.sessionsOfClock.push(session);
    } else {
      const {expectedAmount, expectedSessions} = this.setup;
      const announced = expectedAmount - expectedSessions * SESSION_HEADER_LENGTH;
      reportLoss(
        DIRTY_CLOCK,
        expectedSessions - this.sessionCounter,
        announced - this.intervalCounter,
      );
      this.isRestLost = true;
    }
    this.sessionCounter += 1;
    this.intervalCounter += session.intervals.length;
  }

  /** Of clocks that had begun anew, made when the sensor had stored just the sessions so far. */
  private get readingsHere(): readonly NewClock[] {
    const {newClocks = []} = this.setup;
    return newClocks.filter(({sessionsBefore}) => sessionsBefore === this.sessionCounter);
  }

  /** A phone has read the clock after the session that is being closed. */
  private get isClockReadLater(): boolean {
    const {counterClean, newClocks = []} = this.setup;
    return (
      counterClean || newClocks.some(({sessionsBefore}) => sessionsBefore > this.sessionCounter)
    );
  }

  /** Whether the latest session reaches beyond this time of the clock, which has begun anew since then. */
  private isAheadOf(seconds: number): boolean {
    const latest = this.sessionsOfClock.at(-1);
    if (!latest) {
      return false;
    }
    const length = latest.intervals.length * this.intervalLength;
    // Its intervals may be a little shorter than they say.
    const excess = Math.min(length / 10, LARGEST_DRIFT / MS_IN_SEC);
    return latest.sessionHeader.timestamp + length - excess > seconds;
  }

  /** The clock has begun anew since these sessions. */
  private processEarlierClock(): void {
    const sessions = this.sessionsOfClock;
    const {readingsHere} = this;
    const [nextReading] = readingsHere;
    const isNextOfSameClock = nextReading && !this.isAheadOf(nextReading.deviceCounter);
    if (!isDirty(sessions)) {
      this.dateFrom(this.lastReading, sessions);
    } else if (isNextOfSameClock) {
      this.dateFrom(nextReading, sessions);
    } else {
      reportLoss(DIRTY_AFTER_DIRTY, sessions.length, countIntervals(sessions));
    }
    this.sessionsOfClock = [];
    this.lastReading = readingsHere.at(-1) ?? this.lastReading;
  }

  private dateFrom(reading: SyncAnchor, sessions: readonly OfflineSession[]): void {
    for (const session of sessions) {
      const start = getCleanTimestamp(session.sessionHeader.timestamp, reading);
      if (start > this.setup.currentTime.currentSync.appDate) {
        reportLoss(FUTURE_SESSION, 1, session.intervals.length);
      } else {
        reportClean(session, this.keep(session, start));
      }
    }
  }

  /** At the end of the data. */
  private processPresentClock(): void {
    const {counterClean, currentTime} = this.setup;
    const {deviceCounter} = currentTime.currentSync;
    if (!counterClean || this.readingsHere.length > 0 || this.isAheadOf(deviceCounter)) {
      this.processEarlierClock();
    }
    const sessions = this.sessionsOfClock;
    if (isDirty(sessions)) {
      report(
        LogSeverity.INFO,
        `${LogEventProps.OFFLINE_DIRTY_SESSION}: Processing last valid dirty session, ${describeAmounts(sessions.length, countIntervals(sessions))}`,
      );
      for (const session of sessions) {
        this.keepDatedBack(session);
      }
    } else {
      for (const session of sessions) {
        this.processClean(session);
      }
    }
  }

  private processClean(session: OfflineSession): void {
    const {currentSync} = this.setup.currentTime;
    const start = getCleanTimestamp(session.sessionHeader.timestamp, this.lastReading);
    const startFromNow = getDirtyTimestamp(session.sessionHeader.timestamp, currentSync);
    // Else that was a sync of another sensor, or somebody has signed out or set the phone's clock since.
    const isSyncValid =
      Math.abs(start - startFromNow) <= LARGEST_DRIFT && start <= currentSync.appDate;
    reportClean(session, isSyncValid ? this.keep(session, start) : this.keepDatedBack(session));
  }

  private keepDatedBack(session: OfflineSession): number {
    const {currentSync} = this.setup.currentTime;
    const start = getDirtyTimestamp(session.sessionHeader.timestamp, currentSync);
    // Earlier versions of the app did not store which session an interval belongs to.
    const halfAnInterval = (this.intervalLength * MS_IN_SEC) / 2;
    return this.keep(session, this.storage.findStart(start, halfAnInterval) ?? start);
  }

  /**
   * Returns the start, in ms. Two connections rarely date a session alike, so one that comes again has to
   * find the moments under which it is stored. One that is new must not lose its own to another.
   */
  private keep(session: OfflineSession, moment: number): number {
    const {timestamp} = session.sessionHeader;
    if (session.isExercise) {
      this.exercises.push({trainingId: timestamp, startDate: moment});
      return moment;
    }
    const run = {count: session.intervals.length, length: this.intervalLength * MS_IN_SEC};
    const start =
      this.storage.findStart(moment, LARGEST_DEVIATION, timestamp) ??
      this.storage.findRoom(moment, run);
    const intervals = parseIntervalsInSession(session, this.intervalLength, start, true);
    logDecodedSession(intervals, this.intervalLength, start);
    this.datedSessions.push(intervals);
    return start;
  }

  private async finishProcessing(): Promise<void> {
    let isStored = false;
    try {
      this.processSession();
      this.processPresentClock();
      this.storing = this.store();
      isStored = await this.storing;
    } finally {
      // Also after a failure: a firmware update waits for the end of the download.
      await this.source.finishOfflineDataProcess(isStored);
    }
    if (isStored) {
      await this.storage.setSessionsToForget([]);
    }
  }

  /** False when something is missing on the phone. */
  private async store(): Promise<boolean> {
    const {missingAmount} = this;
    if (this.hasFailed) {
      return false;
    }
    if (!(await this.storage.acceptsShortfall(Math.max(missingAmount, 0), this.received))) {
      const text = `${LogEventProps.OFFLINE_DUMP_CORRUPTED_DATA}: ${missingAmount} bytes missing`;
      report(LogSeverity.WARN, text);
      return false;
    }
    const known = await this.storage.getSessionsToForget();
    for (const intervals of this.datedSessions) {
      // A frame of the screen may come between reading and storing three days.
      await sleep(0);
      if (!isAmong(known, intervals) && !(await this.storage.saveIntervals(intervals))) {
        return false;
      }
    }
    await this.storage.setSessionsToForget([
      ...this.exercises,
      ...this.datedSessions.flatMap(([first]) => first ?? []),
    ]);
    return true;
  }

  /** Seconds. */
  private get intervalLength(): number {
    return convertDataIntervalToSec(this.setup.duration);
  }
}

const isAmong = (sessions: readonly StoredSession[], [first]: readonly SensorInterval[]): boolean =>
  sessions.some(
    ({trainingId, startDate}) =>
      trainingId === first?.trainingId && Math.abs(startDate - first.startDate) < LARGEST_DRIFT,
  );

const report = (severity: LogSeverity, text: string): void =>
  Logger.log(severity, LogTag.TAVO_DEVICE, QAEvents.OFFLINE_DATA_REPORT, text);

const describeAmounts = (sessions: number, intervals: number): string =>
  `${LogEventProps.OFFLINE_DIRTY_SESSION}: ${sessions}, ${LogEventProps.INTERVAL_AMOUNT}: ${intervals}`;

const reportClean = ({sessionHeader, intervals}: OfflineSession, start: number): void =>
  report(
    LogSeverity.INFO,
    `${LogEventProps.OFFLINE_CLEAN_SESSION}: ${JSON.stringify({...sessionHeader, timestamp: start})}, ${LogEventProps.INTERVAL_AMOUNT}: ${intervals.length}`,
  );

/** For sessions that nobody can date. */
function reportLoss(reason: string, sessions: number, intervals: number): void {
  report(
    LogSeverity.INFO,
    `${LogEventProps.OFFLINE_DUMP_DIRTY_INTERVALS}: Reason: ${reason}, ${describeAmounts(sessions, intervals)}`,
  );
  void Analytics.sendEvent(AnalyticEvents.offline_dump_dirty_intervals, {reason, intervals});
}

function logDecodedSession(
  intervals: readonly SensorInterval[],
  seconds: number,
  start: number,
): void {
  const describe = (label: string, status: MovementStatus) => {
    const count = intervals.filter(({movementStatus}) => movementStatus === status).length;
    return `${label}=${count}(${count * seconds}s)`;
  };
  Logger.log(
    LogSeverity.INFO,
    LogTag.TAVO_DEVICE,
    QAEvents.OFFLINE_INTERVAL,
    [
      `BAA4 offline session decoded — total=${intervals.length} intervals (${intervals.length * seconds}s)`,
      describe('SITTING', MovementStatus.IDLE),
      describe('ACTIVE', MovementStatus.MOVING),
      describe('UNKNOWN', MovementStatus.UNKNOWN),
      `sessionTimestamp=${new Date(start).toISOString()}`,
    ].join(' '),
  );
}
