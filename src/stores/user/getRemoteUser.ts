/*
 * Fetches the account and its config from the server and turns them into the one record the app
 * keeps. Before that record is returned, data of a different person is cleared from the phone and
 * Firebase is signed in. Each wait goes through `session.keep`, so a sign-out in between stops the
 * remaining steps.
 */
import {LogEventProps} from '@/constants/logEventProps';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {getUser, getUserConfig} from '@/services/api/requests/user';
import {Logger} from '@/services/logger/Logger';
import {session} from '@/services/session';
import {prepareDataForLogging} from '@/utils/masking';
import {signInToFirebase} from '../auth/signInToFirebase';
import type {ServerUser, UserRecord} from './UserRecord';
import {readStoredUser} from './userRecordShape';
import {belongToDifferentUsers, toUserRecord} from './userRecords';

/** The signed-in user as the server knows them. Rejects when they have signed out meanwhile. */
export async function getRemoteUser(
  currentUser: UserRecord | null | undefined,
  authStore: {forgetEarlierPerson(): Promise<void>},
): Promise<UserRecord> {
  const [user, {config}] = await session.keep(
    Promise.all([getUser<ServerUser>(), getUserConfig<{config: UserRecord}>()]),
  );
  Logger.log(
    LogSeverity.INFO,
    LogTag.USER,
    QAEvents.USER_CONFIG_READ,
    `${LogEventProps.CONFIG}: ${JSON.stringify(prepareDataForLogging(config))}`,
  );
  // Memory may hold no user while storage still does, so both are compared; a record without
  // `userId` never counts as different.
  const stored = await session.keep(readStoredUser());
  if (belongToDifferentUsers(currentUser, user) || belongToDifferentUsers(stored, user)) {
    await session.keep(authStore.forgetEarlierPerson());
  }
  // Comes after the clearing, because `forgetLastUser` signs out of Firebase.
  await session.keep(signInToFirebase(user.firebaseToken));
  return toUserRecord(user, config);
}
