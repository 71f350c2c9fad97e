import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {REALM_USER_TOKEN_STORAGE_KEY} from '@/constants/storageKeys';
import {openDatabase, removeDamagedDatabase, type SqliteDatabase} from '@/platform/sqlite';
import {Logger} from '@/services/logger/Logger';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {unawaited} from '@/utils/unawaited';
import {ConfigurationsOld} from './Configurations';
import {Goals} from './Goals';
import {Intervals} from './Intervals';
import {ItemActionEvents} from './ItemActionEvents';
import {KafkaEvents} from './KafkaEvents';
import {Playlist} from './Playlist';
import {Resolutions} from './resolutions/Resolutions';
import {UserConfigsOld} from './UserConfigs';
import {updateSchema} from './updateSchema';

const FILE_NAME = 'default.db';

export type UserId = string | number;

const logFailure = (message: string): void =>
  Logger.log(LogSeverity.ERROR, LogTag.DATBASE, QAEvents.REALM_FAILURE, message);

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
  private database: SqliteDatabase | undefined;
  private opening: Promise<void> | undefined;

  /**
   * Opens the database unless it is open. Never rejects: without it the app still starts, and the next
   * call tries again.
   */
  async openLocalConnection(): Promise<void> {
    if (!this.database) {
      this.opening ??= this.open().finally(() => {
        this.opening = undefined;
      });
      await this.opening;
    }
  }

  /** All changes that the work makes in any store or, when it throws, none. */
  transaction<Result>(work: () => Result): Result {
    if (!this.database) {
      throw new Error('The local database is not open');
    }
    return this.database.transaction(work);
  }

  /** Deletes every record. */
  clearDatabase(): void {
    const {database} = this;
    database?.transaction(() => {
      const tables = database.all<{name: string}>(
        "SELECT name FROM sqlite_schema WHERE type = 'table'",
      );
      for (const {name} of tables) {
        database.run(`DELETE FROM ${name}`);
      }
    });
    // The write-ahead log still holds them.
    database?.execute('PRAGMA wal_checkpoint(TRUNCATE)');
    unawaited('The damaged database', removeDamagedDatabase(FILE_NAME));
  }

  /** Remembers who left this phone last. */
  async saveUserCredentials(userId: UserId): Promise<void> {
    await AsyncStorage.set(REALM_USER_TOKEN_STORAGE_KEY, userId);
  }

  /** Nobody finds what the person before them recorded on this phone. */
  async verifyUser(userId: UserId): Promise<void> {
    const lastUserId = await AsyncStorage.get<UserId>(REALM_USER_TOKEN_STORAGE_KEY);
    if (lastUserId === null) {
      return;
    }
    if (lastUserId !== userId) {
      this.clearDatabase();
    }
    await AsyncStorage.set(REALM_USER_TOKEN_STORAGE_KEY, null);
  }

  // The cloud keeps no copy of the user's days yet: nothing comes from there and nothing goes there.

  async openRemoteConnection(
    _token: string,
    userId: string,
    onOpen: (userId: string) => void,
  ): Promise<void> {
    onOpen(userId);
  }

  async migrateRemoteRealmToFirestore(_userId: string): Promise<boolean> {
    return false;
  }

  /** Calls back after a successful sync only. */
  async syncRemoteData(_onSynced: () => void, _userId: string): Promise<void> {}

  async closeRemoteConnection(): Promise<void> {}

  private async open(): Promise<void> {
    try {
      const database = await openDatabase(FILE_NAME, reason =>
        logFailure(`The local database was damaged and begins anew: ${reason}`),
      );
      updateSchema(database);
      this.playlist = new Playlist(database);
      this.events = new ItemActionEvents(database);
      this.intervals = new Intervals(database);
      this.kafkaEvents = new KafkaEvents(database);
      this.goals = new Goals(database);
      this.resolutions = new Resolutions(database);
      this.configurations = new ConfigurationsOld(database);
      this.userConfigs = new UserConfigsOld(database);
      this.database = database;
    } catch (error) {
      logFailure(`Failed to open the local realm ${getErrorMessage(error)}`);
    }
  }
}

export const Database = new LocalDatabase();
