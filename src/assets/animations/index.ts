import {colors} from '@/theme/colors';
import {paintAnimation} from '@/utils/paintAnimation';
import confetti from './confetti.lottie.json';
import connecting from './connecting.lottie.json';
import firmware from './firmware.lottie.json';
import firmwareFailed from './firmwareFailed.lottie.json';
import firmwareProgress from './firmwareProgress.lottie.json';
import overview from './overview.lottie.json';
import person from './person.lottie.json';
import phoneVerification from './phoneVerification.lottie.json';
import phoneVerified from './phoneVerified.lottie.json';
import range from './range.lottie.json';
import spinner from './spinner.lottie.json';

export {splashAnimation} from './splashAnimation';

/** The accent of an animation takes the brand's colour, like that of a drawing. */
const inBrandColor = <File>(file: File): File => paintAnimation(file, 'accent', colors.primary);

/** Somebody who wears the sensor, with the states "slouch" and "upright". */
export const personAnimation = inBrandColor(person);

/** A phone that waits for a text message. */
export const phoneVerificationAnimation = inBrandColor(phoneVerification);
/** The code of the message was right. */
export const phoneVerificationSuccessAnimation = inBrandColor(phoneVerified);

/** How phone and sensor find each other. `ConnectingAnimationMarker` names its states. */
export const ConnectingAnimation = inBrandColor(connecting);
/** Rains over the whole screen. */
export const ConfettiAnimation = inBrandColor(confetti);
/** 24 points wide. Screens paint its layer "spinner Outlines". */
export const LottieLoader = spinner;

/** The sensor during its update. */
export const FirmwareAnimation = inBrandColor(firmware);
/** The ring around it: full at frame 100. */
export const FirmwareProgressAnimation = inBrandColor(firmwareProgress);
export const FirmwareFailedAnimation = firmwareFailed;

/** The upright range, from strict to relaxed. */
export const ZuzRange = inBrandColor(range);

/** A week's goal fills, day by day, and then what it is made of. */
export const OverviewDemo = inBrandColor(overview);
