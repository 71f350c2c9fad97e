import {LogEventProps} from '@/constants/logEventProps';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {LAST_DOWNLOAD_SHORTFALL, SESSIONS_TO_FORGET} from '@/constants/storageKeys';
import {Database} from '@/database/Database';
import {IntervalStatus} from '@/database/Intervals';
import {
  createDateRanges,
  type DateRangeInformation,
  findDateRange,
} from '@/database/resolutions/dateRanges';
import {getLocalStart, sumUpIntervals} from '@/database/resolutions/sumUpIntervals';
import {type IntervalBits, parseOnlineInterval, type SensorInterval} from '@/device/intervals';
import {MOVEMENT_LABELS, PostureState} from '@/device/sensorCodes';
import type {FreestyleSettings} from '@/device/sensorSettings';
import type {OfflineDataSetup, OfflineDataSource} from '@/device/TavoDeviceData';
import {ChangeLog} from '@/services/logger/ChangeLog';
import {Logger} from '@/services/logger/Logger';
import {session} from '@/services/session';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {MS_IN_DAY} from '@/utils/dateUtils';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {getMD5Hash} from '@/utils/md5';
import {sleep} from '@/utils/sleep';
import {Turns} from '@/utils/Turns';
import {unawaited} from '@/utils/unawaited';
import {createDummyIntervals} from './createDummyIntervals';
import {OfflineDownload, PACKET_LENGTH, type StoredSession} from './OfflineDownload';

/** Between two counting passes, so that the screens stay quick while a long download is counted. */
const PASS_PAUSE = 1500;

/** What comes after the last byte of a download. */
const FILLER = 255;

/** A download that lacked bytes. */
interface Shortfall {
  missing: number;
  /** How many bytes came, and their digest. */
  length: number;
  digest: string;
  /** How often it has come like this. */
  times: number;
}

/**
 * After how many times a shortfall is the sensor's own. Hours in one posture look the same whichever packet of
 * them got lost, so a gap as long as packets takes more to be believed.
 */
const TIMES_TO_BELIEVE = {odd: 2, 'like lost packets': 5};

/** Intervals; more would hold the screen for longer than a frame. */
const SAVED_AT_ONCE = 2000;

/**
 * Stores what sensors measure as it comes, live or from their memory, and adds it to the totals
 * afterwards, some hours of measurements at a time.
 */
export class IntervalsManager {
  /** A counting pass is under way or to come. */
  isProcessing = false;
  dateRanges = createDateRanges();
  private passTimer: ReturnType<typeof setTimeout> | undefined;
  private download: OfflineDownload | undefined;
  /** Live measurements that wait for room on the phone. The sensor doesn't keep them. */
  private unsaved: SensorInterval[] = [];
  /** Where the latest live measurements stand that met others: in ms, one in each. */
  private takenRoom = {first: 0, last: 0};
  private readonly packets = new Turns();
  private readonly liveLog = new ChangeLog();
  /**
   * Somebody is logging out, which takes ten seconds at most. What comes now could miss the cloud, and their whole
   * database would wait on the phone for it.
   */
  private isClosing = false;

  /** `updateUpAndSlouchTime` is told when totals have changed. */
  constructor(private readonly updateUpAndSlouchTime: () => void) {}

  /** Counts what an earlier run of the app has left. Returns what ends all counting. */
  start(): () => void {
    unawaited('Counting earlier measurements', this.countEarlier());
    const stopFollowingSession = session.onEnd(() => {
      this.unsaved = [];
      this.isClosing = false;
    });
    return () => {
      stopFollowingSession();
      clearTimeout(this.passTimer);
      this.isProcessing = false;
    };
  }

  /** Renews the days that measurements may belong to; ten days on they are all over. */
  readonly generateTimeStamps = (): void => {
    this.dateRanges = createDateRanges();
  };

  getDateRangeInformation(moment: number): DateRangeInformation | undefined {
    return findDateRange(this.dateRanges, moment);
  }

  handleIncomingOnlineInterval(
    bits: IntervalBits,
    freestyle: FreestyleSettings | undefined,
    seconds: number,
    calibrationPitch: number | undefined,
    connectionId: number,
    reportsMovement = false,
  ): void {
    const interval = parseOnlineInterval(
      bits,
      freestyle,
      seconds,
      calibrationPitch,
      connectionId,
      reportsMovement,
    );
    const {movementStatus, postureState, duration, startDate} = interval;
    this.liveLog.log(
      `${movementStatus} ${postureState}`,
      LogSeverity.INFO,
      LogTag.TAVO_DEVICE,
      QAEvents.ONLINE_INTERVAL,
      [
        `Online interval parsed — movementStatus=${MOVEMENT_LABELS[movementStatus]}(${movementStatus})`,
        `postureState=${postureState === PostureState.Straight ? 'UPRIGHT' : 'SLOUCH'}`,
        `duration=${duration}s`,
        `startDate=${new Date(startDate).toISOString()}`,
      ].join(' '),
    );
    void this.saveLive(interval);
  }

  /** Tries again with each measurement that follows, until all are stored. */
  private async saveLive(interval: SensorInterval): Promise<void> {
    if (this.isClosing) {
      return;
    }
    const isSessionOpen = session.track();
    const startDate = this.findLiveRoom(interval.startDate);
    const intervals = [...this.unsaved, {...interval, startDate}];
    this.unsaved = [];
    if (!(await this.saveIntervals(intervals)) && isSessionOpen()) {
      this.unsaved = [...intervals, ...this.unsaved];
    }
  }

  /** Live measurements never come twice: one that meets another stands beside it. */
  private findLiveRoom(startDate: number): number {
    const {first, last} = this.takenRoom;
    // Thousands can come at once, when the phone had held them back or its clock was set forward.
    const isTaken = startDate >= first && startDate <= last;
    try {
      const room = getStore().findRoom(isTaken ? last + 1 : startDate, {count: 0, length: 1});
      this.takenRoom = {first: isTaken ? first : startDate, last: room};
      return room;
    } catch {
      // It will not be stored now.
      return startDate;
    }
  }

  /**
   * Skips what is stored already. Resolves with false when not all of the others could be stored:
   * the sensor may not forget them then.
   */
  async saveIntervals(intervals: readonly SensorInterval[]): Promise<boolean> {
    const isSessionOpen = session.track();
    const tomorrow = Date.now() + MS_IN_DAY;
    const kept = intervals.filter(({startDate}) => startDate < tomorrow);
    try {
      for (let start = 0; start < kept.length; start += SAVED_AT_ONCE) {
        if (start > 0) {
          await sleep(0);
        }
        if (!isSessionOpen()) {
          return false;
        }
        getStore().saveInterval2(kept.slice(start, start + SAVED_AT_ONCE));
        this.countLater();
      }
      return true;
    } catch (error) {
      logFailure('Err in adding online interval', error);
      return false;
    }
  }

  /** One counting pass, and the next one later if there was something to count. */
  procesingData(): void {
    try {
      this.isProcessing = this.countBatch();
    } catch (error) {
      this.isProcessing = false;
      logFailure('Err in processing interval', error);
    }
    if (this.isProcessing) {
      this.passTimer = setTimeout(() => this.procesingData(), PASS_PAUSE);
      this.updateUpAndSlouchTime();
    }
  }

  /** Counts without the usual pauses. Resolves when nothing is left to count, rejects when it fails. */
  async countAll(): Promise<void> {
    while (this.countBatch()) {
      this.updateUpAndSlouchTime();
      await sleep(0);
    }
  }

  /** Opens a download. One that broke off before is forgotten: the sensor sends all of it again. */
  handleOfflineSetup(setup: OfflineDataSetup, source: OfflineDataSource): void {
    const isSessionOpen = session.track();
    this.download = new OfflineDownload(source, setup, {
      saveIntervals: async intervals => isSessionOpen() && this.saveIntervals(intervals),
      findStart: (moment, distance, trainingId) =>
        getStore().findStart(moment, distance, trainingId),
      findRoom: (moment, run) => getStore().findRoom(moment, run),
      acceptsShortfall: this.acceptsShortfall,
      getSessionsToForget: async () =>
        (await AsyncStorage.get<StoredSession[]>(SESSIONS_TO_FORGET).catch(() => null)) ?? [],
      setSessionsToForget,
    });
    if (this.isClosing) {
      void this.download.end();
    }
  }

  // Public; the app itself doesn't use it.
  /** An `IntervalFrequency`, for the download under way. Each one comes with its own. */
  setIntervalDuration(code: number): void {
    this.download?.setIntervalDuration(code);
  }

  /**
   * From now on sensors keep what they have stored, until the session has ended. Resolves when all that they
   * may forget already is on the phone.
   */
  async endDownload(): Promise<void> {
    this.isClosing = true;
    await this.download?.end();
  }

  /** Settles when the sensor has forgotten what it has handed over. */
  whenHandedOver(): Promise<void> {
    return this.packets.whenOver();
  }

  /** Resolves when the packet has been dealt with, after all that came before it. */
  handleIncomingOfflineInterval(source: OfflineDataSource, packet: Uint8Array): Promise<void> {
    const {download} = this;
    return this.packets.take(async () => {
      if (download !== this.download || download?.source !== source) {
        return;
      }
      try {
        await download.processOfflineData(packet);
      } catch (error) {
        Logger.log(
          LogSeverity.ERROR,
          LogTag.TAVO_DEVICE,
          QAEvents.OFFLINE_INTERVAL,
          `${LogEventProps.ERROR}: Error in processOfflineData ${getErrorMessage(error)}`,
        );
      }
    });
  }

  /**
   * A sensor has counted wrongly if the same bytes come again and as many are missing. Else some got lost on
   * the way. It may have stored more since.
   */
  private readonly acceptsShortfall = async (
    missing: number,
    received: readonly number[],
  ): Promise<boolean> => {
    if (missing === 0) {
      return true;
    }
    const last = await AsyncStorage.get<Partial<Shortfall>>(LAST_DOWNLOAD_SHORTFALL);
    const isSame =
      last?.missing === missing && last.digest === digest(received.slice(0, last.length));
    const length = received.findLastIndex(byte => byte !== FILLER) + 1;
    const times = isSame ? (last.times ?? 0) + 1 : 1;
    const shortfall: Shortfall = {
      missing,
      length,
      digest: digest(received.slice(0, length)),
      times,
    };
    await AsyncStorage.set(LAST_DOWNLOAD_SHORTFALL, shortfall);
    // Every packet is full. One that was cut off leaves another number of bytes.
    const isLikeLoss = missing % PACKET_LENGTH === 0 || received.length % PACKET_LENGTH > 0;
    return times >= TIMES_TO_BELIEVE[isLikeLoss ? 'like lost packets' : 'odd'];
  };

  /** Does nothing while the database is closed: it may hold somebody else's measurements. */
  async countEarlier(): Promise<void> {
    await Database.openLocalConnection();
    if (Database.intervals) {
      this.countLater();
    }
  }

  // Public; the app itself doesn't use it.
  /** For development: ten days of made-up measurements in place of all others. */
  cleanAndInsertDummyRecords(): void {
    try {
      getStore().deleteAllIntervals();
      getStore().saveInterval2(createDummyIntervals());
    } catch {
      // Nothing depends on them.
    }
  }

  private readonly countLater = (): void => {
    if (!this.isProcessing) {
      this.isProcessing = true;
      this.passTimer = setTimeout(() => this.procesingData(), PASS_PAUSE);
    }
  };

  /**
   * Adds the oldest intervals to the totals. They are marked as counted in the same transaction, so
   * whatever fails or ends the app, each one counts once. False when there was nothing to count.
   */
  private countBatch(): boolean {
    const intervals = getStore();
    const batch = intervals.getUnsyncedIntervals();
    if (batch.length === 0) {
      return false;
    }
    // The phone's clock or time zone may have changed while the app was open.
    this.generateTimeStamps();
    const {days, weeks, months} = sumUpIntervals(batch, moment =>
      this.getDateRangeInformation(moment),
    );
    Database.transaction(() => {
      Database.resolutions?.insertIntohourly(days);
      Database.resolutions?.insertIntoDaily(days);
      Database.resolutions?.insertIntoWeekly(weeks);
      Database.resolutions?.insertIntoMonthly(months);
      intervals.markIntervalsAsSynced(batch);
      // Too old for any total: the cloud lacks nothing of them.
      const left = batch.filter(interval => !this.getDateRangeInformation(getLocalStart(interval)));
      intervals.markIntervalsAsSynced(left, IntervalStatus.SYNCED);
    });
    return true;
  }
}

function getStore() {
  const {intervals} = Database;
  if (!intervals) {
    throw new Error('The local database is not open');
  }
  return intervals;
}

/** On a full phone the sensor's memory is emptied all the same. */
const setSessionsToForget = async (sessions: readonly StoredSession[]): Promise<void> => {
  const entry = sessions.map(({trainingId, startDate}) => ({trainingId, startDate}));
  await (entry.length > 0
    ? AsyncStorage.set(SESSIONS_TO_FORGET, entry)
    : AsyncStorage.remove(SESSIONS_TO_FORGET)
  ).catch(() => {});
};

const digest = (bytes: readonly number[]): string => getMD5Hash(bytes.join());

const logFailure = (text: string, error: unknown): void =>
  Logger.log(
    LogSeverity.ERROR,
    LogTag.TAVO_DEVICE,
    QAEvents.SAVE_INTERVALS_FAILURE,
    `${LogEventProps.ERROR}: ${text} ${JSON.stringify(getErrorMessage(error))}`,
  );
