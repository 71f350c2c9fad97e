import {FOREGROUND_CONNECT_TIMEOUT} from '@/device/connectionTimes';
import {ConnectionMode} from '@/device/sensorCodes';
import {unawaited} from '@/utils/unawaited';
import {getPairedDevicesIds, type PairedDevice} from '@/utils/userUtils';
import {DFUState} from './DfuManager';
import type {PeripheralStore} from './PeripheralStore';

/** Looks for the user's own sensor when the app comes to the foreground, without a word about it. */
export function initializeFgScan(
  {pairedDevices}: {readonly pairedDevices?: readonly PairedDevice[] | null},
  peripheralStore: PeripheralStore,
  isForeground: boolean,
): void {
  const id = getPairedDevicesIds(pairedDevices);
  // An update has the sensor, and connects to it by itself.
  const isUpdating = peripheralStore.dfuManager.state === DFUState.Started;
  if (isForeground && !isUpdating && id.length > 0 && !peripheralStore.isConnected) {
    const connection = peripheralStore.connectWithRetries({
      id,
      timeout: FOREGROUND_CONNECT_TIMEOUT,
      mode: ConnectionMode.LAST,
      silentConnection: true,
      retries: 1,
    });
    unawaited('Connecting silently', connection);
  }
}
