import {QAEvents} from '@/constants/logEvents';
import {REALM_USER_TOKEN_STORAGE_KEY} from '@/constants/storageKeys';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {getErrorMessage} from '@/utils/getErrorMessage';
import type {DatabaseFile, Stores} from './DatabaseFile';
import {IntervalStatus} from './Intervals';
import {logFailure} from './log';
import type {UserId} from './Owner';
import {sumUpAll} from './resolutions/sumUpIntervals';

/** What a person has recorded is theirs alone: the next one on this phone finds none of it. */
export class PersonalRecords {
  /** Who has signed in, until the file has noted it: it may not open, or have no room. */
  private newcomer: UserId | undefined;

  constructor(private readonly file: DatabaseFile) {}

  /** Missing until the file is open and belongs to whoever has signed in. */
  get stores(): Stores | undefined {
    if (this.newcomer !== undefined) {
      try {
        this.claim(this.newcomer);
      } catch {
        return undefined;
      }
    }
    return this.file.stores;
  }

  getStores(): Stores {
    const {stores} = this;
    if (!stores) {
      throw new Error('The local database is not open');
    }
    return stores;
  }

  /** From now on the records are this person's, and empty if they were somebody else's. */
  async handOver(userId: UserId): Promise<void> {
    this.newcomer = userId;
    if (!this.file.stores) {
      await this.file.open();
    }
    try {
      this.claim(userId);
    } catch (error) {
      if (this.file.stores?.owner.kind === 'nobody') {
        throw error;
      }
      await this.forgetPerson();
      this.claim(userId);
    }
  }

  /** Remembers who left this phone last. */
  async saveUserCredentials(userId: UserId): Promise<void> {
    const saved = AsyncStorage.set(REALM_USER_TOKEN_STORAGE_KEY, userId);
    await Promise.all([saved, this.handOver(userId)]);
  }

  async verifyUser(userId: UserId): Promise<void> {
    await this.handOver(userId);
    // A file of an earlier version that has not opened yet needs the entry.
    if (
      this.file.stores &&
      (await AsyncStorage.get<UserId>(REALM_USER_TOKEN_STORAGE_KEY)) !== null
    ) {
      await AsyncStorage.set(REALM_USER_TOKEN_STORAGE_KEY, null);
    }
  }

  /** Deletes every record. Whoever `comesBack` finds what the server and the cloud have not taken. */
  clearDatabase({comesBack = false} = {}): void {
    const {stores} = this.file;
    if (stores && comesBack && stores.owner.kind === 'known') {
      deleteSent(stores);
    } else if (stores) {
      deleteRecords(stores);
    }
    this.file.removeTraces();
  }

  /**
   * Does the same where `clearDatabase` fails: on a disk that is too full to delete records, or for a file that
   * doesn't open. Then the whole file goes, unless it holds what somebody who `comesBack` has nowhere else. In that
   * case it returns false and has to be called again later; until then nobody else finds anything in the file.
   */
  async forgetPerson({comesBack = false} = {}): Promise<boolean> {
    await this.file.open();
    const {stores} = this.file;
    try {
      if (stores) {
        this.clearDatabase({comesBack});
        return true;
      }
    } catch (error) {
      const message = `The local database can't be emptied: ${getErrorMessage(error)}`;
      logFailure(QAEvents.REALM_FAILURE, message);
      if (stores && comesBack && stores.owner.kind === 'known' && !isAllSent(stores)) {
        return false;
      }
    }
    await this.file.beginAnew();
    return true;
  }

  private claim(userId: UserId): void {
    const {stores} = this.file;
    if (!stores) {
      return;
    }
    const {owner, database} = stores;
    if (!owner.is(userId)) {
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
    this.newcomer = undefined;
  }
}

/** Whether the server and the cloud have all that the user has done and the sensor has measured. */
const isAllSent = ({intervals, events}: Stores): boolean =>
  intervals.getIntervals().every(({status}) => status === IntervalStatus.SYNCED) &&
  events.getEvents().length === 0;

/** Leaves what is nowhere else, and its owner. */
function deleteSent(stores: Stores): void {
  const {database, intervals, resolutions} = stores;
  database.transaction(() => {
    intervals.deletePushed();
    const kept = isAllSent(stores) ? [] : ['IntervalsV2', 'ItemActionEvent', 'CloudPush', 'Owner'];
    deleteRecords(stores, kept);
    resolutions.add(sumUpAll(intervals.getUnpushedIntervals()));
  });
}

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
