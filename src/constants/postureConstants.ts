import {settings} from '@/platform/settings';

/** Degrees. */
export const POSTURE_MAX_ROM_ANGLE = 70;
/** Seconds that the result of a calibration stays on screen. */
export const CALIBRATION_RESULT_TIMEOUT = 2;

export const POSTURE_KINDRA_VIDEO = (language = 'en') =>
  `${settings.MSK_PUBLIC_BUCKET_URL}${language}/videos/velmo_posture.mp4`;

// The daily goal: minutes upright.
export const DEFAULT_GOAL = 60;
export const MAX_GOAL = 720;

/** A goal that was reached grows by the small step, from the cutoff on by the large one. */
export const SMALL_GOAL_INCREASE = 30;
export const LARGE_GOAL_INCREASE = 60;
export const LARGE_INCREASE_CUTOFF = 360;

/** A missed goal shrinks, or starts again, after this many days without time upright. */
export const GOAL_DECREASE = 30;
export const DECREASE_TRIGGER = 7;
export const RESET_DECREASE_TRIGGER = 60;

/** Seconds in a new day's goal record. */
export const DEFAULT_UPTIME = 0;
export const DEFAULT_SLOUCH = 0;
export const DEFAULT_VIB_TIME = 0;

/** Stands in the weekly tips in every language. */
export const goodPosture = 'Good posture';
