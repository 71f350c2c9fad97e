import {colors} from '@/theme/colors';
import {paintAnimation} from '@/utils/paintAnimation';
import person from './person.lottie.json';
import phoneVerification from './phoneVerification.lottie.json';
import phoneVerified from './phoneVerified.lottie.json';

export {splashAnimation} from './splashAnimation';

/** The accent of an animation takes the brand's colour, like that of a drawing. */
const inBrandColor = <File>(file: File): File => paintAnimation(file, 'accent', colors.primary);

/** Somebody who wears the sensor, with the states "slouch" and "upright". */
export const personAnimation = inBrandColor(person);

/** A phone that waits for a text message. */
export const phoneVerificationAnimation = inBrandColor(phoneVerification);
/** The code of the message was right. */
export const phoneVerificationSuccessAnimation = inBrandColor(phoneVerified);
