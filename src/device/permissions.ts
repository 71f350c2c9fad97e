import {bluetooth} from '@/platform/bluetooth';
import {device} from '@/platform/device';
import {isAndroidFrom} from '@/platform/device/isAndroidFrom';
import {links} from '@/platform/links';
import {locationServices} from '@/platform/locationServices';
import {permissions} from '@/platform/permissions';
import type {Permission, PermissionResult} from '@/platform/permissions/types';
import {sleep} from '@/utils/sleep';

export const LocationPermissionsStatus = {
  DENIED: 'Location.Permission.Denied',
  GRANTED: 'Location.Permission.Granted.Always',
} as const;
export type LocationPermissionsStatus =
  (typeof LocationPermissionsStatus)[keyof typeof LocationPermissionsStatus];

export type PermissionResults = Partial<Record<Permission, PermissionResult>>;

const ANDROID_WITH_BLUETOOTH_PERMISSIONS = 12;
/** From here on every app may add pictures and films to the gallery. */
const ANDROID_WITH_OPEN_GALLERY = 13;

/** How often an iPhone is asked again that doesn't know yet whether Bluetooth is on. */
const MORE_STATE_READS = 5;
/** ms */
const STATE_READ_INTERVAL = 300;

/** A question that the system has lost counts as refused. The next check asks again. */
const ask = (permission: Permission): Promise<PermissionResult> =>
  permissions.request(permission).catch(() => 'denied');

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
    results[permission] = await ask(permission);
    if (results[permission] !== 'granted') {
      break;
    }
  }
  return results;
}

export async function checkBluetoothIsOn(): Promise<boolean> {
  let state = await bluetooth.readState();
  if (device.os === 'ios') {
    for (let read = 0; state === 'Unknown' && read < MORE_STATE_READS; read += 1) {
      await sleep(STATE_READ_INTERVAL);
      state = await bluetooth.readState();
    }
  }
  return state === 'PoweredOn';
}

export const requestLocationPermission = (): Promise<PermissionResult> => ask('fineLocation');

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

export const checkCameraPermissions = async (): Promise<boolean> =>
  (await permissions.check('camera')) === 'granted';

/** Tells the callback what the user said, if they had to be asked. */
export async function requestCameraPermission(
  onAnswer: (isGranted: boolean) => void,
): Promise<boolean> {
  if (await checkCameraPermissions()) {
    return true;
  }
  const isGranted = (await ask('camera')) === 'granted';
  onAnswer(isGranted);
  return isGranted;
}

/** Whether the app may add to the phone's gallery. Asks the user where it must. */
export const checkGalleryPermissions = (): Promise<boolean> =>
  device.os === 'android' ? hasAndroidGalleryPermission() : hasiOSGalleryPermission();

export async function hasAndroidGalleryPermission(): Promise<boolean> {
  if (isAndroidFrom(ANDROID_WITH_OPEN_GALLERY)) {
    return true;
  }
  const permission = 'writeExternalStorage';
  return (
    (await permissions.check(permission)) === 'granted' || (await ask(permission)) === 'granted'
  );
}

export async function hasiOSGalleryPermission(): Promise<boolean> {
  await ask('photoLibrary');
  return (await permissions.check('photoLibrary')) === 'granted';
}
