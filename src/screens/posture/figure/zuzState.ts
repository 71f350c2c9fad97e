/** What the figure of the posture screens tells about the sensor. */
export enum ZuzState {
  /** Connected, but it doesn't know yet what upright means. */
  CALIBRATE_SENSOR = 'CALIBRATE_SENSOR',
  CALIBRATING = 'CALIBRATING',
  CALIBRATION_FAIL = 'CALIBRATION_FAIL',
  CALIBRATION_SUCCESS = 'CALIBRATION_SUCCESS',
  SEARCHING_SENSOR = 'SEARCHING_SENSOR',
  DISCONNECTED = 'DISCONNECTED',
  /** The goal of the day has just been reached. */
  GOAL_ACHIEVED = 'GOAL_ACHIEVED',
  CHARGING = 'CHARGING',
  /** The figure moves with the wearer. */
  CALIBRATED = 'CALIBRATED',
}

/** Where each state stands in `ZuzStatesAnimation`. */
export const ZuzAnimationMarker: Readonly<Record<ZuzState, string>> = {
  [ZuzState.CALIBRATE_SENSOR]: 'calibrate btn',
  [ZuzState.CALIBRATING]: 'calibrating process',
  [ZuzState.CALIBRATION_FAIL]: 'calibrating process',
  [ZuzState.CALIBRATION_SUCCESS]: 'small success',
  [ZuzState.SEARCHING_SENSOR]: 'searching',
  [ZuzState.DISCONNECTED]: 'disconnected',
  [ZuzState.GOAL_ACHIEVED]: 'big party success',
  [ZuzState.CHARGING]: 'charging',
  [ZuzState.CALIBRATED]: 'calibrated',
};

/** ms that the user sits upright for a calibration. */
export const CALIBRATION_TIME = 3000;

/** From the start of a calibration until its outcome has been shown. */
export const CALIBRATION_STATES: readonly ZuzState[] = [
  ZuzState.CALIBRATING,
  ZuzState.CALIBRATION_SUCCESS,
  ZuzState.CALIBRATION_FAIL,
];

/** Time upright counts towards the goal. */
export const ZUZ_ACTIVE_STATES: readonly ZuzState[] = [
  ZuzState.CALIBRATION_SUCCESS,
  ZuzState.CALIBRATED,
  ZuzState.GOAL_ACHIEVED,
];

export const isActive = (state: ZuzState | undefined): boolean =>
  state !== undefined && ZUZ_ACTIVE_STATES.includes(state);
