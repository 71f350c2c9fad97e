import {observable} from 'mobx';
import {AnalyticAttributes} from '@/constants/analyticProperties';
import {LogEventProps} from '@/constants/logEventProps';
import {QAEvents} from '@/constants/logEvents';
import {BluetoothService} from '@/device/BluetoothService';
import {logBluetooth, logBluetoothError} from '@/device/bluetoothLog';
import {type FoundDevice, isInBootloader} from '@/device/SensorScan';
import {ConnectionMode} from '@/device/sensorCodes';
import {type SensorSurroundings, TavoDevice} from '@/device/TavoDevice';
import {bluetooth} from '@/platform/bluetooth';
import {setAnalyticsAttribute} from '@/services/analytics/controlAnalytics';
import {Logger} from '@/services/logger/Logger';
import {session} from '@/services/session';
import {combineEnds} from '@/utils/combineEnds';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {makeReactive} from '@/utils/makeReactive';
import {sleep} from '@/utils/sleep';
import {unawaited} from '@/utils/unawaited';
import {buildConnectWithRetriesConfig} from '@/utils/userUtils';
import type {UserStore} from '../user/UserStore';
import {
  type ConnectConfig,
  ConnectionAttempt,
  type ConnectWithRetriesConfig,
} from './ConnectionAttempt';
import {DfuManager} from './DfuManager';
import {keepCounting} from './keepCounting';

export type {ConnectWithRetriesConfig} from './ConnectionAttempt';

/** By the id of its sensor: percent, null while unknown. */
export type DeviceBatteryLevel = Record<string, number | null>;

/** One request to connect, with all its attempts. */
interface ConnectionLoop {
  /** Attempts that may follow the one under way. */
  left: number;
  /** A sensor was reached and lost again. It is near, so one more attempt follows. */
  hasLostSensor: boolean;
  /** The attempt under way is the last. */
  isCancelled: boolean;
  /** No screen waits for it, so a failure isn't counted. */
  isSilent: boolean;
}

/** The phone's connection to one sensor. */
interface Link {
  device?: TavoDevice;
  /** Ends the watch for its disconnection. */
  end: () => void;
}

/** ms between the first two attempts of a loop. Each further pause is twice as long. */
const FIRST_PAUSE = 1000;

/** How often a sensor that fails again and again is connected anew. */
const MAX_RENEWALS = 3;
/** With their pauses they take about half a minute, and two while the sensor is away. */
const RENEWAL_ATTEMPTS = 5;
/** A sensor that has worked for so long may fail as often again, in ms. */
const TROUBLE_FREE_TIME = 600_000;

/**
 * Finds and connects the user's sensors. A sensor is connected for the app when it is ready: set up
 * whole, in the mode that the app wants, and telling what it measures. `connectedDevices` holds these
 * alone. Any other one is being made ready, or the phone lets go of it.
 */
export class PeripheralStore {
  readonly connectedDevices = observable.map<string, TavoDevice>({}, {deep: false});
  isTryingToConnect = false;
  /** Loops that ended without a sensor since the last reset, but for the silent ones. */
  connectAttempts = 0;
  connectAttemptsForLogger = 0;
  /** The sensor was let go, so that it records by itself until the user comes back. */
  isLeftAlone = false;
  readonly dfuManager: DfuManager = new DfuManager(this);

  /** The loop of the moment. An older one that ends late changes nothing. */
  private loop: ConnectionLoop | undefined;
  private attempt: ConnectionAttempt | undefined;
  private lastAttempt: Promise<unknown> = Promise.resolve();
  /** By the sensor's id, ready or not. */
  private readonly links = new Map<string, Link>();
  /** The mode that a sensor had not taken when it was lost. The next connection sees to it. */
  private owedMode: ConnectionMode | undefined;
  private renewals = 0;
  /** The sensor was connected anew because it told no measurements. */
  private wasSilent = false;

  constructor(readonly rootStore: SensorSurroundings & {readonly userStore: UserStore}) {
    makeReactive(this, {
      untracked: store => [
        store.rootStore,
        store.connectedDevices,
        store.connectAttemptsForLogger,
        store.dfuManager,
        store.loop,
        store.attempt,
        store.lastAttempt,
        store.links,
        store.owedMode,
        store.renewals,
        store.wasSilent,
      ],
    });
  }

  /** Returns what ends it. */
  start(): () => void {
    return combineEnds(
      session.onEnd(() => this.leaveUser()),
      () => this.leaveUser(),
      () => this.dfuManager.stop(),
      keepCounting(this),
    );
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

  get isConnected(): boolean {
    return this.connectedDevices.size > 0;
  }

  /**
   * Never rejects; afterwards `connectedDevices` tells whether a sensor was found. While another call
   * goes on, or an update has the sensor, this one leaves it to them.
   */
  async connectWithRetries(config: ConnectWithRetriesConfig = {retries: 1}): Promise<void> {
    const isSilent = config.silentConnection ?? false;
    if (this.dfuManager.isTransferring) {
      return;
    }
    if (this.loop && !this.loop.isCancelled) {
      // Silent calls come when the user returns to the app, and the attempt under way may be an old one that
      // was frozen with it. Visible ones add no attempt: the dialog of a failure would come twice as late.
      this.loop.left = Math.max(this.loop.left, isSilent ? 1 : config.retries - 1);
      // Somebody who has to hear of a failure waits from now on.
      this.loop.isSilent &&= isSilent;
      return;
    }
    const loop: ConnectionLoop = {
      left: config.retries,
      hasLostSensor: false,
      isCancelled: false,
      isSilent,
    };
    const isOn = () => this.loop === loop && !loop.isCancelled && loop.left > 0;
    this.loop = loop;
    this.updateTryingToConnect(true);
    // Two attempts at a time would take the sensor from each other, and this one may still be ending.
    await this.lastAttempt;
    for (let pause = FIRST_PAUSE; isOn(); pause *= 2) {
      loop.left -= 1;
      this.connectAttemptsForLogger += 1;
      this.lastAttempt = this.tryToConnect(this.getTarget(config));
      await this.lastAttempt;
      if (this.isConnected) {
        break;
      }
      if (isOn()) {
        await sleep(pause);
      }
    }
    if (this.loop !== loop) {
      return;
    }
    if (this.isConnected || loop.isCancelled) {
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
    const ready = config.id?.flatMap(id => this.connectedDevices.get(id) ?? [])[0];
    if (ready) {
      await ready.setMode(mode);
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
      const link = this.links.get(id);
      if (!link) {
        throw new Error(`Lost ${id}`);
      }
      const device = new TavoDevice(found, this.rootStore, {
        onReady: () => this.add(device),
        onFailure: () => this.renew(device),
        onSilence: () => this.handleSilence(device),
      });
      link.device = device;
      await device.init(mode === ConnectionMode.LAST ? (this.owedMode ?? mode) : mode);
      if (this.connectedDevices.get(id) !== device) {
        throw new Error(`Lost ${id}`);
      }
      setAnalyticsAttribute(AnalyticAttributes.macAddress, id);
    }
    await this.dfuManager.onConnectedDevices(this.connectedDevices);
  }

  onDisconnected(reason: string | undefined, {id, macAddress}: FoundDevice): void {
    const error = reason ? `, ${LogEventProps.ERROR}: ${reason}` : '';
    const text = `${LogEventProps.MAC_ADDRESS}: ${macAddress}${error}`;
    logBluetooth('DEBUG', QAEvents.DEVICE_DISCONNECTED, text);
    const device = this.connectedDevices.get(id);
    if (device?.owedMode !== undefined) {
      // Somebody waits for its new mode.
      this.renew(device);
    }
    this.remove(id);
  }

  /** Ends the search for sensors as well. They leave `connectedDevices` when the phone reports it. */
  async disconnect(): Promise<void> {
    const ids = new Set([...this.links.keys(), ...(this.attempt?.reachingFor ?? [])]);
    this.owedMode = undefined;
    this.renewals = 0;
    this.attempt?.giveUp();
    this.endLoop();
    await this.letGo([...ids]);
  }

  /** Hands a sensor in its bootloader to the update, which connects again when it is through. */
  async enableDfuMode(sensor: FoundDevice): Promise<void> {
    if (!(await this.dfuManager.canTakeOver())) {
      await BluetoothService.disconnect([sensor.id]);
      throw new Error(`${sensor.id} waits in its bootloader, and there is no update for it`);
    }
    this.endLoop();
    unawaited('Updating the sensor', this.dfuManager.startDFUProcess({info: sensor}));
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
    this.isLeftAlone = false;
  }

  increaseConnectAttempts(): void {
    this.connectAttempts += 1;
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

  /** Never rejects, and leaves no sensor half set up. */
  private async tryToConnect(target: Parameters<PeripheralStore['connect']>[0]): Promise<void> {
    try {
      await this.connect(target);
    } catch (error) {
      logBluetoothError(`Error in connectWithRetries ${getErrorMessage(error)} `);
    }
    await this.dropUnfinished();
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
      if (this.loop && !this.loop.hasLostSensor) {
        this.loop.hasLostSensor = true;
        this.loop.left = Math.max(this.loop.left, 1);
      }
      throw error;
    }
  }

  private watch(device: FoundDevice): void {
    this.links.get(device.id)?.end();
    this.links.set(device.id, {
      end: bluetooth.watchDisconnection(device.id, reason => this.onDisconnected(reason, device)),
    });
  }

  private add(device: TavoDevice): void {
    const {id} = device.info;
    if (this.links.get(id)?.device !== device) {
      return;
    }
    const isNew = this.connectedDevices.get(id) !== device;
    this.connectedDevices.set(id, device);
    this.owedMode = undefined;
    if (isNew) {
      // At once: users who see that it is connected may close the app. The server can take its time.
      unawaited('Pairing', this.userStore.pairDevices([...this.connectedDevices.values()]));
    }
  }

  private remove(id: string): void {
    const link = this.links.get(id);
    link?.end();
    this.links.delete(id);
    this.forget(link?.device);
    link?.device?.onDestroy();
  }

  /** Returns whether it was ready. */
  private forget(device: TavoDevice | undefined): boolean {
    if (!device || this.connectedDevices.get(device.info.id) !== device) {
      return false;
    }
    this.connectedDevices.delete(device.info.id);
    this.wasSilent = false;
    this.owedMode = device.owedMode;
    Logger.setTavoDeviceInfo();
    return true;
  }

  /** Connects a sensor anew that was ready and has failed. On its way up, its attempt has failed. */
  private renew(device: TavoDevice): void {
    if (!this.forget(device)) {
      return;
    }
    const {connectionId, info} = device;
    this.renewals = Date.now() - connectionId > TROUBLE_FREE_TIME ? 1 : this.renewals + 1;
    if (this.renewals > MAX_RENEWALS) {
      this.isLeftAlone = true;
      unawaited('Disconnecting', this.dropUnfinished());
    } else if (this.loop) {
      this.loop.left += 1;
    } else {
      const search = {id: [info.id], retries: RENEWAL_ATTEMPTS, silentConnection: true};
      unawaited('Connecting anew', this.connectWithRetries(search));
    }
  }

  /** Another connection helps most sensors. One that has told nothing in that one either is left alone. */
  private handleSilence(device: TavoDevice): void {
    this.isLeftAlone = this.wasSilent && !device.data.hasMeasured;
    if (this.isLeftAlone) {
      unawaited('Disconnecting', this.letGo([device.info.id]));
    } else {
      this.renew(device);
      this.wasSilent = true;
    }
  }

  /** Sensors that are not ready keep their connection, and would not be found again. */
  private async dropUnfinished(): Promise<void> {
    const ids = [...this.links.keys()].filter(id => !this.connectedDevices.has(id));
    if (ids.length > 0) {
      await this.letGo(ids);
    }
  }

  private async letGo(ids: readonly string[]): Promise<void> {
    const links = ids.map(id => this.links.get(id));
    for (const link of links) {
      // What fails from now on is no reason to connect it anew.
      link?.device?.onDestroy();
    }
    await BluetoothService.disconnect(ids);
    // Also without the phone's report. Meanwhile the same sensor may have a new connection.
    for (const [index, id] of ids.entries()) {
      if (this.links.get(id) === links[index]) {
        this.remove(id);
      }
    }
  }

  /** The next user has a sensor of their own. Until this one is disconnected, nobody listens to it. */
  private leaveUser(): void {
    this.resetConnectAttempts();
    this.dfuManager.leaveUser();
    if (this.isTryingToConnect || this.links.size > 0) {
      unawaited('Disconnecting', this.disconnect());
    }
    for (const id of [...this.links.keys()]) {
      this.remove(id);
    }
  }
}
