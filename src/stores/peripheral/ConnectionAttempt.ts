import {LogEventProps} from '@/constants/logEventProps';
import {QAEvents} from '@/constants/logEvents';
import {BluetoothService} from '@/device/BluetoothService';
import {BluetoothError, BluetoothErrorType} from '@/device/bluetoothErrors';
import {logBluetooth, logBluetoothError} from '@/device/bluetoothLog';
import {DEFAULT_DEVICES_NUMBER_TO_SEARCH} from '@/device/connectionTimes';
import {type FoundDevice, isInBootloader, type ScanOptions} from '@/device/SensorScan';
import type {ConnectionMode} from '@/device/sensorCodes';
import {phone} from '@/platform/phone';
import {getErrorMessage} from '@/utils/getErrorMessage';

export interface ConnectConfig {
  /** Sensors to look for; any without it. */
  id?: readonly string[];
  numberOfDevices?: number;
  /** ms */
  timeout?: number;
}

export interface ConnectWithRetriesConfig extends ConnectConfig {
  /** The number of attempts. */
  retries: number;
  mode?: ConnectionMode;
  /** A failure goes unnoticed: no dialog counts it. */
  silentConnection?: boolean;
}

/** One attempt to find and connect sensors, as far as the connection itself. */
export class ConnectionAttempt {
  /** Ids of the sensors that are being connected. */
  reachingFor: readonly string[] = [];
  private isGivenUp = false;

  constructor(
    private readonly config: ConnectConfig,
    private readonly number: number,
  ) {}

  /** Nothing may be connected because of it any more. It ends at its next step. */
  giveUp(): void {
    this.isGivenUp = true;
  }

  /**
   * Resolves with the sensors that are connected now: the wanted ones, one in its bootloader, or
   * none. Rejects when the second search for them fails as well.
   */
  async run(): Promise<FoundDevice[]> {
    const devices = await this.reach();
    if (this.isGivenUp && devices.length > 0) {
      await BluetoothService.disconnect(this.reachingFor);
      return [];
    }
    return devices;
  }

  private async reach(): Promise<FoundDevice[]> {
    const {id = [], timeout} = this.config;
    try {
      if (id.length === 0) {
        return await this.scanAndConnect();
      }
      if (phone.os === 'android') {
        return await this.findAndConnect(id);
      }
      return await this.connectKnown(id, timeout);
    } catch (error) {
      logBluetoothError(`Error in connect ${getErrorMessage(error)} will try disconnect`);
      if (this.isGivenUp || !(error instanceof BluetoothError)) {
        return [];
      }
      await BluetoothService.disconnect(error.devices);
      return id.length > 0 && error.devices.length > 0
        ? this.connectFound(await this.scanFor(id))
        : [];
    }
  }

  /** The first pairing. */
  private async scanAndConnect(): Promise<FoundDevice[]> {
    const {numberOfDevices = DEFAULT_DEVICES_NUMBER_TO_SEARCH} = this.config;
    logBluetooth('INFO', QAEvents.SCAN_STARTED, `${LogEventProps.CONNECT_ATTEMPT}: ${this.number}`);
    try {
      let found = await this.scan({numberOfDevices});
      if (found.length === 0) {
        found = await this.scan({numberOfDevices, isDFUInProgress: true});
      }
      const [first] = found;
      if (first && isInBootloader(first)) {
        return await this.connectBootloader([first]);
      }
      if (found.length !== numberOfDevices) {
        throw new BluetoothError(BluetoothErrorType.NotEnoughDevices);
      }
      return await this.connect(found);
    } catch (error) {
      logBluetoothError(`Error in scan and connect ${getErrorMessage(error)}`);
      throw error;
    }
  }

  private async findAndConnect(ids: readonly string[]): Promise<FoundDevice[]> {
    const found = await this.scan({
      isWanted: isAmong(ids),
      id: ids,
      timeout: this.config.timeout,
    });
    return this.connectFound(found.length > 0 ? found : await this.scanFor(ids));
  }

  /** The sensors may have been switched on only now, or wait in their bootloader under another id. */
  private scanFor(ids: readonly string[]): Promise<FoundDevice[]> {
    return this.scan({isWanted: isAmong(ids), isDFUInProgress: true});
  }

  private connectFound(found: FoundDevice[]): Promise<FoundDevice[]> {
    const bootloaders = found.filter(isInBootloader);
    return bootloaders.length > 0 ? this.connectBootloader(bootloaders) : this.connect(found);
  }

  /** Those of the sensors that are there; the others don't keep them from the user. */
  private async connectKnown(ids: readonly string[], timeout?: number): Promise<FoundDevice[]> {
    const devices: FoundDevice[] = [];
    let failure: unknown;
    for (const id of ids) {
      this.reachFor(ids);
      try {
        devices.push(...(await BluetoothService.connectById(id, timeout)));
      } catch (error) {
        failure = error;
      }
    }
    if (devices.length === 0) {
      throw failure;
    }
    return devices;
  }

  private scan(options: ScanOptions): Promise<FoundDevice[]> {
    this.reachFor([]);
    return BluetoothService.startScan(options);
  }

  private async connect(devices: FoundDevice[]): Promise<FoundDevice[]> {
    this.reachFor(devices.map(({id}) => id));
    await BluetoothService.connect(devices);
    return devices;
  }

  private async connectBootloader([sensor]: FoundDevice[]): Promise<FoundDevice[]> {
    if (!sensor) {
      return [];
    }
    this.reachFor([sensor.id]);
    await BluetoothService.connectByMacId(sensor.id);
    return [sensor];
  }

  private reachFor(ids: readonly string[]): void {
    if (this.isGivenUp) {
      throw new Error('Given up');
    }
    this.reachingFor = ids;
  }
}

/** Also one in its bootloader. Earlier versions of the app kept an iPhone's ids in upper case. */
const isAmong = (ids: readonly string[]) => {
  const wanted = ids.map(id => id.toLowerCase());
  return (device: FoundDevice): boolean =>
    wanted.includes(device.id.toLowerCase()) || isInBootloader(device);
};
