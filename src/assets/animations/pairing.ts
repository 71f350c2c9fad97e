// Apart from the others: these are large, and each page paints what its module holds.
import confetti from './confetti.lottie.json';
import connecting from './connecting.lottie.json';
import {inBrandColor} from './inBrandColor';
import spinner from './spinner.lottie.json';

/** How phone and sensor find each other. `ConnectingAnimationMarker` names its states. */
export const ConnectingAnimation = inBrandColor(connecting);
/** Rains over the whole screen. */
export const ConfettiAnimation = inBrandColor(confetti);
/** 24 points wide. Screens paint its layer "spinner Outlines". */
export const LottieLoader = spinner;
