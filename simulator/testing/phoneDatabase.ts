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

/** Brings the phone's records and their copy in the cloud together. */
export const syncWithCloud = (phone: LocalDatabase, {userStore}: RootStore): Promise<void> =>
  inTime(
    phone.syncRemoteData(() => {}, String(userStore.currentUser?.userId)),
    40_000,
  );
