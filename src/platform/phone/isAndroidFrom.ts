import {phone} from '@/platform/phone';

/** Whether the phone runs this version of Android, as its users count them, or a later one. */
export const isAndroidFrom = (version: number): boolean =>
  phone.os === 'android' && Number.parseFloat(phone.systemVersion) >= version;
