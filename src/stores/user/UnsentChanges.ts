import {
  CHAT_DRAFT,
  UNSENT_USER,
  USER_CHANGES_STORAGE_KEY,
  USER_STORAGE_KEY,
  USER_SYNCED_STORAGE_KEY,
} from '@/constants/storageKeys';
import {ApiService} from '@/services/api/ApiService';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {isPlainObject} from '@/utils/objects';
import {Runs} from '@/utils/Runs';
import type {UserRecord} from './UserRecord';
import {readStoredUser} from './userRecordShape';
import {pickPresent, type ServerField, serverFields} from './userRecords';

/** What the server and the chat may lack. The stored record tells whose it is. */
export const UNSENT_ENTRIES = [
  USER_STORAGE_KEY,
  USER_SYNCED_STORAGE_KEY,
  USER_CHANGES_STORAGE_KEY,
  CHAT_DRAFT,
];

/**
 * Which of the user's fields were changed on this phone and have not reached the server. They hold
 * against what the server says; everything else may have been changed on another phone.
 */
export class UnsentChanges {
  /** Each ends with another change. */
  private readonly states = new Runs();
  /** Those of this session, also where a full phone could not note them. */
  readonly ofSession = new Set<ServerField>();

  /** The values themselves are in the stored record. */
  async add(fields: readonly ServerField[]): Promise<void> {
    if (fields.length === 0) {
      return;
    }
    this.states.end();
    for (const field of fields) {
      this.ofSession.add(field);
    }
    const names = Object.fromEntries(fields.map(field => [field, true]));
    await Promise.all([
      AsyncStorage.mergeItem(USER_CHANGES_STORAGE_KEY, names),
      AsyncStorage.set(USER_SYNCED_STORAGE_KEY, false),
    ]);
  }

  /** Call it before the record is sent, and its result once the server has accepted the record. */
  track(): () => Promise<void> {
    const isUnchanged = this.states.track();
    return async () => {
      if (isUnchanged()) {
        this.ofSession.clear();
        // At once, or a change made in between would count as sent.
        await Promise.all([
          // First: a full phone can only remove.
          AsyncStorage.multiRemove([USER_SYNCED_STORAGE_KEY, USER_CHANGES_STORAGE_KEY]),
          AsyncStorage.set(USER_SYNCED_STORAGE_KEY, true),
        ]);
      }
    };
  }
}

export const isAnythingUnsent = async (): Promise<boolean> =>
  (await AsyncStorage.get<boolean>(USER_SYNCED_STORAGE_KEY)) === false;

export async function listUnsentChanges(): Promise<readonly ServerField[]> {
  if (!(await isAnythingUnsent())) {
    return [];
  }
  const names = await AsyncStorage.get(USER_CHANGES_STORAGE_KEY);
  // Earlier versions of the app did not note which fields they were.
  return isPlainObject(names) ? serverFields.filter(field => field in names) : serverFields;
}

/** Takes everything out of the stored record that the server has, and all of it if the chat lacks nothing either. */
export async function removeSent(whoLeaves: UserRecord['userId']): Promise<void> {
  const [stored, unsent, draft] = await Promise.all([
    readStoredUser(),
    listUnsentChanges(),
    AsyncStorage.get(CHAT_DRAFT),
  ]);
  if (ApiService.getAuthToken()) {
    // The server's answer to who has signed in meanwhile decides.
    return;
  }
  // A full phone may not have stored the record.
  const userId = stored?.userId ?? whoLeaves;
  if (userId && (unsent.length > 0 || draft)) {
    await AsyncStorage.set(USER_STORAGE_KEY, {...pickPresent(stored ?? {}, unsent), userId});
  } else {
    await AsyncStorage.multiRemove(UNSENT_ENTRIES);
  }
}

/** Earlier versions of the app kept them in an entry of its own after a log-out. */
export async function takeOverFormerChanges(): Promise<void> {
  const former = await readStoredUser(UNSENT_USER);
  if (!former) {
    return;
  }
  // Where the log-out was not finished, the whole record is still there.
  if (!(await readStoredUser())) {
    await AsyncStorage.multiSet([
      [USER_STORAGE_KEY, former],
      [USER_SYNCED_STORAGE_KEY, false],
    ]);
  }
  await AsyncStorage.remove(UNSENT_USER);
}
