import {
  check,
  openSettings,
  PERMISSIONS,
  type PermissionStatus,
  request,
  requestMultiple,
  type Permission as SystemPermission,
} from 'react-native-permissions';
import {askThroughSystem} from '../appState/askThroughSystem';
import {phone} from '../phone';
import type {Permission, PermissionResult, Permissions} from './types';

/** Those that the phone's system knows. */
const NAMES: Partial<Record<Permission, SystemPermission>> =
  phone.os === 'ios'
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

const {ACCESS_FINE_LOCATION, ACCESS_COARSE_LOCATION} = PERMISSIONS.ANDROID;

const askUser = async (name: SystemPermission): Promise<PermissionStatus> => {
  if (name === ACCESS_FINE_LOCATION) {
    // Since Android 12 the user chooses between the two; a question about one is not even shown.
    const answers = await requestMultiple([ACCESS_FINE_LOCATION, ACCESS_COARSE_LOCATION]);
    return answers[ACCESS_FINE_LOCATION];
  }
  const answer = await request(name);
  // What an iPhone says about Bluetooth that is off, whatever the user has answered.
  return answer === 'unavailable' ? check(name) : answer;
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
  request: permission => askThroughSystem(() => ask(permission, askUser)),
  openSettings: () => openSettings('application'),
};
