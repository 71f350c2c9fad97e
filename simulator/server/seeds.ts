/*
 * Lists the people who have an account as soon as the simulator starts, one for each situation
 * that a developer or a test may need. A seed states the sign-up data in full and, in its optional
 * parts, just what sets the person apart from a new account. Verified details and a finished
 * set-up come from two shared constants, which the entries spread and override. The tests sign in
 * with these e-mail addresses, phone numbers and passwords, so changing an entry can break them.
 */
import type {UserRecord} from './accounts.ts';
import type {Fields} from './http.ts';

/** Somebody who has an account when the simulator starts. */
export interface Seed {
  /** Tells a developer what the person is good for. */
  about: string;
  /**
   * In the list below, people with MSK or ZNT belong to razareruvad, even if they have PST too;
   * those with PST alone belong to orvello.
   */
  brand: 'orvello' | 'razareruvad';
  email: string;
  /**
   * With a plus sign and the country code. No two seeds may share one, because a sign-in by phone
   * names the person by nothing else.
   */
  phone: string;
  password: string;
  firstName: string;
  lastName: string;
  /** What differs from a new account. */
  user?: Partial<UserRecord>;
  /**
   * Without it the person starts with an empty configuration, as the tests expect of Peter.
   */
  config?: Fields;
  legacyToken?: string;
  /** The person asked for a new password just before the simulator started. */
  forgotPassword?: true;
  /** So many days with a sensor, which earlier phones have brought to the cloud. */
  daysInCloud?: number;
  /** The policies that the person still has to accept, by id. */
  pendingPolicies?: number[];
}

/** Satisfies every rule of the sign-up form. */
const PASSWORD = 'Upright-1';

/**
 * Spread it before a person's own values, because the later key wins: Carlos ends up with gender
 * "male" and keeps the height of 170.
 */
const VERIFIED = {
  phone_status: 'VERIFIED',
  gender: 'female',
  height: 170,
  weight: 68,
  dt_bd: '1988-04-12',
} as const;

/**
 * Several seeds hold this very object rather than a copy, so changing it in place for one person
 * would change it for the others. Bianca's entry spreads it into a new object to add her paired
 * sensor.
 */
const SET_UP = {
  is_setup_done: true,
  is_onboarding_done: true,
  is_screening_done: true,
  is_pt_scheduling_done: true,
  is_posture_onboarding_done: true,
  posture_onboarding_done: true,
  unit_height: 'ft',
  unit_weight: 'lbs',
};

/**
 * E-mail addresses and phone numbers have to stay unique, since a sign-up counts either one as a
 * duplicate.
 */
export const SEEDS: readonly Seed[] = [
  {
    about: 'Posture program',
    brand: 'orvello',
    email: 'paula@example.com',
    phone: '+14155550101',
    password: PASSWORD,
    firstName: 'Paula',
    lastName: 'Straight',
    user: {...VERIFIED, subscriptions: {PST: {opt_in: true}}},
    config: SET_UP,
  },
  {
    about: 'Posture program, phone not verified',
    brand: 'orvello',
    email: 'peter@example.com',
    phone: '+14155550102',
    password: PASSWORD,
    firstName: 'Peter',
    lastName: 'Pending',
  },
  {
    about: 'Exercises and posture, sensor paired with another phone',
    brand: 'razareruvad',
    email: 'bianca@example.com',
    phone: '+14155550103',
    password: PASSWORD,
    firstName: 'Bianca',
    lastName: 'Both',
    user: {...VERIFIED, subscriptions: {MSK: {}, PST: {opt_in: true}}},
    config: {
      ...SET_UP,
      pairedDevices: [{'02:00:00:00:00:01': {hw: '2.0', fw: '1.0.0', name: 'Velmo Kindra'}}],
    },
  },
  {
    about: 'Camera program, no sensor',
    brand: 'razareruvad',
    email: 'carlos@example.com',
    phone: '+14155550104',
    password: PASSWORD,
    firstName: 'Carlos',
    lastName: 'Camera',
    user: {...VERIFIED, gender: 'male', subscriptions: {ZNT: {}}},
    config: SET_UP,
  },
  {
    about: 'Camera program, first steps to do',
    brand: 'razareruvad',
    email: 'nora@example.com',
    phone: '+14155550109',
    password: PASSWORD,
    firstName: 'Nora',
    lastName: 'New',
    user: {...VERIFIED, subscriptions: {ZNT: {}}},
  },
  {
    about: "Comes from the brand's former app",
    brand: 'orvello',
    email: 'olivia@example.com',
    phone: '+14155550105',
    password: PASSWORD,
    firstName: 'Olivia',
    lastName: 'Olden',
    user: {...VERIFIED, migrated_at: '2024-03-01T09:00:00.000Z', subscriptions: {PST: {}}},
    config: SET_UP,
    legacyToken: 'former-app-token-of-olivia',
  },
  {
    about: 'Asked for a new password',
    brand: 'orvello',
    email: 'rita@example.com',
    phone: '+14155550106',
    password: PASSWORD,
    firstName: 'Rita',
    lastName: 'Reset',
    user: VERIFIED,
    config: SET_UP,
    forgotPassword: true,
  },
  {
    about: 'Exercise program; in QA mode any code signs in',
    brand: 'razareruvad',
    email: 'kim@example.com',
    phone: '+14155550107',
    password: PASSWORD,
    firstName: 'Kim',
    lastName: 'Kindra',
    user: {...VERIFIED, test_user_ind: 'Y', subscriptions: {MSK: {}}},
    config: SET_UP,
  },
  {
    about: 'Exercise program, three policies to accept',
    brand: 'razareruvad',
    email: 'connie@example.com',
    phone: '+14155550108',
    password: PASSWORD,
    firstName: 'Connie',
    lastName: 'Consent',
    user: {...VERIFIED, subscriptions: {MSK: {}}},
    config: SET_UP,
    pendingPolicies: [1, 2, 3],
  },
  {
    about: 'Posture program, 510 days in the cloud',
    brand: 'orvello',
    email: 'lena@example.com',
    phone: '+14155550110',
    password: PASSWORD,
    firstName: 'Lena',
    lastName: 'Long',
    user: {...VERIFIED, subscriptions: {PST: {opt_in: true}}},
    config: SET_UP,
    daysInCloud: 510,
  },
];
