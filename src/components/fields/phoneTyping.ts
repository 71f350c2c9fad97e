import {isValidPhoneNumber} from '@/utils/phoneNumbers';

interface PhoneEdit {
  /** The formatted number that the user changed. */
  shown: string;
  /** What the change made of it. */
  edited: string;
  countryCode: string;
  maxLength: number;
}

/** Whether the user typed on although the number has all its digits. */
export const isBeyondFullNumber = ({shown, edited, countryCode, maxLength}: PhoneEdit): boolean =>
  // North Americans may begin with a 1 that the country's example lacks.
  shown.replace(/^1 (?=\()/, '').length >= maxLength &&
  edited.length === shown.length + 1 &&
  /^[\d\s()/.-]*$/.test(edited) &&
  !isValidPhoneNumber(edited, countryCode);

/**
 * The edited text of a number that is formatted as typed. Deleting a bracket, blank or hyphen deletes
 * the digit before it, because formatting would put the character back.
 */
export function withoutDigitBeforeSeparator(shown: string, edited: string): string {
  const place = [...shown].findIndex((character, index) => character !== edited[index]);
  const isSeparatorDeleted =
    place >= 0 &&
    !/\d/.test(shown.charAt(place)) &&
    edited === shown.slice(0, place) + shown.slice(place + 1);
  if (!isSeparatorDeleted) {
    return edited;
  }
  const digitsBefore = shown.slice(0, place).replace(/[^+\d]/g, '');
  return digitsBefore.slice(0, -1) + shown.slice(place + 1).replace(/\D/g, '');
}
