import {isValid} from 'date-fns/isValid';
import {IS_KINDRA} from '@/constants/appConstants';
import {FeatureType} from '@/constants/userConstants';

/** One entry: the sensor's id and what it told of itself. */
export type PairedDevice = Record<string, {hw?: string; fw?: string; name: string}>;

/** The server's record by program code. */
export type Subscriptions = Record<string, {optIn?: unknown} | null | undefined>;

/** A number as it is shown on its own, and with its unit. */
export interface MeasureText {
  value: string;
  valueWithUnit: string;
}

const INCHES_PER_CM = 0.3937;
const INCHES_PER_FOOT = 12;
const POUNDS_PER_KG = 2.20462;

const NO_MEASURE: MeasureText = {value: '', valueWithUnit: ''};

/** The user's one program, from the list of program codes. */
export function getUserFeature(features?: readonly string[] | null): string {
  if (!features || features.length === 0) {
    return FeatureType.MSK;
  }
  const [first] = features;
  if (features.length === 1 && first !== undefined) {
    return first;
  }
  if (features.includes(FeatureType.MSK) && features.includes(FeatureType.POS)) {
    return FeatureType.MSK_AND_POS;
  }
  return features.includes(FeatureType.ZNT) ? FeatureType.ZNT : FeatureType.MSK;
}

/** Whose pages and names of events a user gets: any unknown code stands for the exercise program. */
export const toKnownProgram = (code: string | null | undefined): FeatureType =>
  Object.values(FeatureType).find(program => program === code) ?? FeatureType.MSK;

export const parseUserFeatures = (subscriptions?: Subscriptions | null): string[] =>
  Object.keys(subscriptions ?? {}).map(code => code.toUpperCase());

/** True when the user still has to opt in to posture training. */
export function parsePostureOptIn(subscriptions?: Subscriptions | null): boolean {
  const posture = subscriptions?.[FeatureType.POS];
  return posture ? 'optIn' in posture && !posture.optIn : false;
}

export const getPairedDevicesIds = (devices?: readonly PairedDevice[] | null): string[] =>
  (devices ?? []).flatMap(device => Object.keys(device));

/** Whom to look for when the app connects to the sensors that it knows. */
export const buildConnectWithRetriesConfig = (
  hasPaired: boolean,
  devices: readonly PairedDevice[],
  retries: number,
) =>
  hasPaired ? {numberOfDevices: devices.length, id: getPairedDevicesIds(devices), retries} : null;

/** In feet unless the user chose otherwise. */
export function heightConverter(
  centimetres: number | null | undefined,
  unit?: 'ft' | 'cm' | null,
): MeasureText {
  if (!centimetres) {
    return NO_MEASURE;
  }
  if (unit && unit !== 'ft') {
    const value = String(Math.round(centimetres));
    return {value, valueWithUnit: `${value} cm`};
  }
  const inches = Math.round(centimetres * INCHES_PER_CM);
  const value = `${Math.floor(inches / INCHES_PER_FOOT)}' ${inches % INCHES_PER_FOOT}"`;
  return {value, valueWithUnit: `${value} ft`};
}

/** In pounds unless the user chose otherwise. */
export function weightConverter(
  kilograms: number | null | undefined,
  unit?: 'lbs' | 'kg' | null,
): MeasureText {
  if (!kilograms) {
    return NO_MEASURE;
  }
  const shownUnit = unit && unit !== 'lbs' ? 'kg' : 'lbs';
  const value = String(Math.round(shownUnit === 'kg' ? kilograms : kilograms * POUNDS_PER_KG));
  return {value, valueWithUnit: `${value} ${shownUnit}`};
}

export const getUserEmail = (
  user: {emailVisible?: string | null; email?: string | null} | null | undefined,
  fallback: string,
): string => user?.emailVisible || user?.email || fallback;

/** The brands' backends keep the day of the sign-up in different fields. */
export function getUserSignUpDate<Fallback>(
  user: {dtInsert?: string | null; createdAt?: string | null} | null | undefined,
  fallback: Fallback,
): Date | Fallback {
  const date = new Date((IS_KINDRA ? user?.dtInsert : user?.createdAt) || Number.NaN);
  return isValid(date) ? date : fallback;
}
