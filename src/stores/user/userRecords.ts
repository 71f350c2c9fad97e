import {compareStructural} from 'mobx';
import {parse} from 'valibot';
import {UPDATE_USER_CONFIG_DATA_KEYS, UPDATE_USER_DATA_KEYS} from '@/constants/userConstants';
import {parsePostureOptIn, parseUserFeatures} from '@/utils/userUtils';
import type {ServerUser, UserRecord} from './UserRecord';
import {subscriptionsShape, userRecordShape} from './userRecordShape';

type PartialRecord = Partial<UserRecord>;

/** The named fields, as far as the record has them. */
export const pickPresent = (
  record: UserRecord,
  keys: readonly (keyof UserRecord)[],
): PartialRecord =>
  Object.fromEntries(keys.filter(key => key in record).map(key => [key, record[key]]));

/** The server's part of the record: PATCH "/user" takes one half, POST "/user/config" the other. */
export const filterUserConfig = (record: UserRecord) => ({
  userData: pickPresent(record, UPDATE_USER_DATA_KEYS),
  userConfig: pickPresent(record, UPDATE_USER_CONFIG_DATA_KEYS),
});

/** Every field that the server keeps for the app. */
export const serverFields = [...UPDATE_USER_DATA_KEYS, ...UPDATE_USER_CONFIG_DATA_KEYS] as const;
export type ServerField = (typeof serverFields)[number];

/** The server's fields whose value has changed. */
export const getEditedFields = (
  earlier: UserRecord | null | undefined,
  now: UserRecord,
): ServerField[] =>
  serverFields.filter(field => field in now && !compareStructural(now[field], earlier?.[field]));

/** What the app concludes from the user's subscriptions. */
export function mapDerivedServerFields(user: ServerUser): PartialRecord {
  const subscriptions = parse(subscriptionsShape, user.subscriptions);
  return {
    isPostureOptInNeeded: parsePostureOptIn(subscriptions),
    features: parseUserFeatures(subscriptions),
  };
}

/** The server's user as the app keeps them, without the Firebase token: secrets are not stored. */
export function toUserRecord(user: ServerUser, config: PartialRecord = {}): UserRecord {
  const {firebaseToken: _, ...account} = user;
  return parse(userRecordShape, {...account, ...config, ...mapDerivedServerFields(user)});
}

/** False when one of them has no id. */
export const belongToDifferentUsers = (
  a: UserRecord | null | undefined,
  b: UserRecord | null | undefined,
): boolean => Boolean(a?.userId && b?.userId) && String(a?.userId) !== String(b?.userId);

/** What has been changed since an earlier state of the record. */
export function getChangedFields(
  earlier: UserRecord | null | undefined,
  now: UserRecord | null | undefined,
): PartialRecord {
  const keys = Object.keys(now ?? {}) as (keyof UserRecord)[];
  return now
    ? pickPresent(
        now,
        keys.filter(key => now[key] !== earlier?.[key]),
      )
    : {};
}

type MaybeRecord = UserRecord | null | undefined;

/** Completes the record in memory with the stored one. */
export const joinRecords = (held: MaybeRecord, stored: MaybeRecord): UserRecord => ({
  isSetupDone: false,
  ...stored,
  ...NEW_EXERCISE,
  ...held,
});

/**
 * The record to go on with once the server has answered. Sensors are paired with a phone, so what
 * another phone has told the server of its own doesn't count here.
 */
export const mergeRecords = (
  {pairedDevices: _, ...remote}: UserRecord,
  /** `changes` were made on this phone, and the server did not know of them when it answered. */
  {onThisPhone, changes}: {onThisPhone: UserRecord; changes: PartialRecord},
): UserRecord => ({
  ...onThisPhone,
  ...remote,
  ...(onThisPhone.realmUserid && {realmUserid: onThisPhone.realmUserid}),
  // The server still knows the account.
  ...(onThisPhone.isDeletionAsked && {isDeletionAsked: false}),
  ...changes,
});

/** Whether to exercise without a sensor, or with an empty one, is decided anew in each run. */
export const NEW_EXERCISE = {withSensor: true, isExercisingWithLowBatt: false} as const;

/** The same account before its onboarding. */
export function resetUser(record: UserRecord): UserRecord {
  return {
    ...pickPresent(record, KEPT_BY_RESET),
    isOnboardingDone: false,
    isPostureOnboardingDone: false,
    postureOnboardingDone: false,
    postureOnboardingIntroDone: false,
    isVEXADone: false,
    isSetupDone: false,
    testUserInd: null,
  };
}

const KEPT_BY_RESET: readonly (keyof UserRecord)[] = [
  'activityLevel',
  'dtBd',
  'dtUpdate',
  'employerId',
  'eligibilityId',
  'email',
  'features',
  'firstName',
  'gender',
  'height',
  'lastName',
  'phone',
  'userId',
  'weight',
  'dtInsert',
  'isPostureOptInNeeded',
  'realmUserid',
  'migratedAt',
  'phoneStatus',
  'createdAt',
  'brazeIdentifier',
];
