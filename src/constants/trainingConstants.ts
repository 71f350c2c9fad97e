// Durations are in ms unless they say otherwise, sizes in points.

/** Seconds until the exercise starts by itself after its demonstration. */
export const DEMO_TIMER = 25;
/** Where the value ends that fills the demonstration's start bar. */
export const DEMO_ANIMATION_VALUE = 5;
/** From the opening of the demonstration to its spoken "coming up". */
export const COMING_UP_AUDIO_TIMEOUT = 750;

/** The demonstration's pause button, closed and open. It opens in the short time. */
export const SHORT_WIDTH = 40;
export const LONG_WIDTH = 163;
export const SHORT_DURATION = 100;
export const LONG_DURATION = 400;

/** The demonstration's animation: its share of the screen's height, and its distance from the bottom. */
export const LOOP_HEIGHT_DECIMAL = 0.57;
export const LOOP_BOTTOM_POSITION = 180;
export const BKG_SVG_TOP_MARGIN = 50;

/** The drawer with the instructions. */
export const DRAWER_MAX_HEIGHT = 206;
export const DRAWER_ANIM_DURATION = 300;

/** From the start of an exercise to its spoken tips. */
export const AUDIO_TIP_TIMEOUT = 3000;
/** How long the end of an exercise is celebrated before the next item. */
export const DONE_EXERCISE_TIMEOUT = 2500;
/** Seconds of rest between two sets. */
export const RELAX_TIME = 10;
