import {AnalyticEvents} from '@/constants/brandAnalytics';
import {LogEventProps} from '@/constants/logEventProps';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {appState} from '@/platform/appState';
import type {FoundPeripheral} from '@/platform/bluetooth/types';
import {phone} from '@/platform/phone';
import {Analytics} from '@/services/analytics/Analytics';
import {Logger} from '@/services/logger/Logger';
import {makeReactive} from '@/utils/makeReactive';
import {sleep} from '@/utils/sleep';
import {Turns} from '@/utils/Turns';
import {unawaited} from '@/utils/unawaited';
import {withTimeout} from '@/utils/withTimeout';
import {checkIfStandupFirmwareUpdateNeeded} from './firmwareVersion';
import {ConnectionMode} from './sensorCodes';
import {TavoDeviceCommunication} from './TavoDeviceCommunication';
import {type PostureReceiver, TavoDeviceData} from './TavoDeviceData';
import {TavoDeviceInfo} from './TavoDeviceInfo';
import {TavoDevicePower} from './TavoDevicePower';
import {TavoDeviceSession} from './TavoDeviceSession';
import {TavoDeviceSettings, type UserConfigSync} from './TavoDeviceSettings';

/** What a sensor needs of the app. The root store is it. */
export interface SensorSurroundings {
  readonly userStore: {readonly syncManager: UserConfigSync};
  readonly postureStore: PostureReceiver;
}

/** ms between the tries of a step that a sensor refuses. It takes the next one nearly always. */
const RETRY_PAUSES = [300, 1000];

/** Also for what the phone itself leaves open, such as its storage. In ms. */
const STEP_TIMEOUT = 60_000;

/** Whoever keeps the connection. */
interface Keeper {
  /** The sensor has taken all that belongs to its mode, and tells its live measurements. */
  onReady(): void;
  /** It has refused a part of that for good, or gives no answers. */
  onFailure(): void;
  /** It answers and measures, but doesn't tell its measurements. */
  onSilence(): void;
}

/** A connected sensor. `init` brings the connection up, `onDestroy` ends it. */
export class TavoDevice {
  readonly info: TavoDeviceInfo;
  readonly power: TavoDevicePower;
  readonly session: TavoDeviceSession;
  readonly settings: TavoDeviceSettings;
  readonly data: TavoDeviceData;
  /** When the sensor connected, in ms. */
  readonly connectionId = Date.now();
  /** True when something the sensor should report has stayed away since it was last set up. */
  didGetSubscriptionError = false;
  readonly removeSubscriptions: () => Promise<void>;
  private readonly communication: TavoDeviceCommunication;
  private stopWatchingApp: (() => void) | undefined;
  /** What it was asked to measure last. */
  private wantedMode = ConnectionMode.LAST;
  /** What it measures: known once it has taken all that belongs to the mode. */
  private mode = ConnectionMode.LAST;
  /** Set-ups and switches that began together would mix their steps. */
  private readonly steps = new Turns();

  constructor(
    peripheral: Pick<FoundPeripheral, 'id' | 'name' | 'localName'>,
    {userStore, postureStore}: SensorSurroundings,
    private readonly keeper?: Keeper,
  ) {
    const communication = new TavoDeviceCommunication(
      peripheral,
      () => this.onSubscriptionError(),
      () => this.keeper?.onFailure(),
    );
    const getSupportsKindraFeature = () => this.supportsKindraFeature;
    this.communication = communication;
    this.removeSubscriptions = communication.removeAllSubscriptions;
    this.settings = new TavoDeviceSettings(
      communication,
      userStore.syncManager,
      getSupportsKindraFeature,
    );
    this.power = new TavoDevicePower(communication);
    this.data = new TavoDeviceData(
      communication,
      postureStore,
      this.power.checkDeviceErrorState,
      getSupportsKindraFeature,
      () => this.onSilence(),
    );
    this.info = new TavoDeviceInfo(communication);
    this.session = new TavoDeviceSession(communication);
    makeReactive(this, {
      untracked: store => [
        store.keeper,
        store.info,
        store.power,
        store.session,
        store.settings,
        store.data,
        store.removeSubscriptions,
        store.communication,
        store.stopWatchingApp,
        store.wantedMode,
        store.mode,
        store.steps,
        store.owedMode,
      ],
    });
  }

  /** The firmware tells sitting from standing; false until it is known. */
  get supportsKindraFeature(): boolean {
    return !checkIfStandupFirmwareUpdateNeeded(this.info.fw ?? '');
  }

  /** The mode that it was asked for and has not taken; none after the connection. */
  get owedMode(): ConnectionMode | undefined {
    return this.wantedMode === this.mode ? undefined : this.wantedMode;
  }

  /** Rejects when a step fails; it can be tried again as long as the connection holds. */
  init(mode: ConnectionMode): Promise<void> {
    this.start();
    return this.inTurn(async () => {
      this.setSubscriptionError(false);
      await this.removeSubscriptions();
      await this.info.readInfo();
      if (this.info.fw === undefined) {
        // What the sensor can do, and whether it needs an update, depends on it.
        await this.info.readFirmwareVersion();
      }
      await this.initImageB(mode);
    });
  }

  /** LAST keeps the mode. */
  setMode(mode: ConnectionMode): Promise<void> {
    return this.inTurn(async () => {
      if (mode !== ConnectionMode.LAST && mode !== this.mode) {
        await this.setDeviceMode(mode);
      }
    });
  }

  /** Waits for every set-up and switch that has begun, whether it works or not. */
  whenSetUp(): Promise<void> {
    return this.steps.whenOver();
  }

  /** After the connection. */
  onDestroy(): void {
    this.wantedMode = this.mode;
    this.settings.dispose();
    this.data.dispose();
    this.stopWatchingApp?.();
    this.communication.close();
  }

  onSubscriptionError(): void {
    this.setSubscriptionError(true);
  }

  /** Android only: the angle rests in the background; a sensor that fell silent is set up again. */
  onAppStateChange(): void {
    if (appState.current !== 'active') {
      this.pauseAngle();
    } else if (this.didGetSubscriptionError) {
      unawaited('Setting up the sensor again', this.init(ConnectionMode.LAST));
    } else {
      unawaited('Resuming the angle', this.inTurn(this.resumeAngle));
    }
  }

  /**
   * Android doesn't tell when a sensor has stopped by itself, so it is asked for measurements again. One that
   * stays silent even then has failed, unless it has nothing to tell.
   */
  private onSilence(): void {
    const renewal = this.inTurn(async () => {
      if (this.mode !== ConnectionMode.POSTURE) {
        return;
      }
      const isMeasuring = this.session.isCalibrated && !this.power.isCharging;
      if (isMeasuring && this.data.isOverdue) {
        this.keeper?.onSilence();
        return;
      }
      this.data.isOverdue = isMeasuring;
      await this.insist(this.data.renewOnlineData);
    });
    unawaited('Asking for measurements again', renewal);
  }

  private pauseAngle(): void {
    unawaited('Pausing the angle', this.session.removeSensorAngleSubscription());
  }

  private async resumeAngle(): Promise<void> {
    if (appState.current === 'active') {
      await this.insist(this.session.monitorSensorAngle);
    }
  }

  private start(): void {
    this.settings.start();
    if (phone.os === 'android') {
      this.stopWatchingApp ??= appState.subscribe(this.onAppStateChange);
    }
  }

  /** All but the first reads. Image B is the firmware with which sensors do their work. */
  private async initImageB(mode: ConnectionMode): Promise<void> {
    const {settings, data, session, power} = this;
    const storedMode = await this.insist(settings.getConnectionModeFromDevice);
    const intervalCode = await this.insist(settings.getDataIntervalDuration);
    const takeStoredData = () => data.manageOfflineData(storedMode, intervalCode);
    await this.insist(takeStoredData);
    if (data.offlineData === 'on the sensor') {
      // It did not say how much there is, or since when. Without a second try the data would lie there
      // until the next connection.
      await this.insist(takeStoredData);
    }
    await this.insist(session.startSession);
    if (phone.os === 'android' && appState.current !== 'active') {
      // Set up in a pocket, it would tell its angle all day long, which keeps both awake.
      this.pauseAngle();
    }
    const newMode = mode === ConnectionMode.LAST ? storedMode : mode;
    if (newMode === ConnectionMode.POSTURE && storedMode === ConnectionMode.MSK) {
      // Exercises calibrate the sensor elsewhere on the body, and in any position.
      await this.insist(this.clearCalibration);
    }
    await this.setDeviceMode(newMode);
    // A sensor that doesn't tell its battery measures all the same.
    await Promise.allSettled([this.insist(power.init)]);
    if (this.supportsKindraFeature) {
      // Last: a sensor on its charger says that somebody sits, so the app has to know the charger first.
      unawaited('Following the sit/stand state', this.insist(session.monitorFwMssState));
    }
  }

  private async setDeviceMode(mode: ConnectionMode.POSTURE | ConnectionMode.MSK): Promise<void> {
    this.wantedMode = mode;
    this.mode = ConnectionMode.LAST;
    await this.insist(async () => {
      if (mode !== this.settings.connectionMode) {
        await this.clearCalibration();
      }
      await this.settings.setMode(mode);
      await this.session.setMode(mode);
      await this.data.setMode(mode);
    });
    this.mode = mode;
    this.keeper?.onReady();
    if (mode === ConnectionMode.POSTURE) {
      void Analytics.sendEvent(AnalyticEvents.posture_start_online_session, {
        screenName: Analytics.currentActiveScreen,
      });
    }
    const name = mode === ConnectionMode.MSK ? 'MSK' : 'Posture';
    Logger.log(
      LogSeverity.INFO,
      LogTag.TAVO_DEVICE,
      QAEvents.NEW_CONNECTION_MODE,
      `${LogEventProps.CONNECTION_MODE}: ${name}`,
    );
  }

  private async clearCalibration(): Promise<void> {
    await this.session.uncalibrate();
    // What the sensor tells of it by itself can get lost, and it measures no posture from now on.
    await this.session.readAndMonitorCalibrationState();
  }

  private inTurn(step: () => Promise<void>): Promise<void> {
    return this.steps.take(async () => {
      try {
        await withTimeout(step(), STEP_TIMEOUT, 'The set-up');
      } catch (error) {
        // The end of a connection is reported elsewhere.
        if (!this.communication.isClosed) {
          this.keeper?.onFailure();
        }
        throw error;
      }
    });
  }

  /** Repeats what the sensor refuses, so that a single refusal costs nobody the connection. */
  private async insist<Result>(step: () => Promise<Result>): Promise<Result> {
    const hadError = this.didGetSubscriptionError;
    for (const pause of RETRY_PAUSES) {
      try {
        return await step();
      } catch (error) {
        if (!this.communication.isClosed) {
          await sleep(pause);
        }
        if (this.communication.isClosed) {
          throw error;
        }
        this.setSubscriptionError(hadError);
      }
    }
    return step();
  }

  private setSubscriptionError(didFail: boolean): void {
    this.didGetSubscriptionError = didFail;
  }
}
