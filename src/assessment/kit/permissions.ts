import {permissions} from '@/platform/permissions';
import {requestPermission} from '@/platform/permissions/requestPermission';
import {phone} from '@/platform/phone';
import {isAndroidFrom} from '@/platform/phone/isAndroidFrom';

/** From here on every app may add pictures and films to the gallery. */
const ANDROID_WITH_OPEN_GALLERY = 13;

export const checkCameraPermissions = async (): Promise<boolean> =>
  (await permissions.check('camera')) === 'granted';

/** Tells the callback what the user said, if they had to be asked. */
export async function requestCameraPermission(
  onAnswer: (isGranted: boolean) => void,
): Promise<boolean> {
  if (await checkCameraPermissions()) {
    return true;
  }
  const isGranted = (await requestPermission('camera')) === 'granted';
  onAnswer(isGranted);
  return isGranted;
}

/** Whether the app may add to the phone's gallery, as far as the user has been asked. */
export async function maySaveToGallery(): Promise<boolean> {
  if (phone.os === 'android' && isAndroidFrom(ANDROID_WITH_OPEN_GALLERY)) {
    return true;
  }
  const permission = phone.os === 'android' ? 'writeExternalStorage' : 'photoLibrary';
  return (await permissions.check(permission)) === 'granted';
}

/** The same, but asks the user where it must. */
export const checkGalleryPermissions = (): Promise<boolean> =>
  phone.os === 'android' ? hasAndroidGalleryPermission() : hasiOSGalleryPermission();

export const hasAndroidGalleryPermission = async (): Promise<boolean> =>
  (await maySaveToGallery()) || (await requestPermission('writeExternalStorage')) === 'granted';

export async function hasiOSGalleryPermission(): Promise<boolean> {
  await requestPermission('photoLibrary');
  return maySaveToGallery();
}
