import {decodeUintByteArray} from './base64';

/** The UTF-8 text of a file that was read as base64. Fails when the bytes are no such text. */
export function parseByteFile(base64: string): string {
  return new TextDecoder('utf-8', {fatal: true}).decode(decodeUintByteArray(base64));
}

/** The JSON value of a file that was read as base64. */
export const parseJsonFile = (base64: string): unknown => JSON.parse(parseByteFile(base64));
