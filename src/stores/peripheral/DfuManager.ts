import {makeAutoObservable, reaction, when} from 'mobx';
import {MS_IN_SEC} from '@/constants/appConstants';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {LogEventProps} from '@/constants/logEventProps';
import {type QAEvent, QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {BluetoothService} from '@/device/BluetoothService';
import {
  APP_FIRMWARE_VERSION,
  FULL_DFU_FILENAME,
  IMG_B_DFU_FILENAME,
  MINIMUM_VERSION_FOR_SOFT,
  STANDUP_FULL_DFU_FILENAME,
  STANDUP_IMG_B_DFU_FILENAME,
  STANDUP_MIN_FW_VERSION,
} from '@/device/firmwareRelease';
import {checkIfStandupFirmwareUpdateNeeded, isVersionBelow} from '@/device/firmwareVersion';
import {TAVO_NAMES} from '@/device/gattProfile';
import {type FoundDevice, isInBootloader} from '@/device/SensorScan';
import {ChargingState, ConnectionMode, LOW_BATTERY_VALUE} from '@/device/sensorCodes';
import type {TavoDevice} from '@/device/TavoDevice';
import {files} from '@/platform/files';
import {firmwareTransfer} from '@/platform/firmwareTransfer';
import type {TransferProgress} from '@/platform/firmwareTransfer/types';
import {phone} from '@/platform/phone';
import {Analytics} from '@/services/analytics/Analytics';
import {Logger} from '@/services/logger/Logger';
import {session} from '@/services/session';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {sleep} from '@/utils/sleep';
import {unawaited} from '@/utils/unawaited';
import type {ConnectWithRetriesConfig} from './ConnectionAttempt';

export enum DFUState {
  NotStarted,
  Started,
  Finished,
  Failed,
}

/** What an update needs of the store that connects sensors. */
interface Sensors {
  readonly currentDevice: TavoDevice | undefined;
  readonly connectedDevices: ReadonlyMap<string, TavoDevice>;
  readonly isConnected: boolean;
  connectWithRetries(config: ConnectWithRetriesConfig): Promise<void>;
  disconnect(): Promise<void>;
}

type Bootloader = Pick<FoundDevice, 'id' | 'name'>;

/** The sensor as it was before the update. */
interface UpdatedSensor extends Bootloader {
  /** Whether the person who started the update is still signed in. */
  isOwnerPresent: () => boolean;
}

type UpdateEvent = typeof AnalyticEvents.fw_update_success | typeof AnalyticEvents.fw_update_fail;

const MAX_REATTEMPTS = 5;
const RECONNECTS_AFTER_SUCCESS = 3;

// ms
/** The sensor restarts into its bootloader. */
const BOOTLOADER_START = 2000;
const MANAGER_RESTART = 1000;
/** An update waits so long for what the sensor has stored. */
const DOWNLOAD_TIMEOUT = 120_000;
/** An update without progress for so many seconds has failed. */
const SILENCE_LIMIT = 60;

/** Decides whether a connected sensor needs new firmware, and sends it. */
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

  /** The attempt under way. An older one that ends late changes nothing. */
  private transfer: object | undefined;
  private isOwnerPresent = () => true;
  /** The sensor is being connected again after its update. */
  private isReturning = false;
  private stopProgress = () => {};
  private stopChargingWatch = () => {};

  constructor(readonly peripheralStore: Sensors) {
    makeAutoObservable<
      this,
      'transfer' | 'isOwnerPresent' | 'isReturning' | 'stopProgress' | 'stopChargingWatch'
    >(
      this,
      {
        peripheralStore: false,
        isTransferring: false,
        transfer: false,
        isOwnerPresent: false,
        isReturning: false,
        stopProgress: false,
        stopChargingWatch: false,
      },
      {autoBind: true},
    );
  }

  get targetFwVersion(): string {
    return this.isStandupDfu ? STANDUP_MIN_FW_VERSION : APP_FIRMWARE_VERSION;
  }

  /** Nobody else may connect to the sensor meanwhile. */
  get isTransferring(): boolean {
    return this.transfer !== undefined;
  }

  stop(): void {
    this.removeListeners();
    this.stopChargingWatch();
  }

  /** The next user knows nothing of a charger that was asked for, nor of an update that failed. */
  leaveUser(): void {
    this.stopChargingWatch();
    this.setNeedsDfuLowBattery(null);
    if (!this.isInDfu) {
      this.setLoading(false);
      this.setState(DFUState.NotStarted);
    }
  }

  /** Whether a sensor that waits in its bootloader can be helped now. */
  async canTakeOver(): Promise<boolean> {
    const hasJustFailed = this.isReturning && this.state === DFUState.Failed;
    this.preparations();
    return !hasJustFailed && (await this.hasImage());
  }

  /** Decides about the sensor that has just been connected. */
  async onConnectedDevices(devices: ReadonlyMap<string, TavoDevice>): Promise<void> {
    const [sensor] = devices.values();
    const fw = sensor?.info.fw;
    const isOld = fw !== undefined && checkIfStandupFirmwareUpdateNeeded(fw);
    if (isOld && this.isReturning && this.isStandupDfu && this.state === DFUState.Finished) {
      // The sensor took the image and runs what it ran before. Another round would change nothing.
      this.handleDFUFailedState(AnalyticEvents.fw_update_fail, DFUState.Failed);
    }
    if (fw !== undefined && !isOld && this.state === DFUState.Failed && this.loading) {
      // The last attempt has succeeded after all, though its transfer reported a failure.
      this.setState(DFUState.Finished);
    }
    // After a failure only the user starts another one, or the next run of the app.
    const isGivenUp = this.state === DFUState.Failed && !this.loading;
    if (!sensor || !isOld || isGivenUp) {
      this.setNeedsDfuLowBattery(false);
      this.setLoading(false);
      return;
    }
    this.chooseImageFor(fw);
    const hasImage = await this.hasImage();
    if (sensor !== this.peripheralStore.currentDevice) {
      // The sensor has disconnected meanwhile, or its user has signed out.
      this.setLoading(false);
      return;
    }
    const needsCharger = hasImage && this.isBatteryLow && !this.isCharging;
    this.setNeedsDfuLowBattery(needsCharger);
    if (needsCharger) {
      this.addChargingListener();
    } else if (hasImage) {
      this.triggerDfu(sensor);
    } else {
      this.setLoading(false);
    }
  }

  /** Starts the waiting update as soon as the sensor is put on its charger. */
  addChargingListener(): void {
    this.stopChargingWatch();
    this.stopChargingWatch = reaction(
      () => this.isCharging,
      isCharging => {
        const {currentDevice} = this.peripheralStore;
        if (isCharging && currentDevice && this.needsDfuBatteryLow) {
          this.stopChargingWatch();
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
    if (!(await this.waitForStoredData(sensor))) {
      this.setLoading(false);
      return;
    }
    await this.update(sensor.info, async () => {
      const [bootloader] = await this.switchDeviceToDFUMode(sensor);
      return bootloader;
    });
  }

  /** Updates a sensor that waits in its bootloader. */
  async startDFUProcess({info}: {info: Bootloader}): Promise<void> {
    this.preparations();
    await this.update(info, async () => info);
  }

  async switchDeviceToDFUMode(sensor: TavoDevice): Promise<FoundDevice[]> {
    await sensor.power.switchToDFUMode();
    await sleep(BOOTLOADER_START);
    return BluetoothService.startScan({isWanted: isInBootloader, isDFUInProgress: true});
  }

  startDFUDataTransfer(filePath: string, {id, name}: Bootloader): Promise<void> {
    return firmwareTransfer.start({
      deviceAddress: id,
      deviceName: name ?? TAVO_NAMES.DFU,
      filePath,
    });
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
    if (this.isTransferring) {
      // Else the phone's client would take no other one.
      unawaited('Stopping the transfer', firmwareTransfer.stop());
      this.transfer = undefined;
    }
    this.timestamp = 0;
    this.retries = 0;
    this.lastTransferPercentage = 0;
    this.loading = false;
    void Analytics.sendEvent(event);
    this.removeListeners();
    this.isInDfu = false;
    this.state = endState;
  }

  /** Never rejects. Goes on until a sensor is there, or as often as told. */
  async restartAndConnectByMacAddress(
    {id, name, isOwnerPresent}: UpdatedSensor,
    furtherReconnects = 0,
  ): Promise<void> {
    const {peripheralStore} = this;
    for (let left = furtherReconnects; left >= 0 && isOwnerPresent(); left -= 1) {
      // A sensor that refused to enter its bootloader is still connected, and would not be found.
      await peripheralStore.disconnect();
      await BluetoothService.restartManager().catch(ignoreFailedStart);
      await sleep(MANAGER_RESTART);
      if (!isOwnerPresent()) {
        return;
      }
      await peripheralStore.connectWithRetries({
        numberOfDevices: 1,
        id: name === TAVO_NAMES.DFU ? [] : [id],
        mode: ConnectionMode.LAST,
        silentConnection: true,
        retries: 1,
      });
      if (peripheralStore.isConnected || this.isTransferring) {
        return;
      }
    }
  }

  /** Chooses the image. */
  preparations(): void {
    const [fullImage, imageB] = this.isStandupDfu
      ? [STANDUP_FULL_DFU_FILENAME, STANDUP_IMG_B_DFU_FILENAME]
      : [FULL_DFU_FILENAME, IMG_B_DFU_FILENAME];
    this.dfuFileName = this.isSoftDeviceUpdate ? fullImage : imageB;
  }

  /** As the phone's client takes it: on iPhones an address. */
  getDFUFilePath(): string {
    return phone.os === 'ios' ? `file:///${this.imagePath}` : this.imagePath;
  }

  /** Percent. */
  checkBatteryLevel(): number | undefined {
    return this.peripheralStore.currentDevice?.power.batteryLevel;
  }

  /** Follows the transfer, and ends an update that makes no progress any more. */
  addListeners(): void {
    this.removeListeners();
    // Counted, not measured: the time that the app spends suspended is none.
    let silence = 0;
    const stopWatching = firmwareTransfer.watchProgress(progress => {
      silence = 0;
      this.onProgress(progress);
    });
    const timer = setInterval(() => {
      silence += 1;
      if (silence > SILENCE_LIMIT) {
        const endState = this.isOwnerPresent() ? DFUState.Failed : DFUState.NotStarted;
        this.handleDFUFailedState(AnalyticEvents.fw_update_fail, endState);
      }
    }, MS_IN_SEC);
    this.stopProgress = () => {
      stopWatching();
      clearInterval(timer);
    };
  }

  removeListeners(): void {
    this.stopProgress();
    this.stopProgress = () => {};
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

  private get imagePath(): string {
    return `${files.documentsFolder}/${this.dfuFileName}`;
  }

  private get isCharging(): boolean {
    const {chargingState} = this.peripheralStore.currentDevice?.power ?? {};
    return chargingState !== undefined && chargingState !== ChargingState.disconnected;
  }

  /** A level that the sensor doesn't tell counts as low. */
  private get isBatteryLow(): boolean {
    return (this.checkBatteryLevel() ?? 0) < LOW_BATTERY_VALUE;
  }

  /**
   * The update sets the sensor's clock back, and then nobody can date any more what it has stored. So
   * the phone gets it first. False when that fails: the next connection leads here again.
   */
  private async waitForStoredData(sensor: TavoDevice): Promise<boolean> {
    const isConnected = () => this.peripheralStore.connectedDevices.get(sensor.info.id) === sensor;
    const isOver = () => sensor.data.offlineData !== 'on their way' || !isConnected();
    await when(isOver, {timeout: DOWNLOAD_TIMEOUT}).catch(() => {});
    return sensor.data.offlineData === 'on the phone' && isConnected();
  }

  private chooseImageFor(fw: string): void {
    this.isStandupDfu = true;
    this.isSoftDeviceUpdate = isVersionBelow(fw, MINIMUM_VERSION_FOR_SOFT);
    this.preparations();
  }

  /** Without its image an update must not begin: it would leave the sensor in its bootloader. */
  private async hasImage(): Promise<boolean> {
    const size = await files.getSize(this.imagePath).catch(() => 0);
    if (size === 0) {
      log(LogSeverity.ERROR, QAEvents.DFU_FAILED, `${LogEventProps.ERROR}: No ${this.dfuFileName}`);
    }
    return size > 0;
  }

  private async update(
    {id, name, fw}: Bootloader & {fw?: string},
    reachBootloader: () => Promise<Bootloader | undefined>,
  ): Promise<void> {
    if (this.isTransferring) {
      return;
    }
    const transfer = {};
    this.transfer = transfer;
    this.isOwnerPresent = session.track();
    const sensor: UpdatedSensor = {id, name, isOwnerPresent: this.isOwnerPresent};
    const versions = `DFU from fw: ${fw} to ${this.targetFwVersion} `;
    log(LogSeverity.DEBUG, QAEvents.DFU_STARTED, versions);
    void Analytics.sendEvent(AnalyticEvents.fw_update, {type: 'half'});
    this.begin();
    let bootloader: Bootloader | undefined;
    let failure = '';
    try {
      if (!(await this.hasImage())) {
        this.handleDFUFailedState(AnalyticEvents.fw_update_fail, DFUState.Failed);
        return;
      }
      bootloader = await reachBootloader();
      if (bootloader) {
        await this.startDFUDataTransfer(this.getDFUFilePath(), bootloader);
      } else {
        failure = 'Err in switching device to DFU mode';
      }
    } catch (error) {
      failure = `Err in starting DFU ${getErrorMessage(error)}`;
    }
    if (failure && bootloader) {
      // While it is connected, it doesn't advertise, and the next attempt would not find it.
      await BluetoothService.disconnect([bootloader.id]);
    }
    if (this.transfer !== transfer) {
      return;
    }
    this.transfer = undefined;
    if (failure) {
      const text = `${LogEventProps.ERROR}: ${failure}, ${versions}`;
      log(LogSeverity.ERROR, QAEvents.DFU_FAILED, text);
      await this.handleFailedDFU(sensor);
      return;
    }
    log(LogSeverity.DEBUG, QAEvents.DFU_SUCCESS, `Successfull Upgraded DFU, ${versions}`);
    await this.restartDFU(
      sensor,
      DFUState.Finished,
      AnalyticEvents.fw_update_success,
      RECONNECTS_AFTER_SUCCESS,
    );
  }

  private begin(): void {
    this.setLoading(false);
    this.setInDfu(true);
    this.setProgress(this.lastTransferPercentage);
    this.addListeners();
    this.setState(DFUState.Started);
    this.setTimestamp(Date.now());
  }

  private onProgress({percent, currentPart, partsTotal}: TransferProgress): void {
    const total = Math.round((100 * (currentPart - 1) + percent) / partsTotal);
    this.setTimestamp(Date.now());
    this.setProgress(Math.max(total, this.lastTransferPercentage));
  }
}

const log = (severity: LogSeverity, event: QAEvent, text: string): void =>
  Logger.log(severity, LogTag.DFU, event, text);

/** The next search starts Bluetooth by itself. */
const ignoreFailedStart = () => {};
