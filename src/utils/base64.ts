// Bytes as text: files are read, and values travel between phone and sensor, as base64.

/** The low 8 bits of each number. */
export const encode = (bytes: ArrayLike<number>): string =>
  btoa(String.fromCharCode(...Uint8Array.from(bytes)));

export const encodeNumber = (byte: number): string => encode([byte]);

/** 0 to 255 each. */
export function decodeUintByteArray(value: string): Uint8Array {
  const text = atob(value);
  const bytes = new Uint8Array(text.length);
  // `Uint8Array.from` takes four times as long in the phones' engine, and files are megabytes long.
  for (let index = 0; index < text.length; index += 1) {
    bytes[index] = text.charCodeAt(index);
  }
  return bytes;
}

/** -128 to 127 each. */
export const decodeByteArray = (value: string): Int8Array =>
  new Int8Array(decodeUintByteArray(value).buffer);

/** One signed number per little-endian pair of bytes. Fails when a byte is left over. */
export function decodeByte16Array(value: string): number[] {
  const bytes = decodeUintByteArray(value);
  if (bytes.length % 2 !== 0) {
    throw new Error(`${bytes.length} bytes are no list of 16-bit numbers`);
  }
  const view = new DataView(bytes.buffer);
  return Array.from({length: bytes.length / 2}, (_, index) => view.getInt16(index * 2, true));
}

/** UTF-8; bytes that are no such text become U+FFFD. */
export const decodeString = (value: string): string =>
  new TextDecoder().decode(decodeUintByteArray(value));

// Public; the app itself doesn't use it.
/** Two lower-case digits per byte. */
export const decodeByteArrayHex = (value: string): string => toHex(decodeUintByteArray(value));

export const toHex = (bytes: ArrayLike<number>, separator = ''): string =>
  Array.from(bytes, byte => byte.toString(16).padStart(2, '0')).join(separator);
