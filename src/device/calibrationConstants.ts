/** Seconds of the countdown before an exercise is calibrated. */
export const CALIBRATION_TIMER = 3;
/** At this value of the countdown the sensor is told to calibrate. */
export const START_CALIBRATING = 2;
/** A sensor that is still calibrating so many ms after the countdown has failed. */
export const CALIBRATION_LIMIT = 5000;
/** How far from its start or target a movement may be, as a fraction of the range of motion. */
export const RANGE_OF_ERROR = 0.15;
