import {
  formatPhoneNumber,
  isValidPhoneNumber,
  parsePhoneNumber,
  toE164,
} from '@/utils/phoneNumbers';

/** Testers of the backend sign in with it. No phone has it. */
const TEST_NUMBER = '864219753';

/** A phone number while it is being typed. */
export interface PhoneEntry {
  /** Two letters. */
  code: string;
  number: string;
  /** Undefined while there is nothing to judge. */
  isValid?: boolean;
}

export const emptyEntry = (code: string): PhoneEntry => ({code, number: ''});

/** The number on record as people write it; nothing when it says no country. */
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

/** Formats what was added. What the user deletes stays deleted. */
export function typeNumber({code, number}: PhoneEntry, text: string): PhoneEntry {
  const isDeletion = text.length < number.length;
  return {
    code,
    // A deletion can leave one bracket behind. The formatter sets both again.
    number: isDeletion ? text : formatPhoneNumber(text.replace(/[()]/g, ''), code),
    isValid: isComplete(text, code),
  };
}

/** E.164; nothing while it is no number that a code could go to. */
export function toPhone({code, number}: PhoneEntry): string | undefined {
  const phone = toE164(number, code);
  return phone && (isComplete(phone, code) || isComplete(number, code)) ? phone : undefined;
}

const isComplete = (number: string, code: string): boolean =>
  isValidPhoneNumber(number, code) || (code === 'US' && number.replace(/\D/g, '') === TEST_NUMBER);
