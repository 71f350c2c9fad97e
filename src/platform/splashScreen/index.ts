import {hide, preventAutoHideAsync} from 'expo-splash-screen';
import type {SplashScreen} from './types';

export const splashScreen: SplashScreen = {
  keep: () => {
    // It fails when the picture has gone already, and then there is nothing to keep.
    preventAutoHideAsync().catch(() => {});
  },
  hide,
};
