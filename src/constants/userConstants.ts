/** The program that a user takes part in; it decides tabs, screens and names of analytics events. */
export const FeatureType = {
  /** Care of muscles and joints. */
  MSK: 'MSK',
  /** Posture training with the sensor. */
  POS: 'PST',
  MSK_AND_POS: 'MSK_AND_POS',
  /** The program that needs only the camera. */
  ZNT: 'ZNT',
} as const;
export type FeatureType = (typeof FeatureType)[keyof typeof FeatureType];

/** The latest birthday that can be chosen. */
export const MAX_DATE = new Date(2003, 11, 31);

export const TestUserIndicator = {Y: 'Y', N: 'N'} as const;
export type TestUserIndicator = (typeof TestUserIndicator)[keyof typeof TestUserIndicator];

/** The user's fields that an update sends to "/user". */
export const UPDATE_USER_DATA_KEYS = [
  'dtBd',
  'firstName',
  'lastName',
  'eligibilityId',
  'employerId',
  'userId',
  'dtInsert',
  'dtUpdate',
  'gender',
  'weight',
  'height',
  'testUserInd',
  'realmUserid',
] as const;

/** The user's fields that an update sends to "/user/config". */
export const UPDATE_USER_CONFIG_DATA_KEYS = [
  'isOnboardingDone',
  'isPtSchedulingDone',
  'isScreeningDone',
  'isSetupDone',
  'isPostureOnboardingDone',
  'legacyOrvelloDataMigrationStatus',
  'postureOnboardingDone',
  'postureSettings',
  'postureGoalTraining',
  'pairedDevices',
  'activityLevel',
  'unitHeight',
  'unitWeight',
] as const;
