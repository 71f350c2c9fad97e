import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {REALM_USER_TOKEN_STORAGE_KEY} from '@/constants/storageKeys';
import {openDatabase, type SqliteDatabase} from '@/platform/sqlite';
import {Logger} from '@/services/logger/Logger';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {Goals} from './Goals';
import {Intervals} from './Intervals';
import {KafkaEvents} from './KafkaEvents';
import {Resolutions} from './Resolutions';

const FILE_NAME = 'default.db';

export type UserId = string | number;

/** The phone's own database. Its stores are there once it is open. */
export class LocalDatabase {
  intervals: Intervals | undefined;
  kafkaEvents: KafkaEvents | undefined;
  goals: Goals | undefined;
  resolutions: Resolutions | undefined;
  private database: SqliteDatabase | undefined;

  constructor() {
    void this.openLocalConnection();
  }

  /** Never rejects: without its database the app still starts. */
  async openLocalConnection(): Promise<void> {
    try {
      const database = await openDatabase(FILE_NAME, KafkaEvents.schema);
      this.database = database;
      this.intervals = new Intervals();
      this.kafkaEvents = new KafkaEvents(database);
      this.goals = new Goals();
      this.resolutions = new Resolutions();
    } catch (error) {
      Logger.log(
        LogSeverity.ERROR,
        LogTag.DATBASE,
        QAEvents.REALM_FAILURE,
        `Failed to open the local realm ${getErrorMessage(error)}`,
      );
    }
  }

  /** Deletes every record. */
  clearDatabase(): void {
    this.database?.execute('DELETE FROM KafkaQueuedEvent');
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
}

export const Database = new LocalDatabase();
