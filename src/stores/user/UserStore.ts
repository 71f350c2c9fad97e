import {makeAutoObservable, observableRef, reaction} from 'mobx';
import {IS_ORVELLO, VELMO_KINDRA} from '@/constants/appConstants';
import {
  LAST_PLAYLIST_FINISHED,
  REALM_USER_TOKEN_STORAGE_KEY,
  USER_STORAGE_KEY,
  USER_SYNCED_STORAGE_KEY,
} from '@/constants/storageKeys';
import {FeatureType} from '@/constants/userConstants';
import {Analytics} from '@/services/analytics/Analytics';
import {deleteUser} from '@/services/api/requests/user';
import {MobileDevice} from '@/services/device/MobileDevice';
import {Logger} from '@/services/logger/Logger';
import {SentryService} from '@/services/logger/SentryService';
import {SessionEndedError, session} from '@/services/session';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {wasItThisDay} from '@/utils/dateUtils';
import {NewestOnly} from '@/utils/NewestOnly';
import {getUserFeature, type PairedDevice} from '@/utils/userUtils';
import {persist} from '../persistence';
import type {RootStore} from '../RootStore';
import {clearUserData, logOut, saveLastDays} from './endSession';
import {getRemoteUser} from './getRemoteUser';
import {SyncManager} from './SyncManager';
import type {UserRecord} from './UserRecord';
import {updateUserServer} from './updateUserServer';
import {filterUserConfig, getChangedFields, mergeUserRecords, resetUser} from './userRecords';

/** Where a change of the record goes besides memory; everywhere unless said otherwise. */
export interface SaveOptions {
  updateStorage?: boolean;
  updateServer?: boolean;
}

/** What a connected sensor says about itself. */
export interface ConnectedDevice {
  info: {id: string; hw: string; fw: string; name: string};
}

type IsSessionOpen = () => boolean;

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
  private isPresent: IsSessionOpen = session.track();
  private loading: {jwt: string | null | undefined; end: Promise<void>} | undefined;
  private stopWatchingConnection: (() => void) | undefined;
  private readonly pushes = new NewestOnly<{record: UserRecord; isPresent: IsSessionOpen}>(
    async ({record, isPresent}) => {
      if (isPresent()) {
        const {userData, userConfig} = filterUserConfig(record);
        await updateUserServer(userData, userConfig);
      }
    },
  );

  constructor(readonly rootStore: RootStore) {
    makeAutoObservable<this, 'isPresent' | 'loading' | 'stopWatchingConnection' | 'pushes'>(
      this,
      {
        currentUser: observableRef,
        rootStore: false,
        syncManager: false,
        restored: false,
        isPresent: false,
        loading: false,
        stopWatchingConnection: false,
        pushes: false,
      },
      {autoBind: true},
    );
    session.onEnd(this.forgetProgress);
    this.restored = persist(this, 'UserStore', ['currentUser']);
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
    const {isPresent} = this;
    if (record && !isPresent()) {
      // Work that was under way when the user signed out must not bring them back.
      return;
    }
    this.currentUser = record;
    Logger.setUserInfo(record);
    if (!record?.userId) {
      return;
    }
    if (updateStorage) {
      await AsyncStorage.mergeItem(USER_STORAGE_KEY, record);
    }
    if (updateServer) {
      await this.pushes.run({record, isPresent});
    }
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
    const {jwt} = this.rootStore.authStore;
    if (this.loading && this.loading.jwt === jwt) {
      return this.loading.end;
    }
    const end = this.takeUserIn().finally(() => {
      if (this.loading?.end === end) {
        this.loading = undefined;
      }
    });
    this.loading = {jwt, end};
    return end;
  }

  getRemoteUser(): Promise<UserRecord> {
    return getRemoteUser(this.rootStore);
  }

  async refreshUser(): Promise<void> {
    const before = this.currentUser;
    const remote = await this.getRemoteUser();
    const changes = getChangedFields(before, this.currentUser);
    await this.updateUser({...remote, ...changes}, {updateServer: false});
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

  /** From now on a record that may not have reached the server goes there with each connection. */
  synchronizeUser(): void {
    this.stopWatchingConnection ??= reaction(
      () => MobileDevice.isConnectedToInternet,
      isConnected => {
        if (isConnected && this.currentUser) {
          void this.setUser(this.currentUser, {updateStorage: false});
        }
      },
    );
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
    AsyncStorage.set(LAST_PLAYLIST_FINISHED, isFinished ? Date.now() : null).catch(warnNotStored);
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

  private async takeUserIn(): Promise<void> {
    const {authStore, postureStore} = this.rootStore;
    let remote: UserRecord | undefined;
    let failure: unknown;
    await this.restored;
    const before = this.currentUser;
    try {
      await this.restoreTodayPlaylist();
      remote = await this.getRemoteUser();
    } catch (error) {
      failure = error;
    } finally {
      authStore.setIsMigrating(false);
      authStore.setLoader(false);
    }
    if (failure instanceof SessionEndedError) {
      throw failure;
    }
    const [stored, isStoredSynced, whoLeft] = await session.keep(
      Promise.all([
        AsyncStorage.get<UserRecord>(USER_STORAGE_KEY),
        AsyncStorage.get<boolean>(USER_SYNCED_STORAGE_KEY),
        AsyncStorage.get<string | number>(REALM_USER_TOKEN_STORAGE_KEY),
      ]),
    );
    const record = mergeUserRecords({
      held: this.currentUser,
      // What somebody left behind is this person's only if the server has said so.
      stored: remote || !whoLeft ? stored : null,
      isStoredSynced: isStoredSynced !== false,
      remote,
      changes: getChangedFields(before, this.currentUser),
    });
    this.isPresent = session.track();
    await session.keep(this.setUser(record));
    this.registerAnalytics();
    this.synchronizeUser();
    this.updateUser({withSensor: true, isExercisingWithLowBatt: false}).catch(warnNotStored);
    await postureStore.uptimeGoalManager.init();
    if (failure) {
      throw failure;
    }
  }

  private async restoreTodayPlaylist(): Promise<void> {
    const finishedAt = await session.keep(AsyncStorage.get<number>(LAST_PLAYLIST_FINISHED));
    this.setTodayPLFinished(finishedAt !== null && wasItThisDay(finishedAt));
  }

  private changeInMemory(fields: Partial<UserRecord>): void {
    if (this.currentUser) {
      this.currentUser = {...this.currentUser, ...fields};
    }
  }

  private forgetProgress(): void {
    this.loading = undefined;
    this.isTodayPLFinished = false;
    this.currentExercise = null;
    this.resetExercise();
  }
}

const warnNotStored = (error: unknown) => console.warn('The user is kept in memory only:', error);
