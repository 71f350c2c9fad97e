import {FOREGROUND_CONNECT_TIMEOUT} from '@/device/connectionTimes';
import {ConnectionMode} from '@/device/sensorCodes';
import {getPairedDevicesIds, type PairedDevice} from '@/utils/userUtils';
import type {PeripheralStore} from './PeripheralStore';

/** Looks for the user's own sensor when the app comes to the foreground, without a word about it. */
export function initializeFgScan(
  {pairedDevices}: {readonly pairedDevices?: readonly PairedDevice[] | null},
  peripheralStore: PeripheralStore,
  isForeground: boolean,
): void {
  const ids = getPairedDevicesIds(pairedDevices);
  if (isForeground && peripheralStore.connectedDevices.size === 0 && ids.length > 0) {
    void peripheralStore.connectWithRetries({
      id: ids,
      numberOfDevices: ids.length,
      timeout: FOREGROUND_CONNECT_TIMEOUT,
      mode: ConnectionMode.LAST,
      retries: 1,
      silentConnection: true,
    });
  }
}
