import {isEmailAddress} from './isEmailAddress';
import {
  formatHIPPANumber,
  maskDate,
  maskGender,
  maskNumber,
  maskString,
  obfuscateEmail,
  redactValue,
} from './maskers';
import {getMD5Hash} from './md5';
import {SENSITIVE_KEYS, type SensitiveKind} from './sensitiveKeys';

type Sensitivity<Kind> = {sensitive: true; type: Kind} | {sensitive: false; type: ''};

const HARMLESS = {sensitive: false, type: ''} as const;
const MAX_DEPTH = 10;

const PHONE = /^\+?\(?\d{1,4}\)?[-.]?\d{1,4}[-.]?\d{2,}$/;
/** A date also matches `PHONE`. */
const DATE = /^\d{4}-[01]\d-[0-3]\d$/;

const TEXT_MASKERS: Record<Exclude<SensitiveKind, 'passwords'>, (text: string) => string> = {
  names: maskString,
  emails: obfuscateEmail,
  phones: formatHIPPANumber,
  health_date: maskDate,
  health_gender: maskGender,
  health_metrics: maskNumber,
  address: redactValue,
};

/** Requests are logged as they are sent, in snake_case. */
const normalise = (key: string): string => key.replaceAll('_', '').toLowerCase();

const kindOfKey = new Map<string, SensitiveKind>();
for (const kind of Object.keys(SENSITIVE_KEYS) as SensitiveKind[]) {
  for (const key of SENSITIVE_KEYS[kind]) {
    kindOfKey.set(normalise(key), kind);
  }
}

export function isSensitiveKey(key: string): Sensitivity<SensitiveKind> {
  const type = kindOfKey.get(normalise(key));
  return type ? {sensitive: true, type} : HARMLESS;
}

/** Recognises an e-mail address or a phone number under a key that does not tell. */
export function containsSensitivePattern(value: unknown): Sensitivity<'emails' | 'phones'> {
  if (typeof value !== 'string') {
    return HARMLESS;
  }
  if (isEmailAddress(value.trim())) {
    return {sensitive: true, type: 'emails'};
  }
  const compact = value.replace(/\s/g, '');
  return PHONE.test(compact) && !DATE.test(compact) ? {sensitive: true, type: 'phones'} : HARMLESS;
}

export function tryParseJSON(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

/**
 * A copy that may be logged: personal fields are masked, passwords left out, and what is nested too
 * deep is cut off. Texts in lists and a text handed in alone stay readable.
 */
export function prepareDataForLogging(value: unknown, level = 0): unknown {
  if (level > MAX_DEPTH) {
    return '[MAX_DEPTH_REACHED]';
  }
  if (Array.isArray(value)) {
    return value.map(item => prepareDataForLogging(item, level + 1));
  }
  // A date has no fields of its own: it would be logged as an empty object.
  if (typeof value !== 'object' || value === null || value instanceof Date) {
    return value;
  }
  const fields = Object.entries(value)
    .filter(([key, field]) => isAbsent(field) || isSensitiveKey(key).type !== 'passwords')
    .map(([key, field]) => [key, prepareField(key, field, level)]);
  return Object.fromEntries(fields);
}

function prepareField(key: string, value: unknown, level: number): unknown {
  if (isAbsent(value)) {
    return value;
  }
  const {type} = isSensitiveKey(key);
  if (type !== '' && type !== 'passwords') {
    if (typeof value === 'string') {
      return TEXT_MASKERS[type](value);
    }
    return type === 'health_metrics' && typeof value === 'number'
      ? maskNumber(value)
      : redactValue();
  }
  if (typeof value !== 'string') {
    return typeof value === 'object' ? prepareDataForLogging(value, level + 1) : value;
  }
  // The body of a request is logged as JSON text and stays one.
  if (key === 'data' && value.startsWith('{')) {
    const data = tryParseJSON(value);
    return data === value ? value : JSON.stringify(prepareDataForLogging(data, level + 1));
  }
  const pattern = containsSensitivePattern(value);
  return pattern.sensitive ? TEXT_MASKERS[pattern.type](value) : value;
}

const isAbsent = (value: unknown): value is null | undefined =>
  value === null || value === undefined;

/** Identifies a user in logs and crash reports without naming them. */
export const getHashedUserID = (email?: string | null): string =>
  email ? getMD5Hash(email.toLowerCase()) : '';
