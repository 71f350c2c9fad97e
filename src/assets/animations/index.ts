import firmware from './firmware.lottie.json';
import firmwareFailed from './firmwareFailed.lottie.json';
import firmwareProgress from './firmwareProgress.lottie.json';
import {inBrandColor} from './inBrandColor';
import overview from './overview.lottie.json';
import person from './person.lottie.json';
import phoneVerification from './phoneVerification.lottie.json';
import phoneVerified from './phoneVerified.lottie.json';
import range from './range.lottie.json';

export {splashAnimation} from './splashAnimation';

/** Somebody who wears the sensor, with the states "slouch" and "upright". */
export const personAnimation = inBrandColor(person);
/** The same person sits up, over and over. */
export const PostureOnboardingLottie = personAnimation;

/** A phone that waits for a text message. */
export const phoneVerificationAnimation = inBrandColor(phoneVerification);
/** The code of the message was right. */
export const phoneVerificationSuccessAnimation = inBrandColor(phoneVerified);

/** The sensor during its update. */
export const FirmwareAnimation = inBrandColor(firmware);
/** The ring around it: full at frame 100. */
export const FirmwareProgressAnimation = inBrandColor(firmwareProgress);
export const FirmwareFailedAnimation = firmwareFailed;

/** The upright range, from strict to relaxed. */
export const ZuzRange = inBrandColor(range);

/** A week's goal fills, day by day, and then what it is made of. */
export const OverviewDemo = inBrandColor(overview);
