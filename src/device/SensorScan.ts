import {LogEventProps} from '@/constants/logEventProps';
import {QAEvents} from '@/constants/logEvents';
import {bluetooth} from '@/platform/bluetooth';
import type {FoundPeripheral} from '@/platform/bluetooth/types';
import {Countdown} from '@/utils/Countdown';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {sleep} from '@/utils/sleep';
import {BluetoothError, BluetoothErrorType} from './bluetoothErrors';
import {logBluetooth, logBluetoothError} from './bluetoothLog';
import {DEFAULT_DEVICES_NUMBER_TO_SEARCH, DEFAULT_SCAN_TIMEOUT} from './connectionTimes';
import {TAVO_NAMES, TAVO_SERVICES} from './gattProfile';
import {extractMacAddressFromManufacturerData} from './macAddress';
import type {ScanPace} from './ScanPace';

export interface FoundDevice extends FoundPeripheral {
  macAddress?: string;
}

export interface ScanOptions {
  /** The scan ends with so many. */
  numberOfDevices?: number;
  /** Others don't count, such as those of the neighbours. */
  isWanted?: (device: FoundDevice) => boolean;
  /** ms */
  timeout?: number;
  /** Those that the phone knows already need no scan. */
  id?: readonly string[];
  /** Finds sensors in their bootloader too: they don't offer the usual services. */
  isDFUInProgress?: boolean;
}

const SENSOR_NAMES: readonly (string | null)[] = Object.values(TAVO_NAMES);

/** It waits for new firmware, and for nothing else. */
export const isInBootloader = ({localName, name}: FoundDevice): boolean =>
  (localName || name) === TAVO_NAMES.DFU;

/** Ends with as many sensors as wanted, when its time is up, or when it is stopped. */
export class SensorScan {
  private readonly found: FoundDevice[] = [];
  private isOver = false;
  private readonly limit: Countdown;
  private stopPhone = () => {};
  private resolve: (devices: FoundDevice[]) => void = () => {};
  private reject: (reason: BluetoothError) => void = () => {};

  constructor(
    private readonly options: ScanOptions,
    private readonly pace: ScanPace,
  ) {
    this.limit = new Countdown(options.timeout ?? DEFAULT_SCAN_TIMEOUT, () => {
      logBluetooth('DEBUG', QAEvents.SCAN_FINISHED);
      this.stop();
    });
  }

  /** Rejects only when the phone can't scan. */
  run(): Promise<FoundDevice[]> {
    const {
      numberOfDevices = DEFAULT_DEVICES_NUMBER_TO_SEARCH,
      id = [],
      isDFUInProgress = false,
    } = this.options;
    const result = new Promise<FoundDevice[]>((resolve, reject) => {
      this.resolve = resolve;
      this.reject = reject;
    });
    this.limit.start();
    logBluetooth('INFO', QAEvents.SCAN_STARTED);
    void this.takeKnown(id, numberOfDevices).then(async () => {
      await this.awaitTurn();
      if (!this.isOver) {
        this.scan(numberOfDevices, isDFUInProgress ? undefined : TAVO_SERVICES);
      }
    });
    return result;
  }

  /** What has been found is the result. */
  stop(): void {
    this.isOver = true;
    this.limit.stop();
    this.stopPhone();
    this.resolve(this.found);
  }

  private async awaitTurn(): Promise<void> {
    const {wait} = this.pace;
    if (wait > 0 && !this.isOver) {
      this.limit.stop();
      await sleep(wait);
      if (!this.isOver) {
        this.limit.start();
      }
    }
  }

  private async takeKnown(ids: readonly string[], wanted: number): Promise<void> {
    if (ids.length === 0) {
      return;
    }
    const known = await bluetooth.findKnown(ids).catch(() => []);
    const devices = known.flatMap(peripheral => this.accept(peripheral) ?? []);
    if (!this.isOver && devices.length === wanted) {
      this.found.push(...devices);
      this.stop();
    }
  }

  private scan(wanted: number, services: readonly string[] | undefined): void {
    this.pace.noteStart();
    this.stopPhone = bluetooth.scan(services, {
      onFound: peripheral => {
        this.add(peripheral);
        if (!this.isOver && this.found.length >= wanted) {
          const ids = this.found.map(({id}) => id).join(',');
          logBluetooth('INFO', QAEvents.SCAN_FINISHED, `${LogEventProps.DEVICES_LIST}: ${ids}`);
          this.stop();
        }
      },
      onFailure: reason => {
        if (!this.isOver) {
          this.reject(new BluetoothError(BluetoothErrorType.ScanError, reason));
          this.stop();
        }
      },
    });
  }

  /** A sensor reports itself many times. */
  private add(peripheral: FoundPeripheral): void {
    if (this.isOver || this.found.some(({id}) => id === peripheral.id)) {
      return;
    }
    const device = this.accept(peripheral);
    if (device && !this.found.some(({macAddress}) => macAddress === device.macAddress)) {
      this.found.push(device);
    }
  }

  private accept(peripheral: FoundPeripheral): FoundDevice | undefined {
    const {isWanted = () => true} = this.options;
    const device = initDevice(peripheral);
    return device && isWanted(device) ? device : undefined;
  }
}

/** Nothing when it is no sensor of ours. */
export function initDevice(peripheral: FoundPeripheral): FoundDevice | undefined {
  if (!SENSOR_NAMES.includes(peripheral.localName || peripheral.name)) {
    return undefined;
  }
  try {
    const macAddress = extractMacAddressFromManufacturerData(peripheral.manufacturerData);
    return {...peripheral, macAddress};
  } catch (error) {
    logBluetoothError(`Error in extractMacAddressFromManufacturerData ${getErrorMessage(error)}`);
    return peripheral;
  }
}
