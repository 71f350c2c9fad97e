import {QAEvents} from '@/constants/logEvents';
import {SESSIONS_TO_FORGET} from '@/constants/storageKeys';
import {
  openDatabase,
  removeDamagedDatabase,
  removeDatabase,
  type SqliteDatabase,
} from '@/platform/sqlite';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {unawaited} from '@/utils/unawaited';
import {ConfigurationsOld} from './Configurations';
import {CloudChanges} from './cloud/CloudChanges';
import {CloudPush} from './cloud/CloudPush';
import {Goals} from './Goals';
import {Intervals} from './Intervals';
import {ItemActionEvents} from './ItemActionEvents';
import {KafkaEvents} from './KafkaEvents';
import {logFailure} from './log';
import {Owner, readFormerOwner} from './Owner';
import {Playlist} from './Playlist';
import {Resolutions} from './resolutions/Resolutions';
import {UserConfigsOld} from './UserConfigs';
import {knowsOwner, updateSchema} from './updateSchema';

const FILE_NAME = 'default.db';

const createStores = (database: SqliteDatabase) => ({
  database,
  playlist: new Playlist(database),
  events: new ItemActionEvents(database),
  intervals: new Intervals(database),
  kafkaEvents: new KafkaEvents(database),
  goals: new Goals(database),
  resolutions: new Resolutions(database),
  configurations: new ConfigurationsOld(database),
  userConfigs: new UserConfigsOld(database),
  cloudPush: new CloudPush(database),
  cloudChanges: new CloudChanges(database),
  owner: new Owner(database),
});

/** What an open file holds, one store per kind of record, and the file itself. */
export type Stores = ReturnType<typeof createStores>;

/** Opens the file and, where nothing else helps, begins a new one. */
export class DatabaseFile {
  /** Missing until the file is open. */
  stores: Stores | undefined;
  private opening: Promise<void> | undefined;

  /** Never rejects: without it the app still starts, and the next call tries again. */
  async open(): Promise<void> {
    if (!this.stores) {
      // Rejects only when it joins `beginAnew`, whose caller gets the error, too.
      await this.openOnce(() => this.connect()).catch(() => {});
    }
  }

  /** Deletes the whole file, for which a full disk has room, too. */
  async beginAnew(): Promise<void> {
    this.stores?.database.close();
    this.stores = undefined;
    await this.openOnce(async () => {
      await removeDatabase(FILE_NAME);
      await this.connect();
    });
  }

  /** What was deleted may still stand in the write-ahead log and in a damaged file that was set aside. */
  removeTraces(): void {
    this.stores?.database.execute('PRAGMA wal_checkpoint(TRUNCATE)');
    unawaited('Deleting the damaged database', removeDamagedDatabase(FILE_NAME));
  }

  /** Whoever asks for the file meanwhile waits for the same one. */
  private async openOnce(open: () => Promise<void>): Promise<void> {
    this.opening ??= open().finally(() => {
      this.opening = undefined;
    });
    await this.opening;
  }

  private async connect(): Promise<void> {
    try {
      const database = await openDatabase(FILE_NAME, reason => {
        logFailure(
          QAEvents.REALM_FAILURE,
          `The local database was damaged and begins anew: ${reason}`,
        );
        // What the sensor still has is nowhere else now.
        unawaited('Forgetting the last download', AsyncStorage.remove(SESSIONS_TO_FORGET));
      });
      updateSchema(database, knowsOwner(database) ? null : await readFormerOwner());
      this.stores = createStores(database);
    } catch (error) {
      logFailure(
        QAEvents.REALM_FAILURE,
        `Failed to open the local realm ${getErrorMessage(error)}`,
      );
    }
  }
}
