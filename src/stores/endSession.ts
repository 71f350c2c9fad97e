import {
  APP_LANGUAGE,
  AUTH_TOKEN_STORAGE_KEY,
  AUTH_TYPE_ID_KEY,
  COACH_NOTES,
  DELETION_ASKED,
  LEAVING_USER,
  REALM_USER_TOKEN_STORAGE_KEY,
  SESSIONS_TO_FORGET,
  UNSENT_USER,
  UNSYNCED_API_REQUESTS,
} from '@/constants/storageKeys';
import {Database} from '@/database/Database';
import {VexaDatabase} from '@/database/VexaDatabase';
import {pageData} from '@/platform/pageData';
import {ApiService} from '@/services/api/ApiService';
import {AssetsRepository} from '@/services/assets/AssetsRepository';
import {CoachNotes} from '@/services/chat/CoachNotes';
import {FirebaseAuthService} from '@/services/firebase/FirebaseAuthService';
import {session} from '@/services/session';
import {AsyncStorage, AUTH_STORE_KEY} from '@/services/storage/AsyncStorage';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {withTimeout} from '@/utils/withTimeout';
import type {UserRecord} from './user/UserRecord';

type UserId = UserRecord['userId'];

/** The phone's browser does it, which may have to start first. Nobody waits longer. ms */
const PAGES_TIMEOUT = 5000;

/** Whose data are being cleared from the phone. */
interface Leaving {
  userId?: UserId;
  /** Somebody else has signed in already, and stays signed in. */
  isReplaced?: boolean;
  /** What the server and the cloud have not taken waits for their return. */
  comesBack?: boolean;
}

/**
 * Requests, notes and changes that wait for their own sender, what tells the next person from the last one, and the
 * language, which belongs to the phone.
 */
const KEPT_ENTRIES = [
  APP_LANGUAGE,
  LEAVING_USER,
  UNSYNCED_API_REQUESTS,
  COACH_NOTES,
  UNSENT_USER,
  REALM_USER_TOKEN_STORAGE_KEY,
  SESSIONS_TO_FORGET,
];
const SESSION_ENTRIES = [AUTH_TOKEN_STORAGE_KEY, AUTH_STORE_KEY, AUTH_TYPE_ID_KEY];

/** Signs the person out and clears the phone of their data. */
export const endSession = (userId: UserId): Promise<void> => clearPhone({userId});

/** The same after a log-out by hand: nothing is forgotten that is nowhere else. */
export const logOut = (userId: UserId): Promise<void> => clearPhone({userId, comesBack: true});

/**
 * Clears the phone of the data of an earlier person, whose place somebody else has taken. `goOn`
 * opens the new session again, in the same step in which the stores are emptied.
 */
export const forgetEarlierPerson = (goOn: () => void): Promise<void> =>
  clearPhone({isReplaced: true}, goOn);

/**
 * Signs the person out, but what the phone has stored waits for their return, unless they had asked
 * for the deletion of their account: then nobody returns. `openNext` signs in somebody in the same
 * step.
 */
export async function suspendSession(userId: UserId, openNext?: () => void): Promise<void> {
  await Promise.all([
    session.end(openNext),
    rememberWhoLeft(userId),
    FirebaseAuthService.signOut(),
  ]);
  const deleted = await AsyncStorage.get<UserId>(DELETION_ASKED).catch(() => null);
  if (userId && deleted === userId && !ApiService.getAuthToken()) {
    await Promise.all([endSession(userId), discardWaiting(userId)]);
  }
}

/** What waits for a person who won't return: their account is gone. */
export async function discardWaiting(userId: UserId): Promise<void> {
  const sender = String(userId);
  await Promise.all([
    ApiService.requestRetryService.discard(sender),
    CoachNotes.discard(sender),
    AsyncStorage.remove(UNSENT_USER).catch(() => {}),
  ]);
}

/** Finishes what the app could not before it was killed. Comes before anything stored is read. */
export async function finishLeaving(): Promise<void> {
  const leaving = await AsyncStorage.get<Leaving>(LEAVING_USER);
  if (leaving) {
    await clearPhone(leaving);
  }
}

/** From now on the next start clears the phone, whatever happens to the app before. */
export const noteLeaving = (leaving: Leaving): Promise<void> =>
  AsyncStorage.set(LEAVING_USER, leaving);

/**
 * Every step starts at once, and none keeps the others from clearing their part. Storage changes in
 * the order of the calls: the note comes first, and what the emptied stores write comes last.
 */
async function clearPhone(leaving: Leaving, openNext?: () => void): Promise<void> {
  const {userId, isReplaced, comesBack} = leaving;
  const [isForgotten] = await Promise.all([
    Database.forgetPerson({comesBack}),
    // A full phone can't take the note. Clearing it helps.
    noteLeaving(leaving).catch(() => {}),
    AsyncStorage.clear({except: isReplaced ? [...KEPT_ENTRIES, ...SESSION_ENTRIES] : KEPT_ENTRIES}),
    session.end(openNext),
    rememberWhoLeft(userId),
    FirebaseAuthService.signOut(),
    VexaDatabase.forgetPerson(),
    // The media of a plan tell what somebody suffers from. Once their list is cleared, nothing else would
    // delete them.
    AssetsRepository.clearRepository().catch(() => {}),
    // Their addresses hold the token, and they may have kept what the person has entered.
    withTimeout(pageData.clear(), PAGES_TIMEOUT, 'Clearing the data of web pages').catch(error =>
      console.warn(`Web pages have left their data: ${getErrorMessage(error)}`),
    ),
    Database.closeRemoteConnection(),
  ]);
  if (isForgotten || ApiService.getAuthToken()) {
    await AsyncStorage.remove(LEAVING_USER);
  } else {
    // There may be room for the note now.
    await noteLeaving(leaving).catch(() => {});
  }
}

const rememberWhoLeft = async (userId: UserId) => {
  if (userId) {
    // On a full phone the stored record still tells whose data these are.
    await Database.saveUserCredentials(userId).catch(() => {});
  }
};
