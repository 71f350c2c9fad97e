import {type QAEvent, QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {
  REALM_USER_TOKEN_STORAGE_KEY,
  SESSIONS_TO_FORGET,
  USER_STORAGE_KEY,
} from '@/constants/storageKeys';
import {
  openDatabase,
  removeDamagedDatabase,
  removeDatabase,
  type SqliteDatabase,
} from '@/platform/sqlite';
import {Logger} from '@/services/logger/Logger';
import {session} from '@/services/session';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {unawaited} from '@/utils/unawaited';
import {CloudChanges} from './CloudChanges';
import {CloudPush} from './CloudPush';
import {ConfigurationsOld} from './Configurations';
import {
  type CloudConfigs,
  pull,
  push,
  readCloudConfigs,
  readMigrationFlag,
  replaceTotals,
  type SyncedStores,
  settlePushes,
  settleUnclaimed,
  sumUpUnpushed,
} from './cloudSync';
import {Goals} from './Goals';
import {Intervals} from './Intervals';
import {ItemActionEvents} from './ItemActionEvents';
import {KafkaEvents} from './KafkaEvents';
import {Owner, type UserId} from './Owner';
import {Playlist} from './Playlist';
import type {LegacyResolutionRecords} from './resolutions/legacyRecords';
import {Resolutions} from './resolutions/Resolutions';
import {UserConfigsOld} from './UserConfigs';
import {knowsOwner, updateSchema} from './updateSchema';

const FILE_NAME = 'default.db';

const logSync = (event: QAEvent, message: string): void =>
  Logger.log(LogSeverity.INFO, LogTag.DATBASE, event, message);
const logSyncFailure = (event: QAEvent, message: string): void =>
  Logger.log(LogSeverity.ERROR, LogTag.DATBASE, event, message);
const logFailure = (message: string): void => logSyncFailure(QAEvents.REALM_FAILURE, message);

/** Both stamps are times in ms as text. One that can't be read counts as new. */
const isOlder = (stamp: string, other: string): boolean =>
  Number.parseInt(stamp, 10) < Number.parseInt(other, 10);

/** The phone's own database. Its stores are there once it is open. */
export class LocalDatabase {
  playlist: Playlist | undefined;
  events: ItemActionEvents | undefined;
  intervals: Intervals | undefined;
  kafkaEvents: KafkaEvents | undefined;
  goals: Goals | undefined;
  resolutions: Resolutions | undefined;
  configurations: ConfigurationsOld | undefined;
  userConfigs: UserConfigsOld | undefined;
  private cloudPush: CloudPush | undefined;
  private cloudChanges: CloudChanges | undefined;
  private owner: Owner | undefined;
  private database: SqliteDatabase | undefined;
  private opening: Promise<void> | undefined;
  private syncing: {isSessionOpen: () => boolean; end: Promise<boolean>} | undefined;

  /**
   * Opens the database unless it is open. Never rejects: without it the app still starts, and the next
   * call tries again.
   */
  async openLocalConnection(): Promise<void> {
    if (!this.database) {
      // Rejects only when it joins an opening by `forgetPerson`, whose caller gets the error, too.
      await this.openOnce(() => this.open()).catch(() => {});
    }
  }

  /** All changes that the work makes in any store or, when it throws, none. */
  transaction<Result>(work: () => Result): Result {
    if (!this.database) {
      throw new Error('The local database is not open');
    }
    return this.database.transaction(work);
  }

  /** Deletes every record. Whoever `comesBack` finds what the server and the cloud have not taken. */
  clearDatabase({comesBack = false} = {}): void {
    if (comesBack && this.owner?.kind === 'known') {
      this.deleteSent();
    } else {
      this.deleteRecords();
    }
    // The write-ahead log still holds them.
    this.database?.execute('PRAGMA wal_checkpoint(TRUNCATE)');
    unawaited('Deleting the damaged database', removeDamagedDatabase(FILE_NAME));
  }

  /**
   * Deletes every record for certain: a full disk may have no room even for that, and a file that does
   * not open can't be emptied. Then the whole file goes.
   */
  async forgetPerson({comesBack = false} = {}): Promise<void> {
    await this.openLocalConnection();
    try {
      if (this.database) {
        this.clearDatabase({comesBack});
        return;
      }
    } catch (error) {
      logFailure(`The local database can't be emptied and begins anew: ${getErrorMessage(error)}`);
    }
    this.close();
    await this.openOnce(() => removeDatabase(FILE_NAME).then(() => this.open()));
  }

  /** Remembers who left this phone last. */
  async saveUserCredentials(userId: UserId): Promise<void> {
    const saved = AsyncStorage.set(REALM_USER_TOKEN_STORAGE_KEY, userId);
    await Promise.all([saved, this.handOver(userId)]);
  }

  /** Nobody finds what the person before them recorded on this phone. */
  async verifyUser(userId: UserId): Promise<void> {
    await this.handOver(userId);
    // A file of an earlier version that has not opened yet needs the entry.
    if (this.database && (await AsyncStorage.get<UserId>(REALM_USER_TOKEN_STORAGE_KEY)) !== null) {
      await AsyncStorage.set(REALM_USER_TOKEN_STORAGE_KEY, null);
    }
  }

  /** There is nothing to open for the copy in the cloud: calls back at once. */
  async openRemoteConnection(
    _token: string,
    userId: string,
    onOpen: (userId: string) => void,
  ): Promise<void> {
    logSync(QAEvents.REALM_FAILURE, 'Realm sync deprecated - using Firestore for remote data');
    onOpen(userId);
  }

  closeRemoteConnection(): void {
    logSync(QAEvents.REALM_FAILURE, 'Realm sync deprecated - no remote connection to close');
  }

  /** Whether an earlier version of the app has moved the user's days to the cloud as it is now. */
  async migrateRemoteRealmToFirestore(userId: string): Promise<boolean> {
    try {
      const isMigrated = await readMigrationFlag(userId);
      if (isMigrated) {
        logSync(
          QAEvents.REMOTE_REALM_TO_FIRESTORE,
          'Realm to Firestore migration already completed',
        );
      } else {
        logSyncFailure(
          QAEvents.REMOTE_REALM_TO_FIRESTORE,
          'Remote realm not available - sync deprecated in Realm v20+',
        );
      }
      return isMigrated;
    } catch (error) {
      logSyncFailure(
        QAEvents.REMOTE_REALM_TO_FIRESTORE,
        `Failed to migrate remote realm to Firestore: ${getErrorMessage(error)}`,
      );
      return false;
    }
  }

  /**
   * Brings this phone's records and those in the cloud together. Whoever asks in the same session
   * while that goes on shares the run. Calls back with true when all steps were taken.
   */
  async syncRemoteData(onSynced: (isDone: true) => void, userId: string): Promise<void> {
    if (!this.syncing?.isSessionOpen()) {
      const run = {isSessionOpen: session.track(), end: this.synchronise(userId)};
      this.syncing = run;
      void run.end.finally(() => {
        if (this.syncing === run) {
          this.syncing = undefined;
        }
      });
    }
    if (await this.syncing?.end) {
      onSynced(true);
    }
  }

  /** The same, but one that began earlier counts only if it has also taken what has changed since. */
  async syncLastChanges(userId: string): Promise<void> {
    await this.syncRemoteData(() => {}, userId);
    if (this.cloudChanges?.exist()) {
      await this.syncRemoteData(() => {}, userId);
    }
  }

  /** False after a failure. `cloudStamp` is what the cloud had when the phone looked last. */
  async syncLocalDataToFirestore(userId: string, cloudStamp?: string): Promise<boolean> {
    try {
      await push(this.getSyncedStores(), userId, cloudStamp);
      logSync(QAEvents.LOCAL_SYNC_FIRESTORE, 'Successfully synced local data to Firestore');
      return true;
    } catch (error) {
      logSyncFailure(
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
      const stores = this.getSyncedStores();
      const local = stores.userConfigs.get()?.LastSyncedAt;
      const cloud = (known ?? (await readCloudConfigs(userId)))?.LastSyncedAt;
      if (local && cloud && !isOlder(local, cloud)) {
        logSync(event, 'Skipping Firestore to local sync - local data is more recent');
        return;
      }
      logSync(event, 'Syncing data from Firestore to local based on timestamp check');
      await pull(stores, userId, cloud);
      logSync(event, 'Successfully synced Firestore data to local');
    } catch (error) {
      logSyncFailure(
        QAEvents.FIRESTORE_FAILURE,
        `Failed to sync Firestore data to local: ${getErrorMessage(error)}`,
      );
      throw error;
    }
  }

  /**
   * Takes over the totals of the brand's former app, which know nothing of what this phone has measured. True
   * when that was possible for all.
   */
  importTotals(history: LegacyResolutionRecords): Promise<boolean> {
    const stores = this.getSyncedStores();
    return replaceTotals(stores, stores.intervals.getCountedIntervals(), () =>
      stores.resolutions.migrateOrvelloToRealm(history),
    );
  }

  /** True when all steps were taken. */
  private async synchronise(userId: string, isRepeated = false): Promise<boolean> {
    logSync(QAEvents.FIRESTORE_REMOTE_SYNCING, 'Calling sync remote data method');
    try {
      await this.handOver(userId);
      const stores = this.getSyncedStores();
      const cloud = await readCloudConfigs(userId);
      settleUnclaimed(stores, cloud);
      settlePushes(stores, cloud);
      const cloudStamp = cloud?.LastSyncedAt;
      const localStamp = stores.userConfigs.get()?.LastSyncedAt;
      const isBehind = !localStamp || (cloudStamp !== undefined && isOlder(localStamp, cloudStamp));
      if (!cloudStamp) {
        const message = 'New user detected - performing bidirectional sync';
        logSync(QAEvents.LOCAL_SYNC_FIRESTORE, message);
      }
      if (isBehind) {
        logSync(QAEvents.FIRESTORE_REMOTE_SYNCING, 'Syncing data from Firestore to local realm');
        await this.syncFirestoreDataToLocal(userId, cloud);
      }
      // A phone that is always behind has to push, too, or its own measurements stay on it.
      if (!isBehind || !cloudStamp || stores.cloudChanges.exist()) {
        logSync(QAEvents.LOCAL_SYNC_FIRESTORE, 'Syncing data from local to Firestore');
        const knownStamp = isBehind ? stores.userConfigs.get()?.LastSyncedAt : cloudStamp;
        const isPushed = await this.syncLocalDataToFirestore(userId, knownStamp);
        if (!isPushed && !isRepeated) {
          // Another phone was quicker, perhaps in the middle of the pull.
          return await this.synchronise(userId, true);
        }
      }
      return true;
    } catch (error) {
      logSyncFailure(
        QAEvents.REMOTE_SYNC_FAILURE,
        `Failed to sync data with Firestore ${getErrorMessage(error)}`,
      );
      return false;
    }
  }

  private getSyncedStores(): SyncedStores {
    const {resolutions, goals, configurations, userConfigs} = this;
    const {intervals, cloudPush, cloudChanges} = this;
    if (
      !(resolutions && goals && configurations && userConfigs) ||
      !(intervals && cloudPush && cloudChanges)
    ) {
      throw new Error('The local database is not open');
    }
    return {
      resolutions,
      goals,
      configurations,
      userConfigs,
      intervals,
      cloudPush,
      cloudChanges,
      transaction: this.transaction.bind(this),
    };
  }

  /** From now on the records are this person's, and empty if they were somebody else's. */
  private async handOver(userId: UserId): Promise<void> {
    if (!this.database) {
      await this.openLocalConnection();
    }
    try {
      this.claim(userId);
    } catch (error) {
      if (this.owner?.kind === 'nobody') {
        throw error;
      }
      await this.forgetPerson();
      this.claim(userId);
    }
  }

  private claim(userId: UserId): void {
    const {owner} = this;
    if (!owner || owner.is(userId)) {
      return;
    }
    if (owner.kind === 'known') {
      this.clearDatabase();
    }
    this.transaction(() => {
      if (owner.kind === 'unknown') {
        this.disclaim();
      }
      owner.set(userId);
    });
  }

  /** Leaves what the user has done and measurements, as far as they are nowhere else, and their owner. */
  private deleteSent(): void {
    const {intervals, resolutions} = this.getSyncedStores();
    this.transaction(() => {
      intervals.deletePushed();
      const isAllSent = intervals.getIntervals().length === 0 && !this.events?.getEvents().length;
      this.deleteRecords(isAllSent ? [] : ['IntervalsV2', 'ItemActionEvent', 'CloudPush', 'Owner']);
      resolutions.add(sumUpUnpushed({intervals}));
    });
  }

  /** Nobody can tell whose records these are. What the cloud may lack stays until the cloud has told. */
  private disclaim(): void {
    const lastPush = this.cloudPush?.get();
    this.deleteRecords(lastPush ? ['IntervalsV2', 'CloudPush'] : []);
    if (lastPush) {
      this.intervals?.disclaim(Number(lastPush.stamp) + 1);
    }
    if (this.intervals?.getUnclaimed().length === 0) {
      this.cloudPush?.forget();
    }
  }

  private deleteRecords(kept: readonly string[] = []): void {
    const {database} = this;
    database?.transaction(() => {
      const tables = database.all<{name: string}>(
        "SELECT name FROM sqlite_schema WHERE type = 'table'",
      );
      for (const {name} of tables) {
        if (!kept.includes(name)) {
          database.run(`DELETE FROM ${name}`);
        }
      }
    });
  }

  /** Whoever asks for the database meanwhile waits for the same one. */
  private async openOnce(open: () => Promise<void>): Promise<void> {
    this.opening ??= open().finally(() => {
      this.opening = undefined;
    });
    await this.opening;
  }

  private close(): void {
    this.database?.close();
    this.playlist = undefined;
    this.events = undefined;
    this.intervals = undefined;
    this.kafkaEvents = undefined;
    this.goals = undefined;
    this.resolutions = undefined;
    this.configurations = undefined;
    this.userConfigs = undefined;
    this.cloudPush = undefined;
    this.cloudChanges = undefined;
    this.owner = undefined;
    this.database = undefined;
  }

  private async open(): Promise<void> {
    try {
      const database = await openDatabase(FILE_NAME, reason => {
        logFailure(`The local database was damaged and begins anew: ${reason}`);
        // What the sensor still has is nowhere else now.
        unawaited('Forgetting the last download', AsyncStorage.remove(SESSIONS_TO_FORGET));
      });
      updateSchema(database, knowsOwner(database) ? null : await readFormerOwner());
      this.playlist = new Playlist(database);
      this.events = new ItemActionEvents(database);
      this.intervals = new Intervals(database);
      this.kafkaEvents = new KafkaEvents(database);
      this.goals = new Goals(database);
      this.resolutions = new Resolutions(database);
      this.configurations = new ConfigurationsOld(database);
      this.userConfigs = new UserConfigsOld(database);
      this.cloudPush = new CloudPush(database);
      this.cloudChanges = new CloudChanges(database);
      this.owner = new Owner(database);
      this.database = database;
    } catch (error) {
      logFailure(`Failed to open the local realm ${getErrorMessage(error)}`);
    }
  }
}

/**
 * What told earlier versions of the app whose records the phone holds. While it can't be read, the database stays
 * closed: records whose owner nobody knows are given up.
 */
async function readFormerOwner(): Promise<UserId | null> {
  const whoLeft = await AsyncStorage.get<UserId>(REALM_USER_TOKEN_STORAGE_KEY);
  const user = await AsyncStorage.get<{userId?: UserId}>(USER_STORAGE_KEY);
  return whoLeft ?? user?.userId ?? null;
}

export const Database = new LocalDatabase();
