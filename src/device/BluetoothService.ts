import {makeAutoObservable} from 'mobx';
import {BluetoothState} from '@/constants/bluetoothState';
import {device} from '@/platform/device';

/** By requirement: what the system answered, null until it was asked. */
export type BluetoothPermissions = Record<string, string | boolean | null>;

const FIRST_ANDROID_WITH_BLUETOOTH_PERMISSIONS = 12;

/**
 * The phone's Bluetooth. The app does not speak to sensors yet: nobody has asked the adapter for its
 * state or the user for permission, and this says so.
 */
export class Bluetooth {
  state: BluetoothState = BluetoothState.Unknown;
  permissionsStatus: BluetoothPermissions = getRequirements();

  constructor() {
    makeAutoObservable(this, {}, {autoBind: true});
  }

  async init(): Promise<void> {}

  async disconnect(_ids: readonly string[]): Promise<void> {}
}

function getRequirements(): BluetoothPermissions {
  if (device.os === 'ios') {
    return {BLUETOOTH_CONNECT: null};
  }
  const older = {ACCESS_FINE_LOCATION: null, LOCATION_ON: null};
  return Number.parseFloat(device.systemVersion) >= FIRST_ANDROID_WITH_BLUETOOTH_PERMISSIONS
    ? {...older, BLUETOOTH_SCAN: null, BLUETOOTH_CONNECT: null}
    : older;
}

export const BluetoothService = new Bluetooth();
