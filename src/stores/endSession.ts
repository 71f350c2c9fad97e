import {
  APP_LANGUAGE,
  AUTH_TOKEN_STORAGE_KEY,
  AUTH_TYPE_ID_KEY,
  COACH_NOTES,
  LEAVING_USER,
  REALM_USER_TOKEN_STORAGE_KEY,
  SESSIONS_TO_FORGET,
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
import {removeSent, takeOverFormerChanges, UNSENT_ENTRIES} from './user/UnsentChanges';
import type {UserRecord} from './user/UserRecord';

type UserId = UserRecord['userId'];
type MaybeRecord = UserRecord | null | undefined;

/** For clearing the data of web pages, which may have to start the phone's browser first. ms */
const PAGES_TIMEOUT = 5000;

/** Requests and notes that name their sender, what tells the next person from the last one, and the phone's language. */
const KEPT_ENTRIES = [
  APP_LANGUAGE,
  LEAVING_USER,
  UNSYNCED_API_REQUESTS,
  COACH_NOTES,
  REALM_USER_TOKEN_STORAGE_KEY,
  SESSIONS_TO_FORGET,
];

/** What becomes of a person's data at each kind of end. Besides `kept`, only `KEPT_ENTRIES` stay. */
const ENDS = {
  /** They may come back: what is nowhere else waits for them. */
  left: {
    kept: UNSENT_ENTRIES,
    settle: (userId: UserId) => [removeSent(userId).catch(() => {}), Database.forgetPerson()],
  },
  /** Nobody comes back to the account: nothing waits. */
  deleted: {
    kept: [],
    settle: (userId: UserId) => [discardWaiting(userId), Database.forgetPerson({isDeleted: true})],
  },
  /** Somebody else has signed in, and stays signed in. The database itself makes way for them. */
  replaced: {
    kept: [AUTH_TOKEN_STORAGE_KEY, AUTH_STORE_KEY, AUTH_TYPE_ID_KEY],
    settle: () => [],
  },
};

/** Whose data are being cleared from the phone. Stored there until that is done. */
interface Leaving {
  userId?: UserId;
  isReplaced?: boolean | undefined;
  isDeleted?: boolean | undefined;
}

/** Signs the person out and clears the phone of their data. */
export const endSession = (person: MaybeRecord): Promise<void> => clearPhone(leave(person));

/** The same, but all that the phone has stored waits. `openNext` signs in somebody in the same step. */
export async function suspendSession(person: MaybeRecord, openNext?: () => void): Promise<void> {
  await signOut(person?.userId, openNext);
  if (person?.isDeletionAsked && !ApiService.getAuthToken()) {
    await endSession(person);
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
  const {kept, settle} = isReplaced ? ENDS.replaced : isDeleted ? ENDS.deleted : ENDS.left;
  await Promise.all([
    // A full phone can't take the note. Clearing it helps.
    AsyncStorage.set(LEAVING_USER, leaving).catch(() => {}),
    AsyncStorage.clear({except: [...KEPT_ENTRIES, ...kept]}),
    signOut(userId, openNext),
    ...settle(userId),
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

/** All that the phone has stored stays there. */
const signOut = (userId: UserId, openNext?: () => void) =>
  Promise.all([
    session.end(openNext),
    // On a full phone the stored record still tells whose data these are.
    userId && Database.saveUserCredentials(userId).catch(() => {}),
    FirebaseAuthService.signOut(),
  ]);

/** What waits for a person who won't return. */
async function discardWaiting(userId: UserId): Promise<void> {
  const sender = String(userId);
  await Promise.all([ApiService.requestRetryService.discard(sender), CoachNotes.discard(sender)]);
}
