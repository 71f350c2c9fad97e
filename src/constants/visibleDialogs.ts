/** What lies over the exercise; one thing at a time. */
export enum VisibleDialogs {
  /** The countdown to the exercise, during which the sensor is calibrated. */
  CALIBRATION,
  CALIBRATION_FAILED,
  PAUSE,
  /** The rest between two sets. */
  RELAX,
  /** The questions after the last item of a playlist. */
  SUMMARY,
  ASSETS_ERROR,
  DONE,
  /** The exercise is running. */
  NONE,
}
