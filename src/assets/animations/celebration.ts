// Apart from the others: only the end of a workout shows these.
import dancing from './dancing.lottie.json';
import {inBrandColor} from './inBrandColor';
import wellDone from './wellDone.lottie.json';

/** They throw up their arms. Plays once. */
export const WellDoneAnimation = inBrandColor(wellDone);
export const MirelDancingAnimation = inBrandColor(dancing);
