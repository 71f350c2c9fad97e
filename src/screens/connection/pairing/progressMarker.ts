/** How far the first pairing has come. */
export enum ProgressMarker {
  /** Waits for the user to begin. */
  Cta,
  /** Asks the user to switch the sensor on. */
  TurnOn,
  Connecting,
  Connected,
  Success,
  /** The page is about to leave. */
  Done,
}

/** Seconds that a step lasts. */
export const MarkerTimer = {
  /** To switch the sensor on. */
  CONNECTING_TIMER: 7,
  SUCCESS_TIMER: 2,
  DONE_TIMER: 2,
} as const;
