import {Database} from '@/database/Database';
import {ApiService} from '@/services/api/ApiService';
import {MobileDevice} from '@/services/device/MobileDevice';
import {FirebaseAuthService} from '@/services/firebase/FirebaseAuthService';
import {session} from '@/services/session';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {sleep} from '@/utils/sleep';
import type {RootStore} from '../RootStore';
import type {UserRecord} from './UserRecord';

type UserId = UserRecord['userId'];

/** How long signing out may wait for the copy in the cloud, in ms. */
const LAST_SYNC_TIMEOUT = 5000;

/** Takes every step in turn, whatever became of the ones before; then rejects if one has failed. */
async function takeSteps(...steps: (() => unknown)[]): Promise<void> {
  const failures: unknown[] = [];
  for (const step of steps) {
    try {
      await step();
    } catch (error) {
      failures.push(error);
    }
  }
  if (failures.length > 0) {
    throw failures[0];
  }
}

const clearStorage = async () => {
  await AsyncStorage.clear();
  await ApiService.requestRetryService.storeAgain();
};

const rememberWhoLeft = async (userId: UserId) => {
  if (userId) {
    await Database.saveUserCredentials(userId);
  }
};

/** Takes what the sensor measured today to the cloud: soon this phone will have forgotten it. */
export async function saveLastDays(userId: NonNullable<UserId>): Promise<void> {
  if (!MobileDevice.isConnectedToInternet) {
    return;
  }
  const sync = Database.syncRemoteData(() => {}, String(userId)).catch(() => {});
  await Promise.race([sync, sleep(LAST_SYNC_TIMEOUT)]);
}

export async function logOut(root: RootStore, userId: UserId): Promise<void> {
  await session.end();
  await takeSteps(
    clearStorage,
    () => root.statsStore.clearStats(),
    () => rememberWhoLeft(userId),
    () => root.userStore.setUser(null),
    () => root.policiesStore.clearConsentState(),
    () => root.authStore.resetToken(),
    () => root.sitStandStore.resetForLogout(),
    () => FirebaseAuthService.signOut(),
    () => Database.clearDatabase(),
    () => Database.closeRemoteConnection(),
  );
}

/** Leaves the token to the caller. */
export async function clearUserData(root: RootStore): Promise<void> {
  await session.end();
  await takeSteps(
    clearStorage,
    () => root.userStore.setUser(null),
    () => root.policiesStore.clearConsentState(),
    () => Database.clearDatabase(),
  );
}

/** The token is up to the caller. What this phone has stored stays for the same person's return. */
export async function leaveSession(root: RootStore): Promise<void> {
  const userId = root.userStore.currentUser?.userId;
  await session.end();
  await takeSteps(
    () => rememberWhoLeft(userId),
    () => root.userStore.setUser(null),
    () => root.policiesStore.clearConsentState(),
    () => FirebaseAuthService.signOut(),
  );
}

/**
 * Somebody else has signed in than the person whose data this phone still holds. All of it goes,
 * only the new session stays.
 */
export async function forgetLastUser(root: RootStore): Promise<void> {
  const {jwt = null, authType} = root.authStore;
  await session.end();
  await takeSteps(
    clearStorage,
    () => root.authStore.setJwtToken(jwt),
    () => root.authStore.setAuthType(authType),
    () => root.authStore.setIsSkippedPhoneAddition(false),
    () => root.statsStore.clearStats(),
    () => root.userStore.setUser(null),
    () => root.policiesStore.clearConsentState(),
    () => root.sitStandStore.resetForLogout(),
    () => FirebaseAuthService.signOut(),
    () => Database.clearDatabase(),
  );
}
