/** The lowest so many bytes of a whole number, the lowest first; negative ones in two's complement. */
export const toBytes = (value: number, count: number): number[] =>
  Array.from({length: count}, (_, index) => Math.floor(value / 256 ** index) & 0xff);

/** An angle or a duration, which travel in tenths. */
export const tenths = (value: number): number[] => toBytes(Math.round(value * 10), 2);

export const readNumber = (bytes: readonly number[], start: number, count: number): number =>
  bytes.slice(start, start + count).reduce((sum, byte, index) => sum + byte * 256 ** index, 0);

export const readTenths = (bytes: readonly number[], start: number): number => {
  const value = readNumber(bytes, start, 2);
  return (value < 0x8000 ? value : value - 0x10000) / 10;
};

export const toHex = (bytes: readonly number[]): string =>
  bytes.map(byte => byte.toString(16).padStart(2, '0')).join(' ');

export const fromBase64 = (value: string): number[] => [...Buffer.from(value, 'base64')];

export const toBase64 = (bytes: readonly number[]): string => Buffer.from(bytes).toString('base64');

export const fromText = (text: string): number[] => [...Buffer.from(text)];

export const toText = (bytes: readonly number[]): string => Buffer.from(bytes).toString();
