import {reaction} from 'mobx';
import {BluetoothState} from '@/constants/bluetoothState';
import {LogEventProps} from '@/constants/logEventProps';
import {QAEvents} from '@/constants/logEvents';
import {bluetooth} from '@/platform/bluetooth';
import type {AdapterState, ConnectOptions, FoundPeripheral} from '@/platform/bluetooth/types';
import {locationServices} from '@/platform/locationServices';
import type {Permission} from '@/platform/permissions/types';
import {phone} from '@/platform/phone';
import {Logger} from '@/services/logger/Logger';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {makeReactive} from '@/utils/makeReactive';
import {Runs} from '@/utils/Runs';
import {sleep} from '@/utils/sleep';
import {Turns} from '@/utils/Turns';
import {withTimeout} from '@/utils/withTimeout';
import {
  BluetoothError,
  BluetoothErrorType,
  ConnectionRequirementError,
  ConnectionRequirementErrorType,
} from './bluetoothErrors';
import {logBluetooth, logBluetoothError} from './bluetoothLog';
import {DEFAULT_SCAN_TIMEOUT, IOS_BLUETOOTH_STATE_DELAY} from './connectionTimes';
import {
  checkBluetoothAllowed,
  checkBluetoothIsOn,
  checkLocationEnabled,
  checkLocationPermission,
  hasAndroidBluetoothPermissions,
  LocationPermissionsStatus,
  type PermissionResults,
  requestBluetoothAllowed,
  requestLocationPermission,
} from './permissions';
import {ScanPace} from './ScanPace';
import {type FoundDevice, type ScanOptions, SensorScan} from './SensorScan';

/** By requirement: what the user or the phone said, null until asked. */
export type PermissionsStatus = Partial<
  Record<
    'ACCESS_FINE_LOCATION' | 'BLUETOOTH_SCAN' | 'BLUETOOTH_CONNECT',
    'granted' | 'denied' | null
  > & {LOCATION_ON: boolean | null}
>;

/** The tests in their order. */
type PermissionsConfig = Readonly<Record<string, {readonly cb: () => Promise<void>}>>;

const ANDROID_CONNECTION: ConnectOptions = {
  autoConnect: true,
  refreshCache: true,
  timeout: DEFAULT_SCAN_TIMEOUT,
};

/** Limit of what the phone answers by itself, without the user or a sensor, in ms. */
const PHONE_TIMEOUT = 5000;

/**
 * The app's one way to the phone's Bluetooth: asks for what a search for sensors needs, finds sensors
 * and connects them.
 */
export class SensorBluetooth {
  state = BluetoothState.Unknown;
  /** Empty until the first start. */
  permissionsStatus: PermissionsStatus = {};
  private permissionsConfig: PermissionsConfig | undefined;
  /** Ends the subscriptions of the Bluetooth manager; undefined unless it runs. */
  private manager: (() => void)[] | undefined;
  private starting: Promise<void> | undefined;
  private tests = new Turns();
  /** The latest one. */
  private scan: SensorScan | undefined;
  private scanPace = new ScanPace();
  /** Each call of `disconnect` ends what was wanted before. */
  private readonly wishes = new Runs();

  constructor() {
    makeReactive(this, {
      untracked: store => [
        store.permissionsConfig,
        store.manager,
        store.starting,
        store.tests,
        store.scan,
        store.scanPace,
        store.wishes,
      ],
    });
  }

  get hasPermissions(): boolean {
    const statuses = Object.values(this.permissionsStatus);
    return (
      this.state === BluetoothState.On &&
      statuses.length > 0 &&
      statuses.every(status => status === true || status === 'granted')
    );
  }

  /** Starts Bluetooth anew unless everything is in order. Calls at the same time share one start. */
  init(): Promise<void> {
    if (this.manager && this.hasPermissions) {
      return Promise.resolve();
    }
    if (!this.starting) {
      const starting = this.start().finally(() => {
        if (this.starting === starting) {
          this.starting = undefined;
        }
      });
      this.starting = starting;
    }
    return this.starting;
  }

  async restartManager(): Promise<void> {
    if (!this.starting) {
      this.destroyManager();
    }
    await this.init();
  }

  stop(): void {
    this.scan?.stop();
    this.destroyManager();
    this.permissionsConfig = undefined;
    // What is still under way is not for the next start to wait for.
    this.starting = undefined;
    this.tests = new Turns();
    this.scanPace = new ScanPace();
  }

  async startManger(): Promise<void> {
    logBluetooth('DEBUG', QAEvents.START_MANAGER);
    await withTimeout(bluetooth.start(), PHONE_TIMEOUT, 'The start of Bluetooth');
    const manager = [
      bluetooth.watchState(this.onStateChange),
      locationServices.watch(this.onLocationStatusChange),
    ];
    this.manager = manager;
    if (phone.os === 'ios') {
      await sleep(IOS_BLUETOOTH_STATE_DELAY);
    }
    this.onStateChange(await withTimeout(bluetooth.readState(), PHONE_TIMEOUT, 'The state'));
    await this.scanAllRequirements();
    if (this.manager === manager) {
      manager.push(
        reaction(
          () => this.state,
          state => Logger.updateBleStatus({state, permissionsStatus: this.permissionsStatus}),
          {fireImmediately: true},
        ),
      );
    }
  }

  destroyManager(): void {
    if (!this.manager) {
      return;
    }
    logBluetooth('DEBUG', QAEvents.DESTROY_MANAGER);
    for (const end of this.manager) {
      end();
    }
    this.manager = undefined;
    bluetooth.stop();
  }

  getState(adapterState: AdapterState): BluetoothState {
    if (adapterState === 'PoweredOn') {
      return BluetoothState.On;
    }
    return adapterState === 'Unknown' ? BluetoothState.Unknown : BluetoothState.Off;
  }

  onStateChange(adapterState: AdapterState): void {
    this.state = this.getState(adapterState);
  }

  onLocationStatusChange(isOn: boolean): void {
    if (phone.os === 'android') {
      this.permissionsStatus.LOCATION_ON = isOn;
    }
  }

  getPlatformPermissions(): {
    permissionsStatus: PermissionsStatus;
    permissionsConfig: PermissionsConfig;
  } {
    const bluetoothAllowed = {cb: this.initCheckBluetoothAllowed};
    const bluetoothOn = {cb: this.initBluetoothOn};
    if (phone.os === 'ios') {
      return {
        permissionsStatus: {BLUETOOTH_CONNECT: null},
        permissionsConfig: {bluetoothAllowed, bluetoothOn},
      };
    }
    const locationStatus = {ACCESS_FINE_LOCATION: null, LOCATION_ON: null};
    const locationConfig = {
      locationAllowed: {cb: this.initLocationAllowed},
      locationOn: {cb: this.initLocationIsOn},
    };
    return hasAndroidBluetoothPermissions()
      ? {
          permissionsStatus: {...locationStatus, BLUETOOTH_SCAN: null, BLUETOOTH_CONNECT: null},
          permissionsConfig: {...locationConfig, bluetoothAllowed, bluetoothOn},
        }
      : {permissionsStatus: locationStatus, permissionsConfig: {...locationConfig, bluetoothOn}};
  }

  initPermissions(): PermissionsConfig {
    const {permissionsStatus, permissionsConfig} = this.getPlatformPermissions();
    this.permissionsStatus = permissionsStatus;
    this.permissionsConfig = Object.freeze(permissionsConfig);
    return permissionsConfig;
  }

  /**
   * Tests what scans need, and asks the user for what is missing. Rejects with the first requirement
   * that is not met, unless told to go through all of them. One call waits for the one before it, so
   * that the user is asked once.
   */
  checkAllRequirements(isRaising = true): Promise<void> {
    return this.tests.take(async () => {
      for (const {cb} of Object.values(this.permissionsConfig ?? this.initPermissions())) {
        await (isRaising ? cb() : cb().catch(ignoreNotedRefusal));
      }
    });
  }

  scanAllRequirements(): Promise<void> {
    return this.checkAllRequirements(false);
  }

  async initLocationAllowed(): Promise<void> {
    const isAllowed =
      (await checkLocationPermission()) === LocationPermissionsStatus.GRANTED ||
      (await requestLocationPermission()) === 'granted';
    this.setStatus('ACCESS_FINE_LOCATION', isAllowed);
    if (!isAllowed) {
      throw new ConnectionRequirementError(ConnectionRequirementErrorType.LOCATION, 'denied');
    }
  }

  async initLocationIsOn(): Promise<void> {
    const isOn = await checkLocationEnabled();
    this.onLocationStatusChange(isOn);
    if (!isOn) {
      throw new ConnectionRequirementError(ConnectionRequirementErrorType.LOCATION, 'unavailable');
    }
  }

  async initCheckBluetoothAllowed(): Promise<void> {
    const wanted: readonly Permission[] =
      phone.os === 'ios' ? ['bluetooth'] : ['bluetoothConnect', 'bluetoothScan'];
    const isAllowed =
      areGranted(await checkBluetoothAllowed(wanted)) ||
      areGranted(await requestBluetoothAllowed(wanted));
    this.setStatus('BLUETOOTH_CONNECT', isAllowed);
    this.setStatus('BLUETOOTH_SCAN', isAllowed);
    if (!isAllowed) {
      throw new ConnectionRequirementError(ConnectionRequirementErrorType.BLUETOOTH, 'denied');
    }
  }

  async initBluetoothOn(): Promise<void> {
    if (await checkBluetoothIsOn()) {
      return;
    }
    if (phone.os === 'android' && this.manager) {
      logBluetooth('INFO', QAEvents.ENABLE_BLUETOOTH);
      if ((await bluetooth.readState()) === 'PoweredOn') {
        return;
      }
    }
    throw new ConnectionRequirementError(ConnectionRequirementErrorType.BLUETOOTH, 'unavailable');
  }

  /** Android asks the user to switch Bluetooth on. Never rejects. */
  async enableAndroidBluetooth(): Promise<void> {
    try {
      await bluetooth.askToSwitchOn();
    } catch (error) {
      logBluetoothError(`in enableAndroidBluetooth: ${getErrorMessage(error)}`);
    }
  }

  /** Resolves with as many sensors as wanted, or with those found when the time is up. */
  async startScan(options: ScanOptions = {}): Promise<FoundDevice[]> {
    await this.ensureStarted();
    // The phone runs one scan at a time.
    this.scan?.stop();
    this.scan = new SensorScan(options, this.scanPace);
    return this.scan.run();
  }

  /** One after the other; the first failure ends it. */
  async connect(devices: readonly FoundDevice[]): Promise<void> {
    for (const {id, macAddress} of devices) {
      try {
        await connectPeripheral(id, phone.os === 'android' ? ANDROID_CONNECTION : {});
      } catch {
        throw new BluetoothError(BluetoothErrorType.ConnectionError, undefined, getIds(devices));
      }
      logBluetooth('DEBUG', QAEvents.DEVICE_CONNECTED, `device: ${macAddress}`);
    }
  }

  async connectById(
    idOrIds: string | readonly string[],
    timeout = DEFAULT_SCAN_TIMEOUT,
  ): Promise<FoundDevice[]> {
    await this.ensureStarted();
    const ids = typeof idOrIds === 'string' ? [idOrIds] : idOrIds;
    const connected: FoundDevice[] = [];
    for (const id of ids) {
      try {
        const options = phone.os === 'android' ? {...ANDROID_CONNECTION, timeout} : {timeout};
        connected.push(await connectPeripheral(id, options));
      } catch (error) {
        throw new BluetoothError(BluetoothErrorType.ConnectByIdError, error, ids);
      }
      logBluetooth('INFO', QAEvents.DEVICE_CONNECTED, `device: ${id}`);
    }
    return connected;
  }

  /** For a sensor in its bootloader. */
  async connectByMacId(id: string): Promise<void> {
    try {
      await connectPeripheral(id, {});
    } catch (error) {
      throw new BluetoothError(BluetoothErrorType.ConnectionError, error, [id]);
    }
  }

  async discoverServicesAndCharacteristics(devices: readonly FoundDevice[]): Promise<void> {
    for (const {id} of devices) {
      try {
        const discovery = bluetooth.discoverServices(id);
        await withTimeout(discovery, DEFAULT_SCAN_TIMEOUT, 'The discovery of services');
      } catch (error) {
        const ids = getIds(devices);
        throw new BluetoothError(BluetoothErrorType.CharacteristicsDiscoveryError, error, ids);
      }
    }
  }

  /** Ends a scan as well. Never rejects: the phone reports each connection that ends. */
  async disconnect(ids: readonly string[]): Promise<void> {
    const list = `${LogEventProps.DEVICES_LIST}: ${ids.join(',')}`;
    logBluetooth('DEBUG', QAEvents.DEVICE_DISCONNECT, list);
    logBluetooth('DEBUG', QAEvents.SCAN_STOPPED);
    this.wishes.end();
    this.scan?.stop();
    for (const id of ids) {
      try {
        await withTimeout(bluetooth.disconnect(id), PHONE_TIMEOUT, 'The disconnection');
      } catch (error) {
        logBluetoothError(`in cancelDeviceConnection: ${getErrorMessage(error)}`);
      }
    }
  }

  private async start(): Promise<void> {
    this.destroyManager();
    await this.startManger();
  }

  /** Also rejects when `disconnect` is called meanwhile: it ends what has not quite begun as well. */
  private async ensureStarted(): Promise<void> {
    const isWanted = this.wishes.track();
    try {
      await this.init();
    } catch (error) {
      throw new BluetoothError(BluetoothErrorType.Unavailable, error);
    }
    if (!isWanted()) {
      throw new Error('No longer wanted');
    }
  }

  /** Only where the phone has the requirement. */
  private setStatus(
    requirement: 'ACCESS_FINE_LOCATION' | 'BLUETOOTH_SCAN' | 'BLUETOOTH_CONNECT',
    isGranted: boolean,
  ): void {
    if (requirement in this.permissionsStatus) {
      this.permissionsStatus[requirement] = isGranted ? 'granted' : 'denied';
    }
  }
}

const getIds = (devices: readonly FoundDevice[]): string[] => devices.map(({id}) => id);

const areGranted = (results: PermissionResults): boolean =>
  Object.values(results).every(result => result === 'granted');

/** The requirement's status tells of it. */
const ignoreNotedRefusal = () => {};

/** The phone has to know the limit, too: an iPhone would go on trying for ever. */
const connectPeripheral = (
  id: string,
  {timeout = DEFAULT_SCAN_TIMEOUT, ...options}: ConnectOptions,
): Promise<FoundPeripheral> =>
  withTimeout(bluetooth.connect(id, {...options, timeout}), timeout, 'The connection');

export const BluetoothService = new SensorBluetooth();
