import orvelloSplash from '@/brands/orvello/assets/splash.lottie.json';
import razareruvadSplash from '@/brands/razareruvad/assets/splash.lottie.json';
import {settings} from '@/platform/settings';

/** The brand's logo bows and stands up straight again. It begins where the system's picture ends. */
export const splashAnimation =
  settings.APP_BRAND === 'razareruvad' ? razareruvadSplash : orvelloSplash;
