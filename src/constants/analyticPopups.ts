/** Names of the dialogs in analytics events. */
export const AnalyticPopups = {
  NOT_FOUND: 'User Not Found',
  CANT_VERIFY: 'Cant Verify Number',
  TOO_MANY_ATTEMPTS: 'Too Many Attempts',
  NEW_VER_CODE: 'New verification code',
  EXPIRED_CODE: 'Expired code',
  EXPIRED_TOKEN: 'Expired token',
  INVALID_CODE: 'Invalid code',
  CONFIRM_LOGOUT: 'Confirm Logout',
  INIT_BLUETOOTH: 'Init bluetooth',
  ALLOW_LOCATION: 'Allow location',
  TURN_ON_LOCATION: 'Turn On Location',
  LOW_BATTERY: 'Low Battery',
  SENSOR_NOT_CONNECTED: 'Sensor Not Connected',
  UNABLE_TO_CONNECT: 'Unable To Connect',
  RESTART_APP: 'Restart App',
  RELAX: 'Relax',
  PAUSE: 'Pause',
  CALIBRATION: 'Calibration',
  UNABLE_TO_LOAD_EXERCISE: 'Unable To Load Exercise',
  NO_INTERNET: 'No Internet',
  NO_INTERNET_CONNECTION: 'No internet connection',
  SOMETHING_WENT_WRONG: 'Something went wrong',
  UPDATE_SENSOR: 'Update sensor',
  WHY_DELETING: 'Why Deleting',
  VALIDATION_ERROR: 'VALIDATION_ERROR',
} as const;

/** Names of their buttons, whatever the language on screen. */
export const PopupButtonText = {
  GENERAL: 'General',
  RETYPE_NUMBER: 'Retype number',
  Contact_Velmo_Support: 'Contact Velmo Support',
  OK: 'OK',
  CANCEL: 'Cancel',
  LOG_OUT: 'Log out',
  SETTINGS_TITLE: 'Settings',
  NOT_NOW: 'Not now',
  GOT_IT: 'Got it',
  WORKOUT_WITHOUT_SENSOR: 'Workout without sensor',
  TRY_AGAIN: 'Try again',
  EXERCISE_WITHOUT_SENSOR: 'Exercise without a sensor',
  CONTACT_SUPPORT: 'Contact support',
  RESTART: 'Restart',
  RESUME: 'Resume',
  SKIP: 'Skip',
  DELETE: 'Delete',
  TALK_WITH_US: 'Talk with us',
} as const;

/** How a dialog was closed without its buttons: `X` by its cross, `TIMEOUT` by its own timer. */
export const PopupCloseSource = {
  X: 'X',
  GRAY_AREA: 'Gray Area',
  TIMEOUT: 'Timeout',
} as const;
