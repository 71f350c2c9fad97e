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
