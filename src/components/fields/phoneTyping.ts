import {isValidPhoneNumber} from '@/utils/phoneNumbers';

interface PhoneEdit {
  /** The formatted number that the user changed. */
  shown: string;
  /** What the change made of it. */
  edited: string;
  countryCode: string;
  maxLength?: number;
}

/** What the user meant by a change of a number whose brackets, blanks and hyphens come by themselves. */
export function readPhoneEdit({
  shown,
  edited,
  countryCode,
  maxLength = Infinity,
}: PhoneEdit): string {
  const isFull = shown.length >= maxLength && edited.length > shown.length;
  // A whole number with its country code may be pasted over another one, and is longer.
  if (isFull && /^[\d\s()/-]*$/.test(edited) && !isValidPhoneNumber(edited, countryCode)) {
    return shown;
  }
  return withoutDigitBeforeSeparator(shown, edited) ?? edited;
}

/**
 * Formatting puts a deleted separator right back, so whoever deletes one means the digit before it.
 * Returns nothing when the change was another one.
 */
function withoutDigitBeforeSeparator(shown: string, edited: string): string | undefined {
  const place = [...shown].findIndex((character, index) => character !== edited[index]);
  const isDeletion =
    place >= 0 &&
    !/\d/.test(shown.charAt(place)) &&
    edited === shown.slice(0, place) + shown.slice(place + 1);
  if (!isDeletion) {
    return undefined;
  }
  const digitsBefore = shown.slice(0, place).replace(/[^+\d]/g, '');
  return digitsBefore.slice(0, -1) + shown.slice(place + 1).replace(/\D/g, '');
}
