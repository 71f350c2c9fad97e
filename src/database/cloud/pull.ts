import {QAEvents} from '@/constants/logEvents';
import {getErrorMessage} from '@/utils/getErrorMessage';
import type {Stores} from '../DatabaseFile';
import {logFailure, logStep} from '../log';
import {COPIED_RECORDS} from './copiedRecords';

/**
 * Brings the cloud's records to this phone, in place of its own, and their stamp. Measurements that
 * the cloud doesn't know yet are added to them again.
 */
export async function pull(
  stores: Stores,
  userId: string,
  cloudStamp: string | undefined,
): Promise<void> {
  const fetched = await Promise.all(
    COPIED_RECORDS.map(({title, fetch}) => fetchStep(title, () => fetch(userId))),
  );
  const {resolutions, intervals, userConfigs} = stores;
  resolutions.replace(intervals.getUnpushedIntervals(), () => {
    for (const replaceOwn of fetched) {
      replaceOwn(stores);
    }
    // If another phone has changed some records meanwhile, this stamp is too old for a push.
    userConfigs.fetchRemote({LastSyncedAt: cloudStamp});
  });
}

async function fetchStep<Answer>(title: string, fetch: () => Promise<Answer>): Promise<Answer> {
  logStep(QAEvents.FIRESTORE_TO_LOCAL_SYNCING, `Starting Firestore Sync ${title} to local`);
  try {
    return await fetch();
  } catch (error) {
    logFailure(
      QAEvents.FIRESTORE_FAILURE,
      `Failed to sync Firestore ${title} to local: ${getErrorMessage(error)}`,
    );
    throw error;
  }
}
