import {crash, getCrashlytics, setAttributes, setUserId} from '@react-native-firebase/crashlytics';
import type {Crashlytics} from './types';

export const crashlytics: Crashlytics = {
  setUserId: async id => {
    await setUserId(getCrashlytics(), id);
  },
  setAttributes: async attributes => {
    await setAttributes(getCrashlytics(), attributes);
  },
  crash: () => crash(getCrashlytics()),
};
