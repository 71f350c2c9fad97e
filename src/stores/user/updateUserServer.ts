import {updateUser, updateUserConfig} from '@/services/api/requests/user';
import {session} from '@/services/session';
import type {UserRecord} from './UserRecord';

/** Resolves to whether both requests have succeeded. */
export async function updateUserServer(
  userData: Partial<UserRecord>,
  userConfig: Partial<UserRecord>,
): Promise<boolean> {
  try {
    await session.keep(updateUser(userData));
    if (Object.keys(userConfig).length > 0) {
      await session.keep(updateUserConfig(userConfig));
    }
    return true;
  } catch {
    // The whole record goes again with the next change, connection or start.
    return false;
  }
}
