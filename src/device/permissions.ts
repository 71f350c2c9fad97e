import {bluetooth} from '@/platform/bluetooth';
import {links} from '@/platform/links';
import {locationServices} from '@/platform/locationServices';
import {permissions} from '@/platform/permissions';
import {requestPermission} from '@/platform/permissions/requestPermission';
import type {Permission, PermissionResult} from '@/platform/permissions/types';
import {phone} from '@/platform/phone';
import {isAndroidFrom} from '@/platform/phone/isAndroidFrom';
import {sleep} from '@/utils/sleep';

export const LocationPermissionsStatus = {
  DENIED: 'Location.Permission.Denied',
  GRANTED: 'Location.Permission.Granted.Always',
} as const;
export type LocationPermissionsStatus =
  (typeof LocationPermissionsStatus)[keyof typeof LocationPermissionsStatus];

export type PermissionResults = Partial<Record<Permission, PermissionResult>>;

const ANDROID_WITH_BLUETOOTH_PERMISSIONS = 12;

/** How often an iPhone is asked again that doesn't know yet whether Bluetooth is on. */
const MORE_STATE_READS = 5;
/** ms */
const STATE_READ_INTERVAL = 300;

/** Older Androids ask for the location alone. */
export const hasAndroidBluetoothPermissions = (): boolean =>
  isAndroidFrom(ANDROID_WITH_BLUETOOTH_PERMISSIONS);

export async function checkBluetoothAllowed(
  wanted: readonly Permission[],
): Promise<PermissionResults> {
  const results: PermissionResults = {};
  for (const permission of wanted) {
    results[permission] = await permissions.check(permission);
  }
  return results;
}

/** Stops at the first refusal: to the user all of them are one question. */
export async function requestBluetoothAllowed(
  wanted: readonly Permission[],
): Promise<PermissionResults> {
  const results: PermissionResults = {};
  for (const permission of wanted) {
    results[permission] = await requestPermission(permission);
    if (results[permission] !== 'granted') {
      break;
    }
  }
  return results;
}

export async function checkBluetoothIsOn(): Promise<boolean> {
  let state = await bluetooth.readState();
  if (phone.os === 'ios') {
    for (let read = 0; state === 'Unknown' && read < MORE_STATE_READS; read += 1) {
      await sleep(STATE_READ_INTERVAL);
      state = await bluetooth.readState();
    }
  }
  return state === 'PoweredOn';
}

export const requestLocationPermission = (): Promise<PermissionResult> =>
  requestPermission('fineLocation');

export const checkLocationPermission = async (): Promise<LocationPermissionsStatus> =>
  (await permissions.check('fineLocation')) === 'granted'
    ? LocationPermissionsStatus.GRANTED
    : LocationPermissionsStatus.DENIED;

export const checkLocationEnabled = (): Promise<boolean> => locationServices.isOn();

/** A refused permission is granted on the app's own page, Bluetooth switched on on the system's. */
export const openIosBluetoothSettings = (isDenied = false): Promise<void> =>
  isDenied ? permissions.openSettings() : links.open('App-Prefs:Bluetooth');

/** A refused permission is granted on the app's own page, the location switched on on the system's. */
export const openAndroidBluetoothSettings = (isDenied = false): Promise<void> =>
  isDenied ? permissions.openSettings() : locationServices.openSettings();
