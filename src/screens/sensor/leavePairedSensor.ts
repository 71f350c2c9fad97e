import {LogEventProps} from '@/constants/logEventProps';
import {QAEvents} from '@/constants/logEvents';
import {logBluetooth} from '@/device/bluetoothLog';
import type {RootStore} from '@/stores/RootStore';
import {reportFailure} from '@/utils/reportFailure';

/** Before another sensor is looked for. Never rejects. */
export async function leavePairedSensor({
  userStore,
  peripheralStore,
}: Pick<RootStore, 'userStore' | 'peripheralStore'>): Promise<void> {
  const text = `${LogEventProps.TYPE}: Disconnecting from pair new sensor`;
  logBluetooth('INFO', QAEvents.DEVICE_DISCONNECT, text);
  for (const leave of [userStore.resetPairDevices, peripheralStore.disconnect]) {
    await leave().catch(error => reportFailure('Leaving the old sensor', error));
  }
}
