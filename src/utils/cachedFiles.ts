/** The UTF-8 text of a file that was read as base64. Fails when the bytes are no such text. */
export function parseByteFile(base64: string): string {
  const bytes = Uint8Array.from(atob(base64), character => character.charCodeAt(0));
  return new TextDecoder('utf-8', {fatal: true}).decode(bytes);
}

/** The JSON value of a file that was read as base64. */
export const parseJsonFile = (base64: string): unknown => JSON.parse(parseByteFile(base64));
