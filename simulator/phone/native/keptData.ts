import {decodeUintByteArray, encode} from '../../../src/utils/base64.ts';
import type {KeptData} from '../PhoneSetup.ts';

/** Bytes. A multiple of 3, so that the texts can be joined; functions take no more arguments at once. */
const PIECE = 3 * 1024;

export const encodeAll = (bytes: Uint8Array): string => {
  let text = '';
  for (let start = 0; start < bytes.length; start += PIECE) {
    text += encode(bytes.subarray(start, start + PIECE));
  }
  return text;
};

/** What the app has stored on the phone. All of it is by key or path. */
export const entries = new Map<string, string>();
export const secrets = new Map<string, string>();
/** null for a folder. */
export const files = new Map<string, Uint8Array | null>();
/** As they were at the end of the last run. */
export const databases = new Map<string, Uint8Array>();

/** For the next run of the app. */
export const keepData = (): KeptData => ({
  entries: [...entries],
  secrets: [...secrets],
  files: [...files].map(([path, bytes]) => [path, bytes && encodeAll(bytes)]),
  databases: [...databases].map(([path, bytes]) => [path, encodeAll(bytes)]),
});

export const restoreData = (kept: KeptData): void => {
  for (const [key, value] of kept.entries) {
    entries.set(key, value);
  }
  for (const [key, value] of kept.secrets) {
    secrets.set(key, value);
  }
  for (const [path, content] of kept.files) {
    files.set(path, content === null ? null : decodeUintByteArray(content));
  }
  for (const [path, content] of kept.databases) {
    databases.set(path, decodeUintByteArray(content));
  }
};
