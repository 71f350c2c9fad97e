import {makeAutoObservable, observableRef} from 'mobx';
import {IS_ORVELLO, VELMO_KINDRA} from '@/constants/appConstants';
import {LAST_PLAYLIST_FINISHED, USER_STORAGE_KEY} from '@/constants/storageKeys';
import {FeatureType} from '@/constants/userConstants';
import {Analytics} from '@/services/analytics/Analytics';
import {deleteUser} from '@/services/api/requests/user';
import {Logger} from '@/services/logger/Logger';
import {SentryService} from '@/services/logger/SentryService';
import {session} from '@/services/session';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {unawaited} from '@/utils/unawaited';
import {getUserFeature, type PairedDevice} from '@/utils/userUtils';
import {persist} from '../persistence';
import type {RootStore} from '../RootStore';
import {clearUserData, logOut, saveLastDays} from './endSession';
import {getRemoteUser} from './getRemoteUser';
import {SyncManager} from './SyncManager';
import {UserExchange} from './UserExchange';
import type {UserRecord} from './UserRecord';
import {getEditedFields, NEW_EXERCISE, resetUser} from './userRecords';

/** Where a change of the record goes besides memory; everywhere unless said otherwise. */
export interface SaveOptions {
  updateStorage?: boolean;
  updateServer?: boolean;
}

/** What a connected sensor says about itself. */
export interface ConnectedDevice {
  info: {id: string; hw?: string; fw?: string; name: string};
}

/** The signed-in user, and where they are in the exercise of the moment. */
export class UserStore {
  /** Null once somebody has signed out. Without a `userId` it is only what the app assumes. */
  currentUser: UserRecord | null | undefined = undefined;
  isTodayPLFinished = false;
  currentExercise: string | number | null = null;
  currentSets = 1;
  currentReps = 0;
  readonly syncManager = new SyncManager(this);
  /** Resolves once the record of the last run is back. */
  readonly restored: Promise<void>;

  /** Tells whether the person of the record has not signed out. */
  isPresent = session.track();
  private readonly exchange = new UserExchange(this);

  constructor(readonly rootStore: RootStore) {
    makeAutoObservable<this, 'exchange'>(
      this,
      {
        currentUser: observableRef,
        rootStore: false,
        syncManager: false,
        restored: false,
        isPresent: false,
        exchange: false,
      },
      {autoBind: true},
    );
    session.onEnd(this.forgetProgress);
    this.restored = persist(this, 'UserStore', ['currentUser']).then(() =>
      this.changeInMemory(NEW_EXERCISE),
    );
  }

  get userFeatures(): string {
    return getUserFeature(this.currentUser?.features);
  }

  get hasPostureFeature(): boolean {
    return this.userFeatures === FeatureType.POS || this.userFeatures === FeatureType.MSK_AND_POS;
  }

  /** The exercise program. */
  get hasKindraFeature(): boolean {
    return this.userFeatures === FeatureType.MSK || this.userFeatures === FeatureType.MSK_AND_POS;
  }

  get isPostureStandaloneUser(): boolean {
    return this.userFeatures === FeatureType.POS;
  }

  get isZNTSensorless(): boolean {
    return this.userFeatures === FeatureType.ZNT;
  }

  get pairedDevices(): PairedDevice[] | null | undefined {
    return this.currentUser?.pairedDevices;
  }

  get hasPaired(): boolean {
    return Boolean(this.pairedDevices?.length);
  }

  get brazeIdentifier(): string | null {
    return this.currentUser?.brazeIdentifier || null;
  }

  /** Whether the server took the change, only `USER_SYNCED_STORAGE_KEY` tells. */
  async setUser(
    record: UserRecord | null,
    {updateStorage = true, updateServer = true}: SaveOptions = {},
  ): Promise<void> {
    if (record && !this.isPresent()) {
      // Work that was under way when the user signed out must not bring them back.
      return;
    }
    const edited = record && updateServer ? getEditedFields(this.currentUser, record) : [];
    this.currentUser = record;
    Logger.setUserInfo(record);
    if (!record?.userId) {
      return;
    }
    await Promise.all([
      this.exchange.noteChanges(edited),
      updateStorage && AsyncStorage.mergeItem(USER_STORAGE_KEY, record),
    ]);
    if (updateServer) {
      await this.exchange.push();
    }
  }

  /** The record of who is signed in from now on, as far as it is known. */
  async welcome(record: UserRecord): Promise<void> {
    this.isPresent = session.track();
    await this.setUser(record, {updateServer: false});
  }

  async updateUser(fields: Partial<UserRecord>, options?: SaveOptions): Promise<void> {
    await this.setUser({...this.currentUser, ...fields}, options);
  }

  /** Changes one byte of the sensor's freestyle settings. */
  async updateUserSetting(index: number, value: number): Promise<void> {
    const postureSettings = this.currentUser?.postureSettings;
    if (postureSettings) {
      const freestyleSettings = [...postureSettings.freestyleSettings];
      freestyleSettings[index] = value;
      await this.updateUser({postureSettings: {...postureSettings, freestyleSettings}});
    }
  }

  /**
   * Loads the record of who has just signed in, or brings the one of the last run up to date.
   * Without the server the app goes on with what this phone holds, and this rejects afterwards.
   */
  initUser(): Promise<void> {
    return this.exchange.takeUserIn();
  }

  getRemoteUser(): Promise<UserRecord> {
    return getRemoteUser(this.rootStore);
  }

  async refreshUser(): Promise<void> {
    await this.exchange.load();
  }

  registerAnalytics(): void {
    const {email, userId, eligibilityId, testUserInd} = this.currentUser ?? {};
    if (!email || !userId) {
      return;
    }
    const programs = Object.values(FeatureType);
    const program = programs.find(code => code === this.userFeatures) ?? FeatureType.MSK;
    void Analytics.registerUser(this.brazeIdentifier, program, eligibilityId, testUserInd);
    SentryService.setUser(String(userId), this.brazeIdentifier ?? undefined);
  }

  /** From now on each connection makes up for what failed without one. */
  synchronizeUser(): void {
    this.exchange.watchConnection();
  }

  async pairDevices(devices: readonly ConnectedDevice[]): Promise<void> {
    const pairedDevices = devices.map(({info: {id, hw, fw, name}}) => ({
      [id]: {hw, fw, name: IS_ORVELLO ? name : VELMO_KINDRA},
    }));
    await this.updateUser({pairedDevices});
  }

  async resetPairDevices(): Promise<void> {
    await this.updateUser({pairedDevices: []});
  }

  setIsExercisingWithSensor(withSensor: boolean): void {
    this.changeInMemory({withSensor});
  }

  setIsExercisingWithLowBatt(isExercisingWithLowBatt: boolean): void {
    this.changeInMemory({isExercisingWithLowBatt});
  }

  setTodayPLFinished(isFinished: boolean): void {
    this.isTodayPLFinished = isFinished;
    unawaited(
      "Today's playlist was not stored",
      AsyncStorage.set(LAST_PLAYLIST_FINISHED, isFinished ? Date.now() : null),
    );
  }

  updateExerciseProgress(exercise: string | number): void {
    if (exercise !== this.currentExercise) {
      this.currentExercise = exercise;
      this.resetExercise();
    }
  }

  setExerciseProgress(reps: number, sets: number): void {
    this.currentReps = reps;
    this.currentSets = sets;
  }

  nextRep(): void {
    this.currentReps += 1;
  }

  nextSet(): void {
    this.setExerciseProgress(0, this.currentSets + 1);
  }

  resetExercise(): void {
    this.setExerciseProgress(0, 1);
  }

  /** For a user whom the server refuses. The token is up to the caller. */
  async clearUserdata(): Promise<void> {
    await clearUserData(this.rootStore);
  }

  async logoutUser(): Promise<void> {
    const userId = this.currentUser?.userId;
    // Where the server refused the user, `clearUserdata` has ended the session already.
    if (userId && this.isPresent()) {
      await saveLastDays(userId);
    }
    await logOut(this.rootStore, userId);
  }

  /** Deletes the account, nothing on this phone. */
  async deleteUser(): Promise<void> {
    try {
      await deleteUser();
    } catch (error) {
      throw new Error(`Error in deleting user ${error}`, {cause: error});
    }
  }

  /** Takes the account back to where it was before its onboarding. */
  async resetUser(): Promise<void> {
    if (this.currentUser) {
      await this.setUser(resetUser(this.currentUser));
    }
  }

  private changeInMemory(fields: Partial<UserRecord>): void {
    if (this.currentUser) {
      this.currentUser = {...this.currentUser, ...fields};
    }
  }

  private forgetProgress(): void {
    this.isTodayPLFinished = false;
    this.currentExercise = null;
    this.resetExercise();
  }
}
