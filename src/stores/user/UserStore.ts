import {reaction} from 'mobx';
import {nullish, object} from 'valibot';
import {IS_ORVELLO, VELMO_KINDRA} from '@/constants/appConstants';
import {LAST_PLAYLIST_FINISHED, USER_STORAGE_KEY} from '@/constants/storageKeys';
import {FeatureType} from '@/constants/userConstants';
import {Database} from '@/database/Database';
import {Analytics} from '@/services/analytics/Analytics';
import {deleteUser} from '@/services/api/requests/user';
import {useOnDayChange} from '@/services/dayChange/useOnDayChange';
import {Logger} from '@/services/logger/Logger';
import {SentryService} from '@/services/logger/SentryService';
import {session} from '@/services/session';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {combineEnds} from '@/utils/combineEnds';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {makeReactive} from '@/utils/makeReactive';
import {unawaited} from '@/utils/unawaited';
import {getUserFeature, type PairedDevice, toKnownProgram} from '@/utils/userUtils';
import {endSession, noteLeaving} from '../endSession';
import {restore, storeChanges} from '../persistence';
import {getRemoteUser} from './getRemoteUser';
import {SyncManager} from './SyncManager';
import {sendWhatWaits} from './sendWhatWaits';
import {UserExchange} from './UserExchange';
import type {UserRecord} from './UserRecord';
import {userRecordShape} from './userRecordShape';
import {getEditedFields, NEW_EXERCISE, resetUser, serverFields} from './userRecords';

/** What the user's record needs of the other stores. */
interface UserStoreOwner {
  readonly authStore: {
    readonly jwt: string | null | undefined;
    setIsMigrating(isMigrating: boolean): void;
    setLoader(isShown: boolean): void;
    forgetStoredToken(): Promise<void>;
    forgetEarlierPerson(): Promise<void>;
  };
  readonly postureStore: {readonly uptimeGoalManager: {init(): Promise<void>}};
}

const storedFields = object({currentUser: nullish(userRecordShape)});

/** ms */
const UNNOTICED_WAIT = 300;

/** Where a change of the record goes besides memory; everywhere unless said otherwise. */
interface SaveOptions {
  updateStorage?: boolean;
  updateServer?: boolean;
}

/** What a connected sensor says about itself. */
interface ConnectedDevice {
  info: {id: string; hw?: string; fw?: string; name: string};
}

/** The signed-in user, and where they are in the exercise of the moment. */
export class UserStore {
  /** Null once somebody has signed out. Without a `userId` it is only what the app assumes. */
  currentUser: UserRecord | null | undefined = undefined;
  /** What the user did last is being saved, which takes a while. */
  isLoggingOut = false;
  isTodayPLFinished = false;
  currentExercise: string | number | null = null;
  currentSets = 1;
  currentReps = 0;
  readonly syncManager = new SyncManager(this);

  /** Tells whether the person of the record has not signed out. */
  isPresent = session.track();
  private readonly exchange = new UserExchange(this);
  private stopSending: (() => void) | undefined;

  constructor(readonly rootStore: UserStoreOwner) {
    makeReactive(this, {
      untracked: store => [
        store.rootStore,
        store.syncManager,
        store.isPresent,
        store.exchange,
        store.stopSending,
      ],
      byReference: store => [store.currentUser],
    });
  }

  /** Returns what ends it. */
  start(): () => void {
    return combineEnds(
      session.onEnd(this.forgetUser),
      useOnDayChange.addListener(() => this.setTodayPLFinished(false)).remove,
      storeChanges(this, 'UserStore', ['currentUser']),
      reaction(
        () => this.currentUser?.userId,
        userId => {
          if (userId) {
            const verified = Database.verifyUser(userId);
            unawaited('Checking whose records the phone holds', verified);
          }
        },
      ),
      this.exchange.start(),
      this.syncManager.start(),
      () => {
        this.stopSending?.();
        this.stopSending = undefined;
      },
    );
  }

  /** Takes up the record of the last run. */
  async restore(): Promise<void> {
    await restore(this, 'UserStore', ['currentUser'], storedFields);
    this.changeInMemory(NEW_EXERCISE);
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
    record: UserRecord,
    {updateStorage = true, updateServer = true}: SaveOptions = {},
  ): Promise<void> {
    if (!this.isPresent()) {
      // Work that was under way when the user signed out must not bring them back.
      return;
    }
    const edited = updateServer ? getEditedFields(this.currentUser, record) : [];
    this.currentUser = record;
    Logger.setUserInfo(record);
    if (!record.userId) {
      return;
    }
    try {
      await Promise.all([
        this.exchange.noteChanges(edited),
        updateStorage && AsyncStorage.mergeItem(USER_STORAGE_KEY, record),
      ]);
    } catch (error) {
      console.warn(`The user's record is kept in memory only: ${getErrorMessage(error)}`);
    }
    if (updateServer) {
      await this.exchange.push();
    }
  }

  /** Takes the record of the person who has signed in, as far as it is known. */
  async setSignedInUser(record: UserRecord): Promise<void> {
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
    return this.exchange.loadAtStart();
  }

  getRemoteUser(): Promise<UserRecord> {
    return getRemoteUser(this.currentUser, this.rootStore.authStore);
  }

  async refreshUser(): Promise<void> {
    await this.exchange.load();
  }

  registerAnalytics(): void {
    const {email, userId, eligibilityId, testUserInd} = this.currentUser ?? {};
    if (!email || !userId) {
      return;
    }
    const program = toKnownProgram(this.userFeatures);
    void Analytics.registerUser(this.brazeIdentifier, program, eligibilityId, testUserInd);
    SentryService.setUser(String(userId), this.brazeIdentifier ?? undefined);
  }

  /** Loads the record if that has failed, and sends the server what it has not taken. */
  sendChanges(): Promise<void> {
    return this.exchange.catchUp();
  }

  /** From now on, what the server has not taken goes there again when the network or the user returns. */
  synchronizeUser(): void {
    this.stopSending ??= sendWhatWaits(this);
  }

  /** Without a device, such as after a connection that broke, the user keeps the sensors they had. */
  async pairDevices(devices: readonly ConnectedDevice[]): Promise<void> {
    if (devices.length === 0) {
      return;
    }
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
      "Storing today's playlist",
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

  /** Signs the user out at once. What the server and the cloud lack waits, unless the account is deleted. */
  clearUserdata(): Promise<void> {
    return endSession(this.currentUser);
  }

  /** Signs the user out as soon as what they did last is safe. */
  async logoutUser(): Promise<void> {
    const {authStore} = this.rootStore;
    const isSameSession = session.track();
    const userId = this.currentUser?.userId;
    // Where the server refused the user, `clearUserdata` has ended the session already.
    if (userId) {
      const timer = setTimeout(() => this.setIsLoggingOut(true), UNNOTICED_WAIT);
      const saved = session.saveBeforeLogOut();
      // If the app is closed meanwhile, the next start finishes the log-out. A full phone can't take the note, but
      // without the token nobody is signed in there.
      unawaited('Noting the log-out', noteLeaving({userId}));
      unawaited('Deleting the stored token', authStore.forgetStoredToken());
      await saved;
      clearTimeout(timer);
      this.setIsLoggingOut(false);
    }
    // The server may have ended the session meanwhile. That alone would leave the person's data here.
    if (isSameSession() || !authStore.jwt) {
      await endSession({userId});
    }
  }

  /** Deletes the account. This phone is cleared by `clearUserdata`, or by the next start. */
  async deleteUser(): Promise<void> {
    await this.updateUser({isDeletionAsked: true}, {updateServer: false});
    try {
      // An answer that comes after the session must not clear the phone of the next person.
      await session.keep(deleteUser());
    } catch (error) {
      throw new Error(`Error in deleting user ${error}`, {cause: error});
    }
    // The record may have been loaded meanwhile, and the server still knew the account.
    this.changeInMemory({isDeletionAsked: true});
    unawaited('Noting the deletion for the next start', noteLeaving(this.currentUser));
  }

  /** Takes the account back to where it was before its onboarding. */
  async resetUser(): Promise<void> {
    if (this.currentUser) {
      const record = resetUser(this.currentUser);
      this.exchange.leaveOut(serverFields.filter(field => !(field in record)));
      await this.setUser(record);
    }
  }

  private setIsLoggingOut(isLoggingOut: boolean): void {
    this.isLoggingOut = isLoggingOut;
  }

  private changeInMemory(fields: Partial<UserRecord>): void {
    if (this.currentUser) {
      this.currentUser = {...this.currentUser, ...fields};
    }
  }

  private forgetUser(): void {
    this.currentUser = null;
    // A full phone could not write that, and the next start would take the record for the next person's.
    unawaited('Forgetting the user', AsyncStorage.remove('UserStore'));
    Logger.setUserInfo(null);
    this.isTodayPLFinished = false;
    this.currentExercise = null;
    this.resetExercise();
  }
}
