import {CloudSync} from './cloud/CloudSync';
import {DatabaseFile} from './DatabaseFile';
import type {UserId} from './Owner';
import {PersonalRecords} from './PersonalRecords';
import type {LegacyResolutionRecords} from './resolutions/legacyRecords';

/** The phone's own database: everything that the app asks of it. */
export class LocalDatabase {
  private readonly file = new DatabaseFile();
  private readonly personalRecords = new PersonalRecords(this.file);
  private readonly cloudSync = new CloudSync(this.personalRecords);

  openLocalConnection(): Promise<void> {
    return this.file.open();
  }

  /** Its events name their users themselves, and some come before anybody has signed in. */
  get kafkaEvents() {
    return this.file.stores?.kafkaEvents;
  }

  // The others are missing until the file is open and belongs to whoever has signed in.

  get playlist() {
    return this.personalRecords.stores?.playlist;
  }
  get events() {
    return this.personalRecords.stores?.events;
  }
  get intervals() {
    return this.personalRecords.stores?.intervals;
  }
  get goals() {
    return this.personalRecords.stores?.goals;
  }
  get resolutions() {
    return this.personalRecords.stores?.resolutions;
  }
  get configurations() {
    return this.personalRecords.stores?.configurations;
  }
  get userConfigs() {
    return this.personalRecords.stores?.userConfigs;
  }

  /** All changes that the work makes in any store or, when it throws, none. */
  transaction<Result>(work: () => Result): Result {
    return this.personalRecords.getStores().database.transaction(work);
  }

  /**
   * Takes over the totals of the brand's former app, which know nothing of what this phone has measured. True
   * when that was possible for all.
   */
  async importTotals(history: LegacyResolutionRecords): Promise<boolean> {
    const {resolutions, intervals} = this.personalRecords.getStores();
    return resolutions.replace(intervals.getCountedIntervals(), () =>
      resolutions.migrateOrvelloToRealm(history),
    );
  }

  // Whose records they are: see `PersonalRecords`.

  clearDatabase(): void {
    this.personalRecords.clearDatabase();
  }

  forgetPerson(options?: {isDeleted?: boolean}): Promise<void> {
    return this.personalRecords.forgetPerson(options);
  }

  saveUserCredentials(userId: UserId): Promise<void> {
    return this.personalRecords.saveUserCredentials(userId);
  }

  verifyUser(userId: UserId): Promise<void> {
    return this.personalRecords.verifyUser(userId);
  }

  // Their copy in the cloud: see `CloudSync`.

  async openRemoteConnection(
    _token: string,
    userId: string,
    onOpen: (userId: string) => void,
  ): Promise<void> {
    this.cloudSync.openRemoteConnection(userId, onOpen);
  }

  closeRemoteConnection(): void {
    this.cloudSync.closeRemoteConnection();
  }

  migrateRemoteRealmToFirestore(userId: string): Promise<boolean> {
    return this.cloudSync.migrateRemoteRealmToFirestore(userId);
  }

  syncRemoteData(onSynced: (isDone: true) => void, userId: string): Promise<void> {
    return this.cloudSync.syncRemoteData(onSynced, userId);
  }

  syncLastChanges(userId: string): Promise<void> {
    return this.cloudSync.syncLastChanges(userId);
  }

  syncLocalDataToFirestore(userId: string): Promise<boolean> {
    return this.cloudSync.syncLocalDataToFirestore(userId);
  }

  syncFirestoreDataToLocal(userId: string): Promise<void> {
    return this.cloudSync.syncFirestoreDataToLocal(userId);
  }
}

export const Database = new LocalDatabase();
