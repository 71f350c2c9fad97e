// Durations are in ms.

export const ANIMATION_FRAMES_PER_SECOND = 25;
export const ANIMATION_DEFAULT_DURATION = 1000;
// Public; the app itself doesn't use it.
/** Progress of an animation that has run to its end. */
export const ANIMATION_FINISHED_VALUE = 1;

/**
 * Markers cut an animation file into parts. "regular-slouch" leads from the neutral figure into the
 * state "slouch", "slouch-regular" back, and "loop-slouch" repeats while the state lasts.
 */
export const REGULAR_MARKER = 'regular';
export const LOOP_MARKER = 'loop';

// Public; the app itself doesn't use it.
/** How many parts a transition plays; from one state to another it passes through the neutral figure. */
export enum ANIMATION_SEQUENCE_LENGTH {
  REGULAR = 1,
  STATE = 2,
}

/** Mirel, the exercise figure, shows with them what to do. */
export const MIREL_FRAMES_PER_SECOND = 60;
export const MIREL_DEFAULT_DURATION = 700;

export const CALIBRATION_TRANSITION_ANIMATION_TIME = 300;
export const SPLASH_ANIMATION_DURATION = 5500;
/** Between a correct phone code and the next step. */
export const PHONE_VERIFICATION_ANIMATION_DURATION = 2000;
/** Within it comes the second of two quick taps, which is meant for what stood there before. */
export const DOUBLE_TAP_DURATION = 400;
