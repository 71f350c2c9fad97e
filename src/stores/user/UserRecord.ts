import type {PhoneVerificationStatus} from '@/constants/apiConstants';
import type {TestUserIndicator} from '@/constants/userConstants';
import type {PostureSettings} from '@/device/sensorSettings';
import type {PairedDevice, Subscriptions} from '@/utils/userUtils';

/** What became of the user's history in the brand's former app. */
export const ILegacyOrvelloDataMigrationStatus = {SUCCESS: 'SUCCESS', FAILED: 'FAILED'} as const;
export type ILegacyOrvelloDataMigrationStatus =
  (typeof ILegacyOrvelloDataMigrationStatus)[keyof typeof ILegacyOrvelloDataMigrationStatus];

/**
 * Who is signed in: the account as the server keeps it, the configuration that the app writes back,
 * and what only this phone knows. Any field may be missing, since the backend sends what it has.
 */
export interface UserRecord {
  userId?: string | number | null;
  email?: string | null;
  /** The address to show, in place of `email`. */
  emailVisible?: string | null;
  firstName?: string | null;
  lastName?: string | null;
  /** E.164 */
  phone?: string | null;
  phoneStatus?: PhoneVerificationStatus | null;
  gender?: string | null;
  /** cm */
  height?: number | null;
  /** kg */
  weight?: number | null;
  /** Birth date. */
  dtBd?: string | null;
  employerId?: string | null;
  eligibilityId?: string | null;
  dtInsert?: string | null;
  dtUpdate?: string | null;
  createdAt?: string | null;
  /** Set for people who come from the brand's former app. */
  migratedAt?: string | null;
  testUserInd?: TestUserIndicator | null;
  /** Id in the phone's own database. */
  realmUserid?: string | null;
  /** How analytics and crash reports know the user. */
  brazeIdentifier?: string | null;

  /** Codes of the programs that the user has subscribed to. */
  features?: string[] | null;
  isPostureOptInNeeded?: boolean;

  unitHeight?: 'ft' | 'cm' | null;
  unitWeight?: 'lbs' | 'kg' | null;
  activityLevel?: string | null;
  isOnboardingDone?: boolean;
  isPtSchedulingDone?: boolean;
  isScreeningDone?: boolean;
  isSetupDone?: boolean;
  isPostureOnboardingDone?: boolean;
  postureOnboardingDone?: boolean;
  legacyOrvelloDataMigrationStatus?: ILegacyOrvelloDataMigrationStatus | null;
  postureSettings?: PostureSettings | null;
  postureGoalTraining?: object | null;
  pairedDevices?: PairedDevice[] | null;

  // Known to this phone only.
  postureOnboardingIntroDone?: boolean;
  postureScreeningDone?: boolean;
  isVEXADone?: boolean;
  withSensor?: boolean;
  isExercisingWithLowBatt?: boolean;
  /** The server was asked to delete the account. Its answer can get lost. */
  isDeletionAsked?: boolean;
}

/** The user as the server sends it. */
export interface ServerUser extends UserRecord {
  subscriptions?: Subscriptions;
  /** Signs the user in to Firebase. A secret: it is used at once and kept nowhere. */
  firebaseToken?: string | null;
}
