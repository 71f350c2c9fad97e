const REDACTED = '[REDACTED]';

export const redactValue = (): string => REDACTED;

/** "Alice" becomes "A***e". */
export function maskString(text: string): string {
  const [first, ...inner] = Array.from(text);
  const last = inner.pop();
  return inner.length === 0 ? '***' : `${first}${'*'.repeat(inner.length)}${last}`;
}

/** Hides every second character, but never an "@". */
export const obfuscateEmail = (text: string): string =>
  Array.from(text, (character, position) =>
    position % 2 === 1 && character !== '@' ? '*' : character,
  ).join('');

/** Leaves the last four digits of a phone number, also of one with blanks, brackets or hyphens. */
export function formatHIPPANumber(text: string): string {
  const masked = text.replace(/[\s\S](?=\d{4})|\d(?=(?:\D*\d){4})/g, '*');
  return /^[A-Za-z\s]*$/.test(masked) ? '' : masked;
}

/** Leaves the year of an ISO date, and nothing of a date in another form. */
export const maskDate = (text: string): string =>
  text && `${/^\d{4}(?=-|T|$)/.exec(text)?.[0] ?? '****'}-**-**`;

export const maskGender = (text: string): string => text && `${text.charAt(0)}***`;

export const maskNumber = (value: number | string): string => String(value).replace(/\d/g, '*');

/** The form in which a token may be logged. */
export const maskToken = (token?: string | null): string =>
  token && token.length > 10 ? `***${token.slice(-6)}` : '[TOKEN_REDACTED]';
