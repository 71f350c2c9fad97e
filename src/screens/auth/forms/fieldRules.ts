import type {FieldRule} from '@/components/fields/rules';
import type {TextKey} from '@/i18n/i18n';
import {isValidPhoneNumber} from '@/utils/phoneNumbers';

export const MIN_PASSWORD_LENGTH = 8;
export const MAX_PASSWORD_LENGTH = 26;
export const ATLEAST_LOWERCASE_CHARACTER_PASSWORD_REGEX = /[a-z]/;
export const ATLEAST_UPPERCASE_CHARACTER_PASSWORD_REGEX = /[A-Z]/;
export const NUMERIC_PASSWORD_REGEX = /[0-9]/;
export const SPECIAL_CHARACTER_REGEX = /[!"#$%&'()*+,\-./:;<=>?@[\\\]^_{|}]/;

const EMAIL_REGEX = /^[\w.-]+@([\w-]+\.)+[\w-]{2,4}$/;

/** A form shows the first one that fails. */
const passwordChecks = {
  required: (text: string) => text !== '',
  min: (text: string) => text.length >= MIN_PASSWORD_LENGTH,
  max: (text: string) => text.length <= MAX_PASSWORD_LENGTH,
  lowercase: (text: string) => ATLEAST_LOWERCASE_CHARACTER_PASSWORD_REGEX.test(text),
  uppercase: (text: string) => ATLEAST_UPPERCASE_CHARACTER_PASSWORD_REGEX.test(text),
  numeric: (text: string) => NUMERIC_PASSWORD_REGEX.test(text),
  special: (text: string) => SPECIAL_CHARACTER_REGEX.test(text),
};

export type PasswordCheck = keyof typeof passwordChecks;
export const PASSWORD_CHECKS = Object.keys(passwordChecks) as PasswordCheck[];

export const passwordRule = (check: PasswordCheck, message: TextKey): FieldRule => ({
  message,
  isMet: passwordChecks[check],
});

/** The same message for everything but a missing password. */
export const genericPasswordRule = (check: PasswordCheck): FieldRule =>
  passwordRule(
    check,
    check === 'required' ? 'validation.password.required' : 'validation.password.generic',
  );

export const required = (message: TextKey): FieldRule => ({message, isMet: text => text !== ''});

export const emailRules: readonly FieldRule[] = [
  {message: 'validation.email.invalid', isMet: text => EMAIL_REGEX.test(text)},
  required('validation.email.required'),
];

/** Reads the country at each check, because the user can change it. */
export const phoneRules = (getCountryCode: () => string): readonly FieldRule[] => [
  required('validation.phone.required'),
  {message: 'validation.phone.invalid', isMet: text => isValidPhoneNumber(text, getCountryCode())},
];
