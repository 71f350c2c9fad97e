import {files} from '@/platform/files';
import {phone} from '@/platform/phone';
import {logUpdateError} from './firmwareLog';
import {
  FULL_DFU_FILENAME,
  IMG_B_DFU_FILENAME,
  STANDUP_FULL_DFU_FILENAME,
  STANDUP_IMG_B_DFU_FILENAME,
} from './firmwareRelease';

/** Returns the name of the file that an update sends. */
export function chooseImage(isStandup: boolean, isFull: boolean): string {
  if (isStandup) {
    return isFull ? STANDUP_FULL_DFU_FILENAME : STANDUP_IMG_B_DFU_FILENAME;
  }
  return isFull ? FULL_DFU_FILENAME : IMG_B_DFU_FILENAME;
}

const getPath = (fileName: string): string => `${files.documentsFolder}/${fileName}`;

/** As the phone's client takes it: on iPhones an address. */
export const getImagePath = (fileName: string): string =>
  phone.os === 'ios' ? `file:///${getPath(fileName)}` : getPath(fileName);

/** Without its image an update must not begin: it would leave the sensor in its bootloader. */
export async function isImageOnPhone(fileName: string): Promise<boolean> {
  const size = await files.getSize(getPath(fileName)).catch(() => 0);
  if (size === 0) {
    logUpdateError(`No ${fileName}`);
  }
  return size > 0;
}
