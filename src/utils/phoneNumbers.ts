// The rules for mobile numbers only: the app sends codes to them, and the full set is larger.
import {
  AsYouType,
  getExampleNumber,
  isSupportedCountry,
  type PhoneNumber,
  parsePhoneNumberFromString,
} from 'libphonenumber-js/mobile';
import examples from 'libphonenumber-js/mobile/examples';
import {longestMobileNumbers} from './longestMobileNumbers';

const supportedCountry = (countryCode: string) =>
  isSupportedCountry(countryCode) ? countryCode : undefined;

/**
 * The number as people of the country write it, also while it is being typed. The same field takes
 * e-mail addresses, which pass unchanged.
 */
export function formatPhoneNumber(
  phone: string | number | null | undefined,
  countryCode: string,
): string {
  const text = String(phone ?? '');
  if (/[@.]/.test(text) && !isDottedNumber(text, countryCode)) {
    return text;
  }
  if (text.includes('(') && !text.includes(')')) {
    // The user deleted the closing bracket, and with it means the digit before it.
    return text.replace('(', '').slice(0, -1);
  }
  return new AsYouType(supportedCountry(countryCode)).input(text);
}

/** New Caledonia writes 75.12.34. After a "+" the dots are those of a number in any country. */
export const isDottedNumber = (text: string, countryCode: string): boolean =>
  /^\+[\d\s.]+$/.test(text) ||
  (/^[\d.]+$/.test(text) && (getExamplePhoneNumber(countryCode)?.includes('.') ?? false));

/** Of the country, unless the number says which one by a "+". The result may be wrong or unfinished. */
export const parsePhoneNumber = (phone: string, countryCode: string): PhoneNumber | undefined =>
  parsePhoneNumberFromString(phone, supportedCountry(countryCode));

/** "+1  (415) 555-0101". A number that can't be read comes back as it is. */
export function formatInternationalNumber(phone: string): string {
  const number = parsePhoneNumberFromString(phone);
  return number?.country
    ? `+${number.countryCallingCode}  ${formatPhoneNumber(number.nationalNumber, number.country)}`
    : phone;
}

/** Whether the text is a whole mobile number, of the country unless it says which one by a "+". */
export const isValidPhoneNumber = (phone: string, countryCode: string): boolean =>
  parsePhoneNumber(phone, countryCode)?.isValid() ?? false;

/**
 * The number as servers know it, for example "+14155552671". In some countries a mobile number
 * itself begins with 0, so leading zeros only go when the number is wrong with them.
 */
export function toE164(phone: string, countryCode: string): string | undefined {
  const asTyped = parsePhoneNumber(phone, countryCode);
  return asTyped?.isValid()
    ? asTyped.number
    : parsePhoneNumber(phone.replace(/^[0\s]+/, ''), countryCode)?.number;
}

/** A mobile number as people of the country write it. */
export function getExamplePhoneNumber(countryCode: string): string | undefined {
  const country = supportedCountry(countryCode);
  return country && getExampleNumber(country, examples)?.formatNational();
}

/** How many characters the country's longest mobile number takes. */
export const getPhoneNumberLength = (countryCode: string): number | undefined =>
  (longestMobileNumbers[countryCode] ?? getExamplePhoneNumber(countryCode))?.length;

/** What a "tel:" link can dial of a text: its digits, "+" and "," (a pause). */
export const extractPhoneNumber = (text: string): string | undefined =>
  text.replace(/[^+,\d]/g, '') || undefined;
