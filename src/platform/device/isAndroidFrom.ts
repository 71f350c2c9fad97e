import {device} from '@/platform/device';

/** Whether the phone runs this version of Android, as its users count them, or a later one. */
export const isAndroidFrom = (version: number): boolean =>
  device.os === 'android' && Number.parseFloat(device.systemVersion) >= version;
