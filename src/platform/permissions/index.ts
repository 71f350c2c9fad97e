import {
  check,
  openSettings,
  PERMISSIONS,
  type PermissionStatus,
  request,
  type Permission as SystemPermission,
} from 'react-native-permissions';
import {device} from '../device';
import type {Permission, PermissionResult, Permissions} from './types';

/** Those that the phone's system knows. */
const NAMES: Partial<Record<Permission, SystemPermission>> =
  device.os === 'ios'
    ? {
        bluetooth: PERMISSIONS.IOS.BLUETOOTH,
        camera: PERMISSIONS.IOS.CAMERA,
        photoLibrary: PERMISSIONS.IOS.PHOTO_LIBRARY_ADD_ONLY,
      }
    : {
        bluetoothConnect: PERMISSIONS.ANDROID.BLUETOOTH_CONNECT,
        bluetoothScan: PERMISSIONS.ANDROID.BLUETOOTH_SCAN,
        camera: PERMISSIONS.ANDROID.CAMERA,
        fineLocation: PERMISSIONS.ANDROID.ACCESS_FINE_LOCATION,
        writeExternalStorage: PERMISSIONS.ANDROID.WRITE_EXTERNAL_STORAGE,
      };

const ask = async (
  permission: Permission,
  question: (name: SystemPermission) => Promise<PermissionStatus>,
): Promise<PermissionResult> => {
  const name = NAMES[permission];
  const answer = name ? await question(name) : 'unavailable';
  // A user may let the app see only some of their photos.
  return answer === 'limited' ? 'granted' : answer;
};

export const permissions: Permissions = {
  check: permission => ask(permission, check),
  request: permission => ask(permission, name => request(name)),
  openSettings: () => openSettings('application'),
};
