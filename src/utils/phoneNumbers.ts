import {AsYouType, isSupportedCountry} from 'libphonenumber-js';

/**
 * The number as people of the country write it, also while it is being typed. The same field takes
 * e-mail addresses, which pass unchanged.
 */
export function formatPhoneNumber(
  phone: string | number | null | undefined,
  countryCode: string,
): string {
  const text = String(phone ?? '');
  if (/[@.]/.test(text)) {
    return text;
  }
  if (text.includes('(') && !text.includes(')')) {
    // The user deleted the closing bracket, and with it means the digit before it.
    return text.replace('(', '').slice(0, -1);
  }
  return new AsYouType(isSupportedCountry(countryCode) ? countryCode : undefined).input(text);
}

/** What a "tel:" link can dial of a text: its digits, "+" and "," (a pause). */
export const extractPhoneNumber = (text: string): string | undefined =>
  text.replace(/[^+,\d]/g, '') || undefined;
