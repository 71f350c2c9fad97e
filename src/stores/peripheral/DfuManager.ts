import {reaction, when} from 'mobx';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {QAEvents} from '@/constants/logEvents';
import {chooseImage, getImagePath, isImageOnPhone} from '@/device/firmwareImage';
import {logUpdate, logUpdateError} from '@/device/firmwareLog';
import {
  APP_FIRMWARE_VERSION,
  IMG_B_DFU_FILENAME,
  MINIMUM_VERSION_FOR_SOFT,
  STANDUP_MIN_FW_VERSION,
} from '@/device/firmwareRelease';
import {checkIfStandupFirmwareUpdateNeeded, isVersionBelow} from '@/device/firmwareVersion';
import {LOW_BATTERY_VALUE} from '@/device/sensorCodes';
import type {TavoDevice} from '@/device/TavoDevice';
import {appState} from '@/platform/appState';
import {Analytics} from '@/services/analytics/Analytics';
import {session} from '@/services/session';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {makeReactive} from '@/utils/makeReactive';
import {unawaited} from '@/utils/unawaited';
import {withTimeout} from '@/utils/withTimeout';
import {
  type Bootloader,
  DfuTransfer,
  startDFUDataTransfer,
  switchDeviceToDFUMode,
} from './DfuTransfer';
import {reconnectSensor, type Sensors, type UpdatedSensor} from './reconnectSensor';

export enum DFUState {
  NotStarted,
  Started,
  Finished,
  Failed,
}

type UpdateEvent = typeof AnalyticEvents.fw_update_success | typeof AnalyticEvents.fw_update_fail;

const MAX_REATTEMPTS = 5;
const RECONNECTS_AFTER_SUCCESS = 3;

/** An update waits so long for what the sensor has stored, in ms. */
const DOWNLOAD_TIMEOUT = 120_000;

/**
 * Decides whether a connected sensor needs new firmware, and sees to it that the sensor gets it. A
 * transfer that fails is followed by another connection, which leads here again.
 */
export class DfuManager {
  state = DFUState.NotStarted;
  /** From the start of an update to its end, with all its attempts. */
  isInDfu = false;
  /** True while an update waits for the charger; null until a connected sensor was checked. */
  needsDfuBatteryLow: boolean | null = null;
  /** Percent. */
  progress = 0;
  /** The most that the update has reached; another attempt shows no less. */
  lastTransferPercentage = 0;
  dfuFileName: string = IMG_B_DFU_FILENAME;
  /** The firmware is so old that the sensor needs the full image. */
  isSoftDeviceUpdate = false;
  /** The sensor gets the firmware that tells sitting from standing. */
  isStandupDfu = false;
  retries = 0;
  /** Time of the start or of the latest progress, in ms; 0 without an update. */
  timestamp = 0;
  /** From the user's wish for another try to its update, or to the end of the search for the sensor. */
  loading = false;

  // Public; the app itself reaches them without the manager.
  readonly switchDeviceToDFUMode = switchDeviceToDFUMode;
  readonly startDFUDataTransfer = startDFUDataTransfer;

  /** The latest attempt. An older one that ends late changes nothing. */
  private transfer: DfuTransfer | undefined;
  /** Of the sensor that the latest update was for. In its bootloader it has another one. */
  private updatedId: string | undefined;
  /** The sensor is being connected again after its update. */
  private isReturning = false;
  /** After an update that counted as done, a sensor has come back in its bootloader. */
  private hasReturnedEmpty = false;
  /** For the charger, or for the user's return to the app. */
  private stopWaiting = () => {};

  constructor(readonly peripheralStore: Sensors) {
    makeReactive(this, {
      untracked: store => [
        store.peripheralStore,
        store.isTransferring,
        store.transfer,
        store.updatedId,
        store.isReturning,
        store.hasReturnedEmpty,
        store.stopWaiting,
      ],
    });
  }

  get targetFwVersion(): string {
    return this.isStandupDfu ? STANDUP_MIN_FW_VERSION : APP_FIRMWARE_VERSION;
  }

  /** Nobody else may connect to the sensor meanwhile. */
  get isTransferring(): boolean {
    return this.transfer?.isRunning ?? false;
  }

  stop(): void {
    this.removeListeners();
    this.stopWaiting();
  }

  /** The next user knows nothing of a charger that was asked for, nor of an update that failed. */
  leaveUser(): void {
    this.stopWaiting();
    this.setNeedsDfuLowBattery(null);
    // Broken off, a transfer would leave the sensor without firmware.
    if (!this.isTransferring) {
      this.putOff();
      this.setLoading(false);
      this.setState(DFUState.NotStarted);
    }
  }

  /** Whether a sensor that waits in its bootloader can be helped now. */
  async canTakeOver(): Promise<boolean> {
    if (this.isReturning && !this.loading) {
      if (this.state === DFUState.Failed || this.hasReturnedEmpty) {
        this.noteFailure();
        return false;
      }
      // Another sensor in its bootloader may have got the firmware.
      this.hasReturnedEmpty = true;
    }
    return isImageOnPhone(this.dfuFileName);
  }

  /** Judges the last update by the sensor that has just been connected, and decides about the next one. */
  async onConnectedDevices(devices: ReadonlyMap<string, TavoDevice>): Promise<void> {
    const [sensor] = devices.values();
    const fw = sensor?.info.fw;
    if (fw !== undefined && this.isUpdated(sensor)) {
      this.hasReturnedEmpty = false;
      this.correctOutcome(checkIfStandupFirmwareUpdateNeeded(fw));
    }
    await this.decide(sensor);
  }

  private async decide(sensor: TavoDevice | undefined): Promise<void> {
    const fw = sensor?.info.fw;
    const isOld = fw !== undefined && checkIfStandupFirmwareUpdateNeeded(fw);
    // After a failure only the user starts another one, or the next run of the app.
    const isGivenUp = this.isUpdated(sensor) && this.state === DFUState.Failed && !this.loading;
    if (!sensor || !isOld || isGivenUp) {
      this.setNeedsDfuLowBattery(false);
      this.setLoading(false);
      return;
    }
    this.isStandupDfu = true;
    this.isSoftDeviceUpdate = isVersionBelow(fw, MINIMUM_VERSION_FOR_SOFT);
    this.preparations();
    const hasImage = await isImageOnPhone(this.dfuFileName);
    if (sensor !== this.peripheralStore.currentDevice) {
      // The sensor has disconnected meanwhile, or its user has signed out.
      this.setLoading(false);
      return;
    }
    // A level that the sensor doesn't tell counts as low.
    const isBatteryLow = (this.checkBatteryLevel() ?? 0) < LOW_BATTERY_VALUE;
    const needsCharger = hasImage && isBatteryLow && !sensor.power.isCharging;
    this.setNeedsDfuLowBattery(needsCharger);
    if (needsCharger) {
      this.addChargingListener();
    } else if (hasImage) {
      this.triggerDfu(sensor);
    } else {
      this.setLoading(false);
    }
  }

  /** Chooses the image. */
  preparations(): void {
    this.dfuFileName = chooseImage(this.isStandupDfu, this.isSoftDeviceUpdate);
  }

  getDFUFilePath(): string {
    return getImagePath(this.dfuFileName);
  }

  /** Percent. */
  checkBatteryLevel(): number | undefined {
    return this.peripheralStore.currentDevice?.power.batteryLevel;
  }

  /** Starts the waiting update as soon as the sensor is put on its charger. */
  addChargingListener(): void {
    this.stopWaiting();
    this.putOff();
    this.stopWaiting = reaction(
      () => this.peripheralStore.currentDevice?.power.isCharging,
      isCharging => {
        const {currentDevice} = this.peripheralStore;
        if (isCharging && currentDevice && this.needsDfuBatteryLow) {
          this.stopWaiting();
          this.triggerDfu(currentDevice);
        }
      },
    );
  }

  triggerDfu(sensor: TavoDevice): void {
    unawaited('Updating the sensor', this.startDFU(sensor));
  }

  /** Updates a connected sensor. Resolves when the update has ended or made way for another attempt. */
  async startDFU(sensor: TavoDevice): Promise<void> {
    // The image may have gone while the sensor waited for its charger.
    if (!(await isImageOnPhone(this.dfuFileName)) || !(await this.waitForStoredData(sensor))) {
      this.setLoading(false);
    } else if (appState.current === 'background') {
      this.waitForUser();
    } else {
      this.updatedId = sensor.info.id;
      await this.update(sensor.info, () => switchDeviceToDFUMode(sensor));
    }
  }

  /** Updates a sensor that waits in its bootloader. */
  async startDFUProcess({info}: {info: Bootloader}): Promise<void> {
    await this.update(info, async () => [info]);
  }

  /** Connects again, which leads to the next attempt, until there have been enough of them. */
  async handleFailedDFU(sensor: UpdatedSensor): Promise<void> {
    if (!sensor.isOwnerPresent()) {
      this.handleDFUFailedState(AnalyticEvents.fw_update_fail, DFUState.NotStarted);
      return;
    }
    if (this.retries === MAX_REATTEMPTS) {
      await this.restartDFU(sensor, DFUState.Failed, AnalyticEvents.fw_update_fail);
      return;
    }
    this.setProgress(this.lastTransferPercentage);
    this.retries += 1;
    void Analytics.sendEvent(AnalyticEvents.fw_update_reattempt, {
      attempt: this.retries + 1,
      progress: this.lastTransferPercentage,
    });
    await this.restartAndConnectByMacAddress(sensor);
  }

  /** Ends the update and brings the sensor back. */
  async restartDFU(
    sensor: UpdatedSensor,
    endState: DFUState,
    event: UpdateEvent,
    furtherReconnects = 0,
  ): Promise<void> {
    this.handleDFUFailedState(event, endState);
    this.isReturning = true;
    await this.restartAndConnectByMacAddress(sensor, furtherReconnects);
    this.isReturning = false;
  }

  /** The end of every update, successful or not. */
  handleDFUFailedState(event: UpdateEvent, endState: DFUState): void {
    this.transfer?.stop();
    this.transfer = undefined;
    this.timestamp = 0;
    this.retries = 0;
    this.lastTransferPercentage = 0;
    this.loading = false;
    void Analytics.sendEvent(event);
    this.isInDfu = false;
    this.state = endState;
  }

  /** Never rejects. */
  async restartAndConnectByMacAddress(sensor: UpdatedSensor, furtherReconnects = 0): Promise<void> {
    if (sensor.isOwnerPresent()) {
      await reconnectSensor(sensor, this.peripheralStore, 1 + furtherReconnects);
    }
  }

  /** Follows the attempt, and ends an update that makes no progress any more. */
  addListeners(): void {
    this.transfer?.watch();
  }

  removeListeners(): void {
    this.transfer?.stopWatching();
  }

  setInDfu(isInDfu: boolean): void {
    this.isInDfu = isInDfu;
  }

  setProgress(percent: number): void {
    this.lastTransferPercentage = Math.max(0, percent);
    this.progress = percent;
  }

  setState(state: DFUState): void {
    this.state = state;
  }

  setTimestamp(time: number): void {
    this.timestamp = time;
  }

  setLoading(isLoading: boolean): void {
    this.loading = isLoading;
  }

  setNeedsDfuLowBattery(needsBattery: boolean | null): void {
    this.needsDfuBatteryLow = needsBattery;
  }

  /** Ends an update between two attempts, without a word to the user. */
  private putOff(): void {
    if (this.isInDfu) {
      this.handleDFUFailedState(AnalyticEvents.fw_update_fail, DFUState.NotStarted);
    }
  }

  /** Android begins no transfer in the background, and the sensor would measure nothing meanwhile. */
  private waitForUser(): void {
    this.stopWaiting();
    this.putOff();
    this.stopWaiting = appState.subscribe(() => {
      this.stopWaiting();
      unawaited('Deciding about an update', this.decide(this.peripheralStore.currentDevice));
    });
  }

  /**
   * The update sets the sensor's clock back, and then nobody can date any more what it has stored. So
   * the phone gets it first. False when that fails: the next connection leads here again.
   */
  private async waitForStoredData(sensor: TavoDevice): Promise<boolean> {
    const isConnected = () => this.peripheralStore.connectedDevices.get(sensor.info.id) === sensor;
    const isOver = () => sensor.data.offlineData !== 'on their way' || !isConnected();
    await withTimeout(when(isOver), DOWNLOAD_TIMEOUT, 'The download').catch(() => {});
    return sensor.data.offlineData === 'on the phone' && isConnected();
  }

  /** Another sensor's version says nothing about this update, and that sensor may need one itself. */
  private isUpdated(sensor: TavoDevice | undefined): boolean {
    return this.updatedId === undefined || this.updatedId === sensor?.info.id;
  }

  /** Whether an update has worked, its sensor tells best. */
  private correctOutcome(isOld: boolean): void {
    const isAttemptDue = this.isInDfu && !this.isTransferring;
    if (isOld && this.isStandupDfu) {
      // It runs what it ran before. Another round would change nothing.
      this.noteFailure();
    } else if (!isOld && (isAttemptDue || this.state === DFUState.Failed)) {
      this.handleDFUFailedState(AnalyticEvents.fw_update_success, DFUState.Finished);
    }
  }

  /** An update that counted as done has failed after all. */
  private noteFailure(): void {
    if (this.state === DFUState.Finished) {
      this.handleDFUFailedState(AnalyticEvents.fw_update_fail, DFUState.Failed);
    }
  }

  private async update(
    {id, name, fw}: Bootloader & {fw?: string},
    reachBootloader: () => Promise<readonly Bootloader[]>,
  ): Promise<void> {
    if (this.isTransferring) {
      return;
    }
    const sensor: UpdatedSensor = {id, name, isOwnerPresent: session.track()};
    const versions = `DFU from fw: ${fw} to ${this.targetFwVersion} `;
    logUpdate(QAEvents.DFU_STARTED, versions);
    void Analytics.sendEvent(AnalyticEvents.fw_update, {type: 'half'});
    const transfer = this.begin(sensor);
    const failure = await transfer
      .run(reachBootloader, this.getDFUFilePath())
      .then(() => undefined, getErrorMessage);
    if (this.transfer !== transfer) {
      return;
    }
    if (failure !== undefined) {
      logUpdateError(`${failure}, ${versions}`);
      await this.handleFailedDFU(sensor);
      return;
    }
    logUpdate(QAEvents.DFU_SUCCESS, `Successfull Upgraded DFU, ${versions}`);
    await this.restartDFU(
      sensor,
      DFUState.Finished,
      AnalyticEvents.fw_update_success,
      RECONNECTS_AFTER_SUCCESS,
    );
  }

  private begin({isOwnerPresent}: UpdatedSensor): DfuTransfer {
    const transfer = new DfuTransfer(this.onProgress, () => {
      const endState = isOwnerPresent() ? DFUState.Failed : DFUState.NotStarted;
      this.handleDFUFailedState(AnalyticEvents.fw_update_fail, endState);
    });
    this.removeListeners();
    this.transfer = transfer;
    this.setLoading(false);
    this.setInDfu(true);
    this.setProgress(this.lastTransferPercentage);
    this.addListeners();
    this.setState(DFUState.Started);
    this.setTimestamp(Date.now());
    return transfer;
  }

  private onProgress(percent: number): void {
    this.setTimestamp(Date.now());
    this.setProgress(Math.max(percent, this.lastTransferPercentage));
  }
}
