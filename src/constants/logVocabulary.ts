/** How much a log record matters; the number travels to the log service as it is. */
export enum LogSeverity {
  DEBUG = 1,
  VERBOSE = 2,
  INFO = 3,
  WARN = 4,
  ERROR = 5,
  CRITICAL = 6,
}

/** The area that a log record comes from. */
export const LogTag = {
  AUTH: 'AUTH',
  USER: 'USER',
  PLAYLIST: 'PLAYLIST',
  ITEM_ACTION: 'ITEM_ACTION',
  BLE: 'BLE',
  NETWORK: 'NETWORK',
  DFU: 'DFU',
  EXERCISE: 'EXERCISE',
  TAVO_DEVICE: 'TAVO_DEVICE',
  TAVO_DEVICE_ERROR: 'TAVO_DEVICE_ERROR',
  TIME: 'TIME',
  POSTURE: 'POSTURE',
  DEVICE: 'DEVICE',
  REPORTING: 'REPORTING',
  ANALYTICS: 'ANALYTICS',
  STATS: 'STATS',
  CALIBRATION: 'CALIBRATION',
  CAMERA: 'CAMERA',
  PHOTO_GALLERY: 'PHOTO_GALLERY',
  CONTENT: 'CONTENT',
  VEXA: 'VEXA',
  AUDIO: 'AUDIO',
  VIDEO: 'VIDEO',
  VEXA_UPLOADING: 'VEXA_UPLOADING',
  VEXA_ANALYZING: 'VEXA_ANALYZING',
  CHAT: 'CHAT',
  ASSETS: 'ASSETS',
  DATBASE: 'DATABASE',
  LOCATION: 'LOCATION',
  PERMISSION: 'PERMISSION',
  SIT_STAND: 'SIT_STAND',
  SIGNUP_B2C: 'SIGNUP_B2C',
  LOGIN_B2C: 'LOGIN_B2C',
  FORGOT_PASSWORD_B2C: 'FORGOT_PASSWORD_B2C',
  MIGRATION: 'MIGRATION',
} as const;
export type LogTag = (typeof LogTag)[keyof typeof LogTag];

// Public; the app itself doesn't use it.
export const DebugEvents = {NETWORK_STATE_CHANGE: 'NETWORK_STATE_CHANGE'} as const;
