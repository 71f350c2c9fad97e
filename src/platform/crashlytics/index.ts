import {getApps} from '@react-native-firebase/app';
import {crash, getCrashlytics, setAttributes, setUserId} from '@react-native-firebase/crashlytics';
import type {Crashlytics} from './types';

/** A build without Firebase's settings has no crash reports, so it needs no user for them. */
const isAvailable = getApps().length > 0;

export const crashlytics: Crashlytics = {
  setUserId: async id => {
    if (isAvailable) {
      await setUserId(getCrashlytics(), id);
    }
  },
  setAttributes: async attributes => {
    if (isAvailable) {
      await setAttributes(getCrashlytics(), attributes);
    }
  },
  crash: () => crash(getCrashlytics()),
};
