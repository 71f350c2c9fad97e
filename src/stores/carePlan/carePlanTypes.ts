// Public; the app itself doesn't use it.
/** The sensor's models, as care plans name them. */
export const SensorName = {TAVOS: 'tavo_s', TAVO2: 'tavo_2'} as const;
export type SensorName = (typeof SensorName)[keyof typeof SensorName];

// Public; the app itself doesn't use it.
/** The axis along which an exercise is measured. */
export const MovementAxis = {PITCH: 'pitch', YAW: 'yaw', ROLL: 'roll'} as const;
export type MovementAxis = (typeof MovementAxis)[keyof typeof MovementAxis];

export const DirectionOfMovement = {POSITIVE: 'positive', NEGATIVE: 'negative'} as const;
export type DirectionOfMovement = (typeof DirectionOfMovement)[keyof typeof DirectionOfMovement];

// Public; the app itself doesn't use it.
/** How the sensor sits on the body. */
export const Orientation = {HORIZONTAL: 'horizontal', VERTICAL: 'vertical'} as const;
export type Orientation = (typeof Orientation)[keyof typeof Orientation];

/** How far the day's playlist is from being playable. Screens compare the numbers. */
export enum PlaylistState {
  LOADING_PLAYLIST,
  NO_INTERNET,
  SERVER_NOT_REACHABLE,
  CONGRATS_FINISH,
  LOADING_ASSETS,
  WORKING_ON_IT,
  NO_INTERNET_ASSETS,
  LOADED,
}

/** What the questionnaire's answer suggests in place of the current plan. */
export interface SuggestedCarePlan {
  /** The plan's name as users see it. */
  carePlan: string;
  /** Address of the plan's picture. */
  carePlanSvg: string;
  jointName: string;
}

/** The page on which a workout goes on. */
export interface NavigationFlowConfig {
  stack: 'ConnectionStack' | 'PlacementStack' | 'ExerciseStack';
  route: {screen: string; params: object};
}
