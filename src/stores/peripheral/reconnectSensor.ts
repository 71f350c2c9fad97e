import {BluetoothService} from '@/device/BluetoothService';
import {TAVO_NAMES} from '@/device/gattProfile';
import {ConnectionMode} from '@/device/sensorCodes';
import type {TavoDevice} from '@/device/TavoDevice';
import {sleep} from '@/utils/sleep';
import type {ConnectWithRetriesConfig} from './ConnectionAttempt';
import type {Bootloader} from './DfuTransfer';

/** What an update needs of the store that connects sensors. */
export interface Sensors {
  readonly currentDevice: TavoDevice | undefined;
  readonly connectedDevices: ReadonlyMap<string, TavoDevice>;
  connectWithRetries(config: ConnectWithRetriesConfig): Promise<void>;
  disconnect(): Promise<void>;
}

/** The sensor as it was before the update. */
export interface UpdatedSensor extends Bootloader {
  /** Whether the person who started the update is still signed in. */
  isOwnerPresent: () => boolean;
}

/** ms */
const MANAGER_RESTART = 1000;

/** Searches for a sensor whose transfer has ended, unless somebody ends the search. Never rejects. */
export async function reconnectSensor(
  {id, name, isOwnerPresent}: UpdatedSensor,
  sensors: Sensors,
  retries: number,
): Promise<void> {
  // A sensor that refused to enter its bootloader is still connected, and would not be found.
  await sensors.disconnect();
  await BluetoothService.restartManager().catch(ignoreFailedStart);
  await sleep(MANAGER_RESTART);
  if (isOwnerPresent()) {
    await sensors.connectWithRetries({
      numberOfDevices: 1,
      id: name === TAVO_NAMES.DFU ? [] : [id],
      mode: ConnectionMode.LAST,
      silentConnection: true,
      retries,
    });
  }
}

/** The search starts Bluetooth by itself. */
const ignoreFailedStart = () => {};
