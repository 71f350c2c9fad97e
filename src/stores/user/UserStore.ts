import {makeAutoObservable, observableRef} from 'mobx';
import {FeatureType} from '@/constants/userConstants';
import {getUserFeature, type PairedDevice} from '@/utils/userUtils';
import type {RootStore} from '../RootStore';
import {SyncManager} from './SyncManager';
import type {UserRecord} from './UserRecord';

/** Where a change of the record goes besides memory; everywhere unless said otherwise. */
export interface SaveOptions {
  updateStorage?: boolean;
  updateServer?: boolean;
}

/** What a connected sensor says about itself. */
export interface ConnectedDevice {
  info: {id: string; hw: string; fw: string; name: string};
}

/** The signed-in user, and where they are in the exercise of the moment. */
export class UserStore {
  /** Null once somebody has signed out. */
  currentUser: UserRecord | null | undefined = undefined;
  isTodayPLFinished = false;
  currentExercise: string | number | null = null;
  currentSets = 1;
  currentReps = 0;
  readonly syncManager = new SyncManager(this);

  constructor(readonly rootStore: RootStore) {
    makeAutoObservable(
      this,
      {rootStore: false, syncManager: false, currentUser: observableRef},
      {autoBind: true},
    );
  }

  get userFeatures(): string {
    return getUserFeature(this.currentUser?.features);
  }

  get hasPostureFeature(): boolean {
    return this.userFeatures === FeatureType.POS || this.userFeatures === FeatureType.MSK_AND_POS;
  }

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

  async setUser(record: UserRecord | null, _options?: SaveOptions): Promise<void> {
    this.currentUser = record;
  }

  async updateUser(fields: Partial<UserRecord>, options?: SaveOptions): Promise<void> {
    await this.setUser({...this.currentUser, ...fields}, options);
  }

  async updateUserSetting(_index: number, _value: number): Promise<void> {}

  async initUser(): Promise<void> {}

  async refreshUser(): Promise<void> {}

  async pairDevices(_devices: readonly ConnectedDevice[]): Promise<void> {}

  async resetPairDevices(): Promise<void> {
    await this.updateUser({pairedDevices: []});
  }

  setIsExercisingWithSensor(_isWithSensor: boolean): void {}

  setIsExercisingWithLowBatt(_isWithLowBattery: boolean): void {}

  setTodayPLFinished(isFinished: boolean): void {
    this.isTodayPLFinished = isFinished;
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

  async clearUserdata(): Promise<void> {
    await this.setUser(null);
  }

  async logoutUser(): Promise<void> {
    await this.setUser(null);
  }

  async deleteUser(): Promise<void> {}

  async resetUser(): Promise<void> {}
}
