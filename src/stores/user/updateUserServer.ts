import {USER_SYNCED_STORAGE_KEY} from '@/constants/storageKeys';
import {updateUser, updateUserConfig} from '@/services/api/requests/user';
import {session} from '@/services/session';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import type {UserRecord} from './UserRecord';

/**
 * Brings the server's part of the record there. Never rejects: `USER_SYNCED_STORAGE_KEY` tells how
 * it went. It is false from the start, so that the app may be closed at any moment.
 */
export async function updateUserServer(
  userData: Partial<UserRecord>,
  userConfig: Partial<UserRecord>,
): Promise<void> {
  try {
    await session.keep(AsyncStorage.set(USER_SYNCED_STORAGE_KEY, false));
    await session.keep(updateUser(userData));
    if (Object.keys(userConfig).length > 0) {
      await session.keep(updateUserConfig(userConfig));
    }
    await AsyncStorage.set(USER_SYNCED_STORAGE_KEY, true);
  } catch {
    // The whole record goes again with the next change, connection or start.
  }
}
