import {reaction} from 'mobx';
import {LogEventProps} from '@/constants/logEventProps';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {Database} from '@/database/Database';
import type {QaStatsInput} from '@/database/resolutions/intervalData';
import {convertDataIntervalToSec, type IntervalBits} from '@/device/intervals';
import type {TavoDevice} from '@/device/TavoDevice';
import type {OfflineDataSetup, OfflineDataSource, PostureReceiver} from '@/device/TavoDeviceData';
import type {TavoDeviceSession} from '@/device/TavoDeviceSession';
import {getOrvelloPostureData, type OrvelloLegacyData} from '@/services/api/requests/user';
import {AssetsRepository} from '@/services/assets/AssetsRepository';
import {
  AssetsRepositoryError,
  AssetsRepositoryErrorType,
} from '@/services/assets/AssetsRepositoryError';
import {useOnDayChange} from '@/services/dayChange/useOnDayChange';
import {Logger} from '@/services/logger/Logger';
import {MobileDevice} from '@/services/phone/MobileDevice';
import {session} from '@/services/session';
import {combineEnds} from '@/utils/combineEnds';
import {addDays, toLocalDate, wasItThisDay} from '@/utils/dateUtils';
import {makeReactive} from '@/utils/makeReactive';
import {unawaited} from '@/utils/unawaited';
import type {StatsStore} from '../stats/StatsStore';
import type {SyncManager} from '../user/SyncManager';
import type {UserRecord} from '../user/UserRecord';
import {createQaIntervals} from './createQaIntervals';
import {IntervalsManager} from './IntervalsManager';
import {UptimeGoalManager} from './UptimeGoalManager';

/** What the store needs of the others. */
interface Siblings {
  readonly statsStore: StatsStore;
  readonly userStore: {
    readonly currentUser: UserRecord | null | undefined;
    readonly syncManager: SyncManager;
  };
  readonly peripheralStore: {readonly currentDevice: TavoDevice | undefined};
  readonly carePlanStore: {setPlacement(placement: null): void};
}

/** The user's posture training: today's goal, and what the sensor measures. */
export class PostureStore implements PostureReceiver {
  readonly uptimeGoalManager: UptimeGoalManager;
  readonly intervalManager: IntervalsManager;

  constructor(private readonly rootStore: Siblings) {
    this.uptimeGoalManager = new UptimeGoalManager(rootStore);
    this.intervalManager = new IntervalsManager(this.uptimeGoalManager.startSyncing);
    makeReactive(this, {
      untracked: store => [store.rootStore, store.uptimeGoalManager, store.intervalManager],
    });
  }

  /** Returns what ends it. */
  start(): () => void {
    return combineEnds(
      this.uptimeGoalManager.start(),
      this.intervalManager.start(),
      this.monitorMidnight(),
      session.beforeLogOut(this.saveLastDays),
      reaction(
        () => this.rootStore.userStore.currentUser?.userId,
        () => unawaited('Counting earlier measurements', this.intervalManager.countEarlier()),
      ),
    );
  }

  get session(): TavoDeviceSession | undefined {
    return this.rootStore.peripheralStore.currentDevice?.session;
  }

  handleOnlineData(interval: IntervalBits): void {
    const device = this.rootStore.peripheralStore.currentDevice;
    if (device) {
      const {settings, connectionId, supportsKindraFeature} = device;
      this.intervalManager.handleIncomingOnlineInterval(
        interval,
        settings.freeStyle,
        convertDataIntervalToSec(settings.general?.dataInterval),
        device.session.calibrationAckAndData.angle?.pitch,
        connectionId,
        supportsKindraFeature,
      );
      // It is on the user's back now, wherever the last exercise had it.
      this.rootStore.carePlanStore.setPlacement(null);
    }
  }

  handleOfflineDataSetup(setup: OfflineDataSetup, source: OfflineDataSource): void {
    this.intervalManager.handleOfflineSetup(setup, source);
  }

  handleOfflineData(packet: Uint8Array, source: OfflineDataSource): Promise<void> {
    return this.intervalManager.handleIncomingOfflineInterval(source, packet);
  }

  /** Each day has a goal of its own. Returns what ends it. */
  monitorMidnight(): () => void {
    const {remove} = useOnDayChange.addListener(() => {
      this.uptimeGoalManager.calculateGoal();
      Logger.log(LogSeverity.INFO, LogTag.TIME, QAEvents.MIDNIGHT);
    });
    return remove;
  }

  /**
   * Takes what the sensor measured to the cloud: soon this phone will have forgotten it. What is still on the
   * sensor stays there.
   */
  async saveLastDays(): Promise<void> {
    await this.intervalManager.endDownload();
    const userId = this.rootStore.userStore.currentUser?.userId;
    if (userId && MobileDevice.isConnectedToInternet) {
      await this.intervalManager.countAll();
      await Database.syncLastChanges(String(userId));
    }
    // A sensor that is cut off before would send the same again.
    await this.intervalManager.whenHandedOver();
  }

  /** A tester makes up the posture of a day. */
  async setQaIntervals(input: QaStatsInput): Promise<void> {
    const {startDate, upTimeInSec, slouchTimeInSec, goal} = input;
    const {resolutions, goals, intervals} = Database;
    try {
      intervals?.deleteBetween(toLocalDate(startDate), toLocalDate(addDays(startDate, 1)));
      resolutions?.clearDayFromStats(startDate);
      goals?.clearDayFromGoals(startDate);
      if (upTimeInSec || slouchTimeInSec) {
        const madeUp = createQaIntervals(input);
        intervals?.saveIntervals(madeUp);
        resolutions?.saveQaStats(madeUp, input);
        goals?.save({dayId: startDate, goal});
      }
      if (wasItThisDay(startDate)) {
        this.uptimeGoalManager.setQAGoalUpAndSlouchTime(input);
      }
    } catch (error) {
      console.error('Error setting QA stats. Error:', error);
    }
  }

  /** Nothing when the server can't be asked; whoever needs it asks again at the next start. */
  async getOrvelloPostureData(): Promise<OrvelloLegacyData | undefined> {
    try {
      return await getOrvelloPostureData();
    } catch {
      return undefined;
    }
  }

  /** Has a video or picture on the phone before it is needed. */
  async loadAsset(url: string): Promise<void> {
    try {
      await AssetsRepository.getAsset(url);
    } catch (error) {
      const isOnItsWay =
        error instanceof AssetsRepositoryError &&
        error.errorType === AssetsRepositoryErrorType.AlreadyInQueue;
      if (!isOnItsWay) {
        Logger.log(
          LogSeverity.WARN,
          LogTag.POSTURE,
          QAEvents.POSTURE_ONBOARDING_DOWNLOAD_ASSETS_FAILED,
          `${LogEventProps.ASSET_NAME}: ${url}`,
        );
      }
    }
  }
}
