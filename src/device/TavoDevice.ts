import {makeAutoObservable} from 'mobx';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {LogEventProps} from '@/constants/logEventProps';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {appState} from '@/platform/appState';
import type {FoundPeripheral} from '@/platform/bluetooth/types';
import {device} from '@/platform/device';
import {Analytics} from '@/services/analytics/Analytics';
import {Logger} from '@/services/logger/Logger';
import {unawaited} from '@/utils/unawaited';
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
  /** The latest set-up or switch; the next one waits for it. */
  private lastStep: Promise<void> = Promise.resolve();

  constructor(
    peripheral: Pick<FoundPeripheral, 'id' | 'name' | 'localName'>,
    {userStore, postureStore}: SensorSurroundings,
  ) {
    const communication = new TavoDeviceCommunication(peripheral, () => this.onSubscriptionError());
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
    );
    this.info = new TavoDeviceInfo(communication);
    this.session = new TavoDeviceSession(communication);
    makeAutoObservable<this, 'communication' | 'stopWatchingApp' | 'lastStep'>(
      this,
      {
        info: false,
        power: false,
        session: false,
        settings: false,
        data: false,
        removeSubscriptions: false,
        communication: false,
        stopWatchingApp: false,
        lastStep: false,
      },
      {autoBind: true},
    );
  }

  /** The firmware tells sitting from standing; false until it is known. */
  get supportsKindraFeature(): boolean {
    return !checkIfStandupFirmwareUpdateNeeded(this.info.fw ?? '');
  }

  /** Rejects when a step fails; it can be tried again as long as the connection holds. */
  init(mode: ConnectionMode): Promise<void> {
    this.start();
    return this.inTurn(async () => {
      await this.removeSubscriptions();
      await this.info.readInfo();
      await this.initImageB(mode);
      this.setSubscriptionError(false);
    });
  }

  /** LAST keeps the mode. */
  setMode(mode: ConnectionMode): Promise<void> {
    return this.inTurn(async () => {
      if (mode !== ConnectionMode.LAST && mode !== this.settings.connectionMode) {
        await this.setDeviceMode(mode);
      }
    });
  }

  /** Waits for every set-up and switch that has begun, whether it works or not. */
  whenSetUp(): Promise<void> {
    return this.lastStep;
  }

  /** After the connection. */
  onDestroy(): void {
    this.settings.dispose();
    this.stopWatchingApp?.();
    this.communication.close();
  }

  onSubscriptionError(): void {
    this.setSubscriptionError(true);
  }

  /** Android only: the angle rests in the background; a sensor that fell silent is set up again. */
  onAppStateChange(): void {
    if (appState.current !== 'active') {
      unawaited('The angle goes on', this.session.removeSensorAngleSubscription());
    } else if (this.didGetSubscriptionError) {
      unawaited('The sensor was not set up again', this.init(ConnectionMode.LAST));
    } else {
      unawaited('No angle', this.session.monitorSensorAngle());
    }
  }

  private start(): void {
    this.settings.start();
    if (device.os === 'android') {
      this.stopWatchingApp ??= appState.subscribe(this.onAppStateChange);
    }
  }

  private async initImageB(mode: ConnectionMode): Promise<void> {
    const storedMode = await this.settings.getConnectionModeFromDevice();
    const intervalCode = await this.settings.getDataIntervalDuration();
    await this.data.manageOfflineData(storedMode, intervalCode);
    this.session.startSession(this.supportsKindraFeature);
    await this.setDeviceMode(mode === ConnectionMode.LAST ? storedMode : mode);
    await this.power.init();
  }

  private async setDeviceMode(mode: ConnectionMode.POSTURE | ConnectionMode.MSK): Promise<void> {
    if (mode !== this.settings.connectionMode) {
      await this.session.uncalibrate();
    }
    await this.settings.setMode(mode);
    await this.session.setMode(mode);
    await this.data.setMode(mode);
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

  /** A set-up and a switch that begin together would otherwise mix their steps. */
  private inTurn(step: () => Promise<void>): Promise<void> {
    const turn = this.lastStep.then(step);
    this.lastStep = turn.catch(() => {});
    return turn;
  }

  private setSubscriptionError(didFail: boolean): void {
    this.didGetSubscriptionError = didFail;
  }
}
