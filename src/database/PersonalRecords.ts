import {QAEvents} from '@/constants/logEvents';
import {REALM_USER_TOKEN_STORAGE_KEY} from '@/constants/storageKeys';
import {FirebaseAuthService} from '@/services/firebase/FirebaseAuthService';
import {session} from '@/services/session';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {getErrorMessage} from '@/utils/getErrorMessage';
import type {DatabaseFile, Stores} from './DatabaseFile';
import {logFailure} from './log';
import type {UserId} from './Owner';

/** What a person has recorded is theirs alone: the file is closed to everybody else. */
export class PersonalRecords {
  /** Who has signed in, once that is known, and whether they are still there. */
  private person: {userId: UserId; isPresent: () => boolean} | undefined;

  constructor(private readonly file: DatabaseFile) {}

  /** Missing until the file is open and belongs to whoever has signed in, or to nobody. */
  get stores(): Stores | undefined {
    try {
      return this.admit();
    } catch {
      // The disk has no room to note whose records come now.
      return undefined;
    }
  }

  getStores(): Stores {
    const {stores} = this;
    if (!stores) {
      throw new Error('The local database is not open');
    }
    return stores;
  }

  /** For work that may go on after its person has signed out. */
  getStoresOf(userId: UserId): Stores {
    const stores = this.getStores();
    if (!stores.owner.is(userId)) {
      throw new Error('The local database belongs to somebody else');
    }
    return stores;
  }

  /** Remembers who left this phone last. */
  async saveUserCredentials(userId: UserId): Promise<void> {
    const {stores} = this.file;
    if (stores?.owner.kind === 'nobody') {
      stores.owner.set(userId);
    }
    await AsyncStorage.set(REALM_USER_TOKEN_STORAGE_KEY, userId);
  }

  /** From now on the records are this person's, and empty if they were somebody else's. */
  async verifyUser(userId: UserId): Promise<void> {
    const isPresent = session.track();
    this.person = {userId, isPresent};
    await this.file.open();
    try {
      this.admit();
    } catch (error) {
      if (this.file.stores?.owner.kind === 'nobody') {
        throw error;
      }
      // A full disk has no room to delete records one by one.
      await this.file.beginAnew();
      this.admit();
    }
    // A file of an earlier version that has not opened yet needs the entry.
    const whoLeft = this.file.stores && (await AsyncStorage.get(REALM_USER_TOKEN_STORAGE_KEY));
    if (whoLeft && isPresent()) {
      await AsyncStorage.set(REALM_USER_TOKEN_STORAGE_KEY, null);
    }
  }

  /** Deletes every record. */
  clearDatabase(): void {
    const {stores} = this.file;
    if (stores) {
      deleteRecords(stores);
      this.file.removeTraces();
    }
  }

  /**
   * For whoever has signed out. If the server or the cloud may lack any of their records, all wait for them; else
   * all are deleted. An account that `isDeleted` leaves none.
   */
  async forgetPerson({isDeleted = false} = {}): Promise<void> {
    const {person} = this;
    await this.file.open();
    if (person !== this.person) {
      // Somebody else has taken over the file meanwhile.
      return;
    }
    const {stores} = this.file;
    if (!isDeleted && (!stores || (stores.owner.kind === 'known' && !isAllSent(stores)))) {
      return;
    }
    try {
      if (stores) {
        this.clearDatabase();
        return;
      }
    } catch (error) {
      const message = `The local database can't be emptied: ${getErrorMessage(error)}`;
      logFailure(QAEvents.REALM_FAILURE, message);
    }
    // The file doesn't open, or the disk is too full to delete records one by one.
    await this.file.beginAnew();
  }

  /** Opens the file to the present person, whose it is from then on. Throws when the disk has no room for that. */
  private admit(): Stores | undefined {
    const {stores} = this.file;
    if (stores && this.person?.isPresent()) {
      this.claim(stores, this.person.userId);
    } else if (stores?.owner.kind !== 'nobody') {
      return undefined;
    }
    return stores;
  }

  private claim(stores: Stores, userId: UserId): void {
    const {owner, database} = stores;
    if (owner.is(userId)) {
      return;
    }
    if (owner.kind === 'known') {
      this.clearDatabase();
    }
    database.transaction(() => {
      if (owner.kind === 'unknown') {
        disclaim(stores);
      }
      owner.set(userId);
    });
  }
}

/** Whether the server and the cloud have all that the user has done and the sensor has measured. */
const isAllSent = ({cloudChanges, events, intervals}: Stores): boolean =>
  events.getEvents().length === 0 &&
  // Without a cloud, records would wait for ever.
  (!FirebaseAuthService.isFirebaseAuthAvailable() ||
    (!cloudChanges.exist() && !intervals.areAnyUnpushed()));

/** Nobody can tell whose records these are. What the cloud may lack stays until the cloud has told. */
function disclaim(stores: Stores): void {
  const {cloudPush, intervals} = stores;
  const lastPush = cloudPush.get();
  deleteRecords(stores, lastPush ? ['IntervalsV2', 'CloudPush'] : []);
  if (lastPush) {
    intervals.disclaim(Number(lastPush.stamp) + 1);
  }
  if (intervals.getUnclaimed().length === 0) {
    cloudPush.forget();
  }
}

function deleteRecords({database}: Stores, kept: readonly string[] = []): void {
  database.transaction(() => {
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
