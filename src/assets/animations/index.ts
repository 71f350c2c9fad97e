import orvelloSplash from '@/brands/orvello/assets/splash.lottie.json';
import razareruvadSplash from '@/brands/razareruvad/assets/splash.lottie.json';
import {settings} from '@/platform/settings';
import {colors} from '@/theme/colors';
import {paintAnimation} from '@/utils/paintAnimation';
import person from './person.lottie.json';
import phoneVerification from './phoneVerification.lottie.json';
import phoneVerified from './phoneVerified.lottie.json';

/** The accent of an animation takes the brand's colour, like that of a drawing. */
const inBrandColor = <File>(file: File): File => paintAnimation(file, 'accent', colors.primary);

/** The brand's logo bows and stands up straight again. It begins where the system's picture ends. */
export const splashAnimation =
  settings.APP_BRAND === 'razareruvad' ? razareruvadSplash : orvelloSplash;

/** Somebody who wears the sensor, with the states "slouch" and "upright". */
export const personAnimation = inBrandColor(person);

/** A phone that waits for a text message. */
export const phoneVerificationAnimation = inBrandColor(phoneVerification);
/** The code of the message was right. */
export const phoneVerificationSuccessAnimation = inBrandColor(phoneVerified);
