import {makeAutoObservable, observable} from 'mobx';
import {AnalyticAttributes} from '@/constants/analyticProperties';
import {LogEventProps} from '@/constants/logEventProps';
import {QAEvents} from '@/constants/logEvents';
import {BluetoothService} from '@/device/BluetoothService';
import {logBluetooth, logBluetoothError} from '@/device/bluetoothLog';
import type {FoundDevice} from '@/device/SensorScan';
import {ConnectionMode} from '@/device/sensorCodes';
import {type SensorSurroundings, TavoDevice} from '@/device/TavoDevice';
import {bluetooth} from '@/platform/bluetooth';
import {setAnalyticsAttribute} from '@/services/analytics/controlAnalytics';
import {Logger} from '@/services/logger/Logger';
import {session} from '@/services/session';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {unawaited} from '@/utils/unawaited';
import {buildConnectWithRetriesConfig} from '@/utils/userUtils';
import type {UserStore} from '../user/UserStore';
import {
  type ConnectConfig,
  ConnectionAttempt,
  type ConnectWithRetriesConfig,
} from './ConnectionAttempt';
import {DfuManager} from './DfuManager';
import {isInBootloader} from './findWanted';

export type {ConnectWithRetriesConfig} from './ConnectionAttempt';

/** By the id of its sensor: percent, null while unknown. */
export type DeviceBatteryLevel = Record<string, number | null>;

/** One request to connect, with all its attempts. */
interface ConnectionLoop {
  /** The attempt under way is the last. */
  isCancelled: boolean;
  /** No screen waits for it, so a failure isn't counted. */
  isSilent: boolean;
}

/** Finds and connects the user's sensors, and knows those that are connected. */
export class PeripheralStore {
  readonly connectedDevices = observable.map<string, TavoDevice>({}, {deep: false});
  isTryingToConnect = false;
  /** Loops that ended without a sensor since the last reset, but for the silent ones. */
  connectAttempts = 0;
  connectAttemptsForLogger = 0;
  readonly dfuManager: DfuManager = new DfuManager(this);

  /** The loop of the moment. An older one that ends late changes nothing. */
  private loop: ConnectionLoop | undefined;
  private attempt: ConnectionAttempt | undefined;
  private lastAttempt: Promise<unknown> = Promise.resolve();
  /** By id of a connected sensor: ends the watch for its disconnection. */
  private readonly watches = new Map<string, () => void>();
  /** Those that were brought up to the last step. */
  private readonly readyDevices = new WeakSet<TavoDevice>();

  constructor(readonly rootStore: SensorSurroundings & {readonly userStore: UserStore}) {
    makeAutoObservable<this, 'loop' | 'attempt' | 'lastAttempt' | 'watches' | 'readyDevices'>(
      this,
      {
        rootStore: false,
        connectedDevices: false,
        connectAttemptsForLogger: false,
        dfuManager: false,
        loop: false,
        attempt: false,
        lastAttempt: false,
        watches: false,
        readyDevices: false,
        hasReadyDevice: false,
      },
      {autoBind: true},
    );
  }

  /** Returns what ends it. */
  start(): () => void {
    const stopFollowingSession = session.onEnd(() => this.leaveUser());
    return () => {
      stopFollowingSession();
      this.leaveUser();
      this.dfuManager.stop();
    };
  }

  get userStore(): UserStore {
    return this.rootStore.userStore;
  }

  /** The sensor that connected first. */
  get currentDevice(): TavoDevice | undefined {
    const [first] = this.connectedDevices.values();
    return first;
  }

  get allBatteryLevels(): DeviceBatteryLevel[] {
    return [...this.connectedDevices.values()].map(({info, power}) => ({
      [info.id]: power.batteryLevel ?? null,
    }));
  }

  get isBluetoothReady(): boolean {
    return BluetoothService.hasPermissions;
  }

  /** Whether a sensor can be used. One that failed on the way up is connected, but tells nothing. */
  hasReadyDevice(): boolean {
    return [...this.connectedDevices.keys()].some(this.isReady);
  }

  /**
   * Never rejects; afterwards `connectedDevices` tells whether a sensor was found. While another call
   * goes on, or an update has the sensor, this one leaves it to them.
   */
  async connectWithRetries(config: ConnectWithRetriesConfig = {retries: 1}): Promise<void> {
    const isSilent = config.silentConnection ?? false;
    if (this.loop || this.dfuManager.isTransferring) {
      if (this.loop && !isSilent) {
        // From now on somebody waits who has to hear of a failure.
        this.loop.isSilent = false;
      }
      return;
    }
    const loop: ConnectionLoop = {isCancelled: false, isSilent};
    this.loop = loop;
    this.updateTryingToConnect(true);
    // Two attempts at a time would take the sensor from each other, and this one may still be ending.
    await this.lastAttempt;
    let isConnected = false;
    for (let left = config.retries; left > 0 && !isConnected; left -= 1) {
      if (this.loop !== loop || loop.isCancelled) {
        break;
      }
      this.connectAttemptsForLogger += 1;
      const attempt = this.tryToConnect(this.getTarget(config));
      this.lastAttempt = attempt;
      isConnected = await attempt;
    }
    if (this.loop !== loop) {
      return;
    }
    if (isConnected || loop.isCancelled) {
      this.resetConnectAttempts();
    } else if (!loop.isSilent) {
      this.increaseConnectAttempts();
    }
    this.endLoop();
  }

  /** One attempt. Rejects when a sensor was reached but could not be brought up. */
  async connect({
    mode = ConnectionMode.LAST,
    ...config
  }: ConnectConfig & {mode?: ConnectionMode}): Promise<ReadonlyMap<string, TavoDevice>> {
    const readyId = config.id?.find(this.isReady);
    if (readyId) {
      await this.connectedDevices.get(readyId)?.setMode(mode);
      return this.connectedDevices;
    }
    const attempt = new ConnectionAttempt(config, this.connectAttemptsForLogger);
    this.attempt = attempt;
    await this.dropUnfinished();
    const devices = await attempt.run();
    const [first] = devices;
    if (first && isInBootloader(first)) {
      await this.enableDfuMode(first);
    } else if (first) {
      await this.bringUp(devices, mode);
    }
    return this.connectedDevices;
  }

  async initDevices(devices: readonly FoundDevice[], mode: ConnectionMode): Promise<void> {
    for (const found of devices) {
      const {id} = found;
      const device = new TavoDevice(found, this.rootStore);
      this.register(id, device);
      await device.init(mode);
      if (this.connectedDevices.get(id) !== device) {
        throw new Error(`Lost ${id}`);
      }
      this.readyDevices.add(device);
      setAnalyticsAttribute(AnalyticAttributes.macAddress, id);
    }
    await this.dfuManager.onConnectedDevices(this.connectedDevices);
  }

  onDisconnected(reason: string | undefined, {id, macAddress}: FoundDevice): void {
    const error = reason ? `, ${LogEventProps.ERROR}: ${reason}` : '';
    const text = `${LogEventProps.MAC_ADDRESS}: ${macAddress}${error}`;
    logBluetooth('DEBUG', QAEvents.DEVICE_DISCONNECTED, text);
    this.remove(id);
  }

  /** Ends the search for sensors as well. They leave `connectedDevices` when the phone reports it. */
  async disconnect(): Promise<void> {
    const ids = new Set([...this.watches.keys(), ...(this.attempt?.reachingFor ?? [])]);
    this.attempt?.giveUp();
    this.endLoop();
    await BluetoothService.disconnect([...ids]);
  }

  /** Hands a sensor in its bootloader to the update, which connects again when it is through. */
  async enableDfuMode(sensor: FoundDevice): Promise<void> {
    if (!(await this.dfuManager.canTakeOver())) {
      await BluetoothService.disconnect([sensor.id]);
      throw new Error(`${sensor.id} waits in its bootloader, and there is no update for it`);
    }
    this.endLoop();
    unawaited('Update', this.dfuManager.startDFUProcess({info: sensor}));
  }

  updateTryingToConnect(isTrying: boolean): void {
    this.isTryingToConnect = isTrying;
  }

  /** Asks the loop of the moment to make no further attempt. Later ones start afresh. */
  updateCancelConnectWithRetries(isCancelled: boolean): void {
    if (this.loop) {
      this.loop.isCancelled = isCancelled;
    }
  }

  resetConnectAttempts(): void {
    this.connectAttempts = 0;
    this.connectAttemptsForLogger = 0;
  }

  increaseConnectAttempts(): void {
    this.connectAttempts += 1;
  }

  private isReady(id: string): boolean {
    const device = this.connectedDevices.get(id);
    return device !== undefined && this.readyDevices.has(device);
  }

  private endLoop(): void {
    this.loop = undefined;
    this.attempt = undefined;
    this.updateTryingToConnect(false);
  }

  /** The user's own sensors, unless the caller names others or there are none. */
  private getTarget({id, mode, retries, ...config}: ConnectWithRetriesConfig) {
    const {hasPaired, pairedDevices} = this.userStore;
    const paired = id?.length
      ? null
      : buildConnectWithRetriesConfig(hasPaired, pairedDevices ?? [], retries);
    return {...(paired ?? {...config, id}), mode};
  }

  private async tryToConnect(target: Parameters<PeripheralStore['connect']>[0]): Promise<boolean> {
    try {
      await this.connect(target);
      return this.hasReadyDevice();
    } catch (error) {
      logBluetoothError(`Error in connectWithRetries ${getErrorMessage(error)} `);
      return false;
    }
  }

  private async bringUp(devices: readonly FoundDevice[], mode: ConnectionMode): Promise<void> {
    try {
      for (const device of devices) {
        this.watch(device);
      }
      await BluetoothService.discoverServicesAndCharacteristics(devices);
      await session.keep(this.initDevices(devices, mode));
    } catch (error) {
      logBluetoothError(
        `Error in discoverServicesAndCharacteristics or init devices ${getErrorMessage(error)}`,
      );
      throw error;
    }
    // The server can take its time.
    unawaited('Pairing', this.userStore.pairDevices([...this.connectedDevices.values()]));
  }

  private watch(device: FoundDevice): void {
    this.watches.get(device.id)?.();
    this.watches.set(
      device.id,
      bluetooth.watchDisconnection(device.id, reason => this.onDisconnected(reason, device)),
    );
  }

  private register(id: string, device: TavoDevice): void {
    if (!this.watches.has(id)) {
      throw new Error(`Lost ${id}`);
    }
    this.connectedDevices.set(id, device);
  }

  private remove(id: string): void {
    this.watches.get(id)?.();
    this.watches.delete(id);
    const device = this.connectedDevices.get(id);
    if (device) {
      device.onDestroy();
      this.connectedDevices.delete(id);
      Logger.setTavoDeviceInfo();
    }
  }

  /** Sensors that failed on the way up keep their connection, and would not be found again. */
  private async dropUnfinished(): Promise<void> {
    for (const id of [...this.watches.keys()]) {
      if (!this.isReady(id)) {
        await BluetoothService.disconnect([id]);
        this.remove(id);
      }
    }
  }

  /** The next user has a sensor of their own. Until this one is disconnected, nobody listens to it. */
  private leaveUser(): void {
    this.resetConnectAttempts();
    this.dfuManager.leaveUser();
    if (this.isTryingToConnect || this.connectedDevices.size > 0) {
      unawaited('Disconnecting', this.disconnect());
    }
    for (const id of [...this.connectedDevices.keys()]) {
      this.remove(id);
    }
  }
}
