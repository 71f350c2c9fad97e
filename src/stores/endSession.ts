import {
  APP_LANGUAGE,
  AUTH_TOKEN_STORAGE_KEY,
  AUTH_TYPE_ID_KEY,
  CHAT_DRAFT,
  COACH_NOTES,
  LEAVING_USER,
  REALM_USER_TOKEN_STORAGE_KEY,
  SESSIONS_TO_FORGET,
  UNSYNCED_API_REQUESTS,
  USER_CHANGES_STORAGE_KEY,
  USER_STORAGE_KEY,
  USER_SYNCED_STORAGE_KEY,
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
import {listUnsentChanges, takeOverFormerChanges} from './user/UnsentChanges';
import type {UserRecord} from './user/UserRecord';
import {readStoredUser} from './user/userRecordShape';
import {pickPresent} from './user/userRecords';

type UserId = UserRecord['userId'];
type MaybeRecord = UserRecord | null | undefined;

/** For clearing the data of web pages, which may have to start the phone's browser first. ms */
const PAGES_TIMEOUT = 5000;

/** Whose data are being cleared from the phone. */
interface Leaving {
  userId?: UserId;
  /** Somebody else has signed in already, and stays signed in. */
  isReplaced?: boolean | undefined;
  /** The account is gone, and nobody comes back to it. */
  isDeleted?: boolean | undefined;
}

/**
 * Requests and notes that name their sender, what tells the next person from the last one, and the language, which
 * belongs to the phone.
 */
const KEPT_ENTRIES = [
  APP_LANGUAGE,
  LEAVING_USER,
  UNSYNCED_API_REQUESTS,
  COACH_NOTES,
  REALM_USER_TOKEN_STORAGE_KEY,
  SESSIONS_TO_FORGET,
];
/** What the server and the chat may lack. The stored record tells whose it is. */
const UNSENT_ENTRIES = [
  USER_STORAGE_KEY,
  USER_SYNCED_STORAGE_KEY,
  USER_CHANGES_STORAGE_KEY,
  CHAT_DRAFT,
];
const SESSION_ENTRIES = [AUTH_TOKEN_STORAGE_KEY, AUTH_STORE_KEY, AUTH_TYPE_ID_KEY];

/**
 * Signs the person out and clears the phone of their data. What is nowhere else waits for their return, unless they
 * have asked for the deletion of their account: then nobody returns.
 */
export const endSession = (person: MaybeRecord): Promise<void> => clearPhone(leave(person));

/** The same, but all that the phone has stored waits. `openNext` signs in somebody in the same step. */
export async function suspendSession(person: MaybeRecord, openNext?: () => void): Promise<void> {
  const {userId, isDeleted} = leave(person);
  await Promise.all([
    session.end(openNext),
    rememberWhoLeft(userId),
    FirebaseAuthService.signOut(),
  ]);
  if (isDeleted && !ApiService.getAuthToken()) {
    await clearPhone({userId, isDeleted});
  }
}

/**
 * Clears the phone of the data of an earlier person, whose place somebody else has taken. `goOn`
 * opens the new session again, in the same step in which the stores are emptied.
 */
export const forgetEarlierPerson = (goOn: () => void): Promise<void> =>
  clearPhone({isReplaced: true}, goOn);

/** Finishes what the app could not before it was killed. Comes before anything stored is read. */
export async function finishLeaving(): Promise<void> {
  const [leaving] = await Promise.all([
    AsyncStorage.get<Leaving>(LEAVING_USER),
    takeOverFormerChanges(),
  ]);
  if (leaving) {
    await clearPhone(leaving);
  }
}

/** From now on the next start clears the phone, whatever happens to the app before. */
export const noteLeaving = (person: MaybeRecord): Promise<void> =>
  AsyncStorage.set(LEAVING_USER, leave(person));

const leave = (person: MaybeRecord): Leaving => ({
  userId: person?.userId,
  isDeleted: person?.isDeletionAsked,
});

/**
 * Every step starts at once, and none keeps the others from clearing their part. Storage changes in
 * the order of the calls: the note comes first, and what the emptied stores write comes last.
 */
async function clearPhone(leaving: Leaving, openNext?: () => void): Promise<void> {
  const {userId, isReplaced, isDeleted} = leaving;
  const isAnyKept = !isReplaced && !isDeleted;
  const kept = [
    ...KEPT_ENTRIES,
    ...(isAnyKept ? UNSENT_ENTRIES : []),
    ...(isReplaced ? SESSION_ENTRIES : []),
  ];
  await Promise.all([
    // A full phone can't take the note. Clearing it helps.
    AsyncStorage.set(LEAVING_USER, leaving).catch(() => {}),
    AsyncStorage.clear({except: kept}),
    session.end(openNext),
    isAnyKept && keepUnsent(userId).catch(() => {}),
    isDeleted && discardWaiting(userId),
    rememberWhoLeft(userId),
    // The file itself knows whose it is, and makes way for whoever has signed in.
    isReplaced || Database.forgetPerson({isDeleted}),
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
  // Who has signed in since may be leaving, too.
  if (isReplaced || !ApiService.getAuthToken()) {
    await AsyncStorage.remove(LEAVING_USER);
  }
}

/** Takes everything out of the stored record that the server has, and all of it if the chat lacks nothing either. */
async function keepUnsent(whoLeaves: UserId): Promise<void> {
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

/** What waits for a person who won't return. */
async function discardWaiting(userId: UserId): Promise<void> {
  const sender = String(userId);
  await Promise.all([ApiService.requestRetryService.discard(sender), CoachNotes.discard(sender)]);
}

const rememberWhoLeft = async (userId: UserId) => {
  if (userId) {
    // On a full phone the stored record still tells whose data these are.
    await Database.saveUserCredentials(userId).catch(() => {});
  }
};
