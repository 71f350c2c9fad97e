import {compareStructural} from 'mobx';
import {QAEvents} from '@/constants/logEvents';
import {session} from '@/services/session';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {logFailure, logStep} from '../log';
import type {PersonalRecords} from '../PersonalRecords';
import {type CloudConfigs, readCloudConfigs, readMigrationFlag} from './documents';
import {pull} from './pull';
import {push} from './push';
import {settlePushes, settleUnclaimed} from './settlePushes';

/** One that can't be read counts as new. */
const isOlder = (stamp: string, other: string): boolean =>
  Number.parseInt(stamp, 10) < Number.parseInt(other, 10);

/** Brings a person's records on this phone and their copy in the cloud together: the later stamp wins. */
export class CloudSync {
  private current: {isSessionOpen: () => boolean; end: Promise<boolean>} | undefined;

  constructor(private readonly personalRecords: PersonalRecords) {}

  /** There is nothing to open for the copy in the cloud: calls back at once. */
  openRemoteConnection(userId: string, onOpen: (userId: string) => void): void {
    logStep(QAEvents.REALM_FAILURE, 'Realm sync deprecated - using Firestore for remote data');
    onOpen(userId);
  }

  closeRemoteConnection(): void {
    logStep(QAEvents.REALM_FAILURE, 'Realm sync deprecated - no remote connection to close');
  }

  /** Whether an earlier version of the app has moved the user's days to the cloud as it is now. */
  async migrateRemoteRealmToFirestore(userId: string): Promise<boolean> {
    const event = QAEvents.REMOTE_REALM_TO_FIRESTORE;
    try {
      const isMigrated = await readMigrationFlag(userId);
      if (isMigrated) {
        logStep(event, 'Realm to Firestore migration already completed');
      } else {
        logFailure(event, 'Remote realm not available - sync deprecated in Realm v20+');
      }
      return isMigrated;
    } catch (error) {
      logFailure(event, `Failed to migrate remote realm to Firestore: ${getErrorMessage(error)}`);
      return false;
    }
  }

  /**
   * Whoever asks in the same session while a run goes on shares it. Calls back with true when all steps were
   * taken.
   */
  async syncRemoteData(onSynced: (isDone: true) => void, userId: string): Promise<void> {
    if (!this.current?.isSessionOpen()) {
      const run = {isSessionOpen: session.track(), end: this.synchronise(userId)};
      this.current = run;
      void run.end.finally(() => {
        if (this.current === run) {
          this.current = undefined;
        }
      });
    }
    if (await this.current?.end) {
      onSynced(true);
    }
  }

  /** The same, but one that began earlier counts only if it has also taken what has changed since. */
  async syncLastChanges(userId: string): Promise<void> {
    await this.syncRemoteData(() => {}, userId);
    if (this.personalRecords.stores?.cloudChanges.exist()) {
      await this.syncRemoteData(() => {}, userId);
    }
  }

  /** True when all steps were taken. */
  private async synchronise(userId: string, isRepeated = false): Promise<boolean> {
    logStep(QAEvents.FIRESTORE_REMOTE_SYNCING, 'Calling sync remote data method');
    try {
      const stores = this.personalRecords.getStoresOf(userId);
      const cloud = await readCloudConfigs(userId);
      settleUnclaimed(stores, cloud);
      settlePushes(stores, cloud);
      const cloudStamp = cloud?.LastSyncedAt;
      const localStamp = stores.userConfigs.get()?.LastSyncedAt;
      const isBehind = !localStamp || (cloudStamp !== undefined && isOlder(localStamp, cloudStamp));
      if (!cloudStamp) {
        const message = 'New user detected - performing bidirectional sync';
        logStep(QAEvents.LOCAL_SYNC_FIRESTORE, message);
      }
      if (isBehind) {
        logStep(QAEvents.FIRESTORE_REMOTE_SYNCING, 'Syncing data from Firestore to local realm');
        await this.syncFirestoreDataToLocal(userId, cloud);
      }
      // Each push makes the user's other phones fetch everything.
      const isEqual =
        localStamp === cloudStamp &&
        compareStructural(
          stores.userConfigs.get()?.PostureGoalTraining,
          cloud?.PostureGoalTraining,
        );
      // A phone that is always behind has to push, too, or its own measurements stay on it.
      if (!cloudStamp || stores.cloudChanges.exist() || (!isBehind && !isEqual)) {
        logStep(QAEvents.LOCAL_SYNC_FIRESTORE, 'Syncing data from local to Firestore');
        const knownStamp = isBehind ? stores.userConfigs.get()?.LastSyncedAt : cloudStamp;
        const isPushed = await this.push(userId, knownStamp);
        if (!isPushed && !isRepeated) {
          // Another phone was quicker, perhaps in the middle of the pull.
          return await this.synchronise(userId, true);
        }
      }
      return true;
    } catch (error) {
      logFailure(
        QAEvents.REMOTE_SYNC_FAILURE,
        `Failed to sync data with Firestore ${getErrorMessage(error)}`,
      );
      return false;
    }
  }

  /** False after a failure, also when another phone has pushed since the last sync. */
  syncLocalDataToFirestore(userId: string): Promise<boolean> {
    return this.push(userId, this.personalRecords.stores?.userConfigs.get()?.LastSyncedAt);
  }

  /** `cloudStamp` is what the cloud had when the phone looked last. */
  private async push(userId: string, cloudStamp: string | undefined): Promise<boolean> {
    try {
      await push(this.personalRecords.getStoresOf(userId), userId, cloudStamp);
      logStep(QAEvents.LOCAL_SYNC_FIRESTORE, 'Successfully synced local data to Firestore');
      return true;
    } catch (error) {
      logFailure(
        QAEvents.LOCAL_SYNC_FAILURE,
        `Failed to sync local data to Firestore: ${getErrorMessage(error)}`,
      );
      return false;
    }
  }

  /** Asks what the cloud has, unless that is known. */
  async syncFirestoreDataToLocal(userId: string, known?: CloudConfigs): Promise<void> {
    const event = QAEvents.FIRESTORE_TO_LOCAL_SYNCING;
    try {
      const stores = this.personalRecords.getStoresOf(userId);
      const local = stores.userConfigs.get()?.LastSyncedAt;
      const cloud = (known ?? (await readCloudConfigs(userId)))?.LastSyncedAt;
      if (local && cloud && !isOlder(local, cloud)) {
        logStep(event, 'Skipping Firestore to local sync - local data is more recent');
        return;
      }
      logStep(event, 'Syncing data from Firestore to local based on timestamp check');
      await pull(stores, userId, cloud);
      logStep(event, 'Successfully synced Firestore data to local');
    } catch (error) {
      logFailure(
        QAEvents.FIRESTORE_FAILURE,
        `Failed to sync Firestore data to local: ${getErrorMessage(error)}`,
      );
      throw error;
    }
  }
}
