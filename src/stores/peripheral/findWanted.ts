import {BluetoothService} from '@/device/BluetoothService';
import {DEFAULT_SCAN_TIMEOUT} from '@/device/connectionTimes';
import {TAVO_NAMES} from '@/device/gattProfile';
import type {FoundDevice, ScanOptions} from '@/device/SensorScan';

/** It waits for new firmware, and for nothing else. */
export const isInBootloader = ({localName, name}: FoundDevice): boolean =>
  (localName || name) === TAVO_NAMES.DFU;

/**
 * A scan ends with the first sensor that it sees, which may be somebody else's in the same household.
 * So this looks for one more each time, until a wanted one is there or the time is up.
 */
export async function findWanted(
  isWanted: (device: FoundDevice) => boolean,
  {timeout = DEFAULT_SCAN_TIMEOUT, ...options}: Omit<ScanOptions, 'numberOfDevices'>,
): Promise<FoundDevice[]> {
  const end = Date.now() + timeout;
  for (let numberOfDevices = 1; ; numberOfDevices += 1) {
    const found = await BluetoothService.startScan({
      ...options,
      numberOfDevices,
      timeout: Math.min(timeout, end - Date.now()),
    });
    const wanted = found.filter(isWanted);
    if (wanted.length > 0 || found.length < numberOfDevices) {
      return wanted;
    }
  }
}
