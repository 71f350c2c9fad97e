import {LocalDatabase} from '@/database/Database';
import {openDatabases} from '@/platform/sqlite/createOpenDatabase';
import type {RootStore} from '@/stores/RootStore';
import {inTime} from './testWorld';

/** Opens the database's file as the next run of the app does. */
export async function reopenDatabase(): Promise<LocalDatabase> {
  openDatabases.clear();
  const phone = new LocalDatabase();
  await phone.openLocalConnection();
  return phone;
}

/** Hands the phone's records to the signed-in user, and brings them and their copy in the cloud together. */
export async function syncWithCloud(phone: LocalDatabase, {userStore}: RootStore): Promise<void> {
  const userId = String(userStore.currentUser?.userId);
  await inTime(phone.verifyUser(userId));
  await inTime(
    phone.syncRemoteData(() => {}, userId),
    40_000,
  );
}
