import {DEFAULT_STANDUP_REMINDER_MINUTES} from '@/constants/sitStandConstants';
import {
  COMPATIBILITY_MODE_MSK,
  COMPATIBILITY_MODE_POSTURE,
  DEFAULT_INTERVAL_FREQUENCY,
  IGNORE_VALUE,
  IntervalFrequency,
  TavoDelay,
  TavoRange,
  VibrationMode,
  VibrationPattern,
  VibrationStrength,
} from './sensorCodes';

export interface GeneralSettings {
  /** An `IntervalFrequency`. */
  dataInterval: number;
  saveWhileConnected: number;
  ledFunctionality: number;
  /** The working mode that the sensor keeps. */
  compatibility: number;
  restingBreaks: number;
  // Shorter values of older firmware lack what follows.
  ledDimming?: number;
  bending?: number;
  features?: {firstByte: number; secondByte: number};
  sittingReminderMinutes?: number;
  activeResetSeconds?: number;
  /** The sensor tells sitting from standing. */
  enableKindraFeature?: boolean;
}

/** When and how the sensor warns of slouching. */
export interface FreestyleSettings {
  /** 1 to 6, see `TavoRange`. */
  range: number;
  /** Seconds of slouching before it vibrates. */
  delay: number;
  vibPattern: number;
  vibStrength: number;
  stopPeriods: number;
  stopSeconds: number;
  ledStopSeconds: number;
  backwardsSlouchRange: number;
  /** Not on the wire. */
  movementType: number;
}

export interface VibrationState {
  vibration: number;
  offlineState: number;
}

/** The three records as the bytes that the sensor takes; the general ones signed. */
export interface PostureSettings {
  generalSettings: number[];
  freestyleSettings: number[];
  vibrationState: number[];
}

/** The fields of the user's configuration that the posture training keeps up to date. */
export const PostureCallbackKey = {
  POSTURE_GOAL_TRAINING: 'postureGoalTraining',
  POSTURE_SETTINGS: 'postureSettings',
} as const;
export type PostureCallbackKey = (typeof PostureCallbackKey)[keyof typeof PostureCallbackKey];

/** What a sensor gets in posture mode while neither the phone nor the account has settings. */
export const PostureGeneralSettings = {
  dataInterval: IntervalFrequency.EVERY_10_SEC,
  saveWhileConnected: 0,
  ledFunctionality: 0,
  compatibility: COMPATIBILITY_MODE_POSTURE,
  restingBreaks: 1,
  ledDimming: 1,
  bending: 1,
  features: {firstByte: 8, secondByte: 0},
  sittingReminderMinutes: DEFAULT_STANDUP_REMINDER_MINUTES,
  activeResetSeconds: 30,
  enableKindraFeature: false,
} satisfies GeneralSettings;

/** What a sensor gets whenever it is used for exercises. */
export const MSKGeneralSettings = {
  dataInterval: DEFAULT_INTERVAL_FREQUENCY,
  saveWhileConnected: 0,
  ledFunctionality: 0,
  compatibility: COMPATIBILITY_MODE_MSK,
  restingBreaks: 1,
  ledDimming: 1,
  bending: 1,
  features: {firstByte: 0, secondByte: 0},
  sittingReminderMinutes: DEFAULT_STANDUP_REMINDER_MINUTES,
} satisfies GeneralSettings;

export const PostureFreestyleSettings: FreestyleSettings = {
  range: TavoRange.DEFAULT,
  delay: TavoDelay.TAVO_15_SEC_DELAY,
  vibPattern: VibrationPattern.KNOCK,
  vibStrength: VibrationStrength.MEDIUM,
  stopPeriods: 2,
  stopSeconds: 10,
  ledStopSeconds: 10,
  backwardsSlouchRange: 6,
  movementType: IGNORE_VALUE,
};

export const PostureVibrationState: VibrationState = {
  vibration: VibrationMode.ON,
  offlineState: 0,
};

/** Bytes of the stored freestyle settings that screens edit in place. */
export const VIBRATION_INDEX = {range: 0, pattern: 3, strength: 4} as const;
