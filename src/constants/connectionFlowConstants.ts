/** The screen that a connection to the sensor was started from. */
export const StartingPoint = {
  ConnectScreen: 'ConnectScreen',
  PairAndConnectScreen: 'PairAndConnectScreen',
  SettingsScreen: 'SettingsScreen',
  SettingsSubItems: 'SettingsSubItems',
  PostureOnboardingScreen: 'PostureOnboardingScreen',
  PostureSAOnboarding: 'PostureSAOnboarding',
  PostureScreen: 'PostureScreen',
  PIKOnboarding: 'PIKOnboarding',
} as const;
export type StartingPoint = (typeof StartingPoint)[keyof typeof StartingPoint];

/** Decides what the user is offered when a connection fails. */
export enum ConnectionFlow {
  KitArrived,
  ExerciseFlow,
  Settings,
  PostureInKindra,
  PIKOnboarding,
  PostureSAOnboarding,
  PostureSAHome,
}

/** While connecting from one of these, the user may go on without a sensor. */
export const hasWithoutExerciseLabelScreens: readonly StartingPoint[] = [
  StartingPoint.ConnectScreen,
  StartingPoint.PairAndConnectScreen,
];

/** Tries of a search that a screen starts. */
export const MAX_CONNECT_ATTEMPTS = 3;
/** The same for the way to the sensor on the posture and sit/stand screens. */
export const MAX_POSTURE_CONNECT_ATTEMPTS = 6;

/** Searches that have failed, by which the dialogs of a failure choose what to say. */
export const ZERO_ATTEMPTS = 0;
export const ONE_FAILED_CONNECT_ATTEMPT = 1;
export const THREE_FAILED_CONNECT_ATTEMPTS = 3;

/** ms between a reason to show a dialog of a connection and the dialog. */
export const HALF_SECOND_TIMEOUT = 500;

/** Here, closing the dialog of a failure goes on without the sensor. Elsewhere it searches again. */
export const flowsWithoutRetryOnClose: readonly ConnectionFlow[] = [
  ConnectionFlow.PostureInKindra,
  ConnectionFlow.PostureSAHome,
];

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
