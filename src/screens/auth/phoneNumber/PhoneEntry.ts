import {
  formatPhoneNumber,
  isValidPhoneNumber,
  parsePhoneNumber,
  toE164,
} from '@/utils/phoneNumbers';

/** A test account of the backend. It is no real number, so the rules for numbers refuse it. */
const TEST_NUMBER = '864219753';

/** A phone number while it is being typed. */
export interface PhoneEntry {
  /** Two letters. */
  code: string;
  number: string;
  /** Undefined before the user types. */
  isValid?: boolean;
}

export const emptyEntry = (code: string): PhoneEntry => ({code, number: ''});

/** The stored number, formatted for its country; undefined when it names no country. */
export function readRecordedNumber(phone: string): PhoneEntry | undefined {
  const parsed = parsePhoneNumber(phone, '');
  return (
    parsed?.country && {
      code: parsed.country,
      number: formatPhoneNumber(parsed.nationalNumber, parsed.country),
      isValid: isComplete(parsed.nationalNumber, parsed.country),
    }
  );
}

/** Formats what the user adds. After a deletion the text stays as it is, so that brackets can go. */
export function typeNumber({code, number}: PhoneEntry, text: string): PhoneEntry {
  const isDeletion = text.length < number.length;
  return {
    code,
    // A deletion can leave one bracket behind. The formatter sets both again.
    number: isDeletion ? text : formatPhoneNumber(text.replace(/[()]/g, ''), code),
    isValid: isComplete(text, code),
  };
}

/** E.164; undefined for a number that can't get a code. */
export function toPhone({code, number}: PhoneEntry): string | undefined {
  const phone = toE164(number, code);
  return phone && (isComplete(phone, code) || isComplete(number, code)) ? phone : undefined;
}

const isComplete = (number: string, code: string): boolean =>
  isValidPhoneNumber(number, code) || (code === 'US' && number.replace(/\D/g, '') === TEST_NUMBER);
