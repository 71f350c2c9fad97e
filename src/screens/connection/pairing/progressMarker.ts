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

/** The states of the connecting animation. */
export const ConnectingAnimationMarker = {
  PAIR_SENSOR_IOS: 'pair your sensor - ios',
  PAIR_SENSOR_ANDROID: 'pair your sensor - android',
  TURN_ON_SENSOR: 'turn on your sensor',
  CONNECTING: 'connecting',
  CONNECTED: 'connected',
  /** The cat greets the user. */
  CONNECTED_MIREL: 'connected mirel',
} as const;
export type ConnectingAnimationMarker =
  (typeof ConnectingAnimationMarker)[keyof typeof ConnectingAnimationMarker];
