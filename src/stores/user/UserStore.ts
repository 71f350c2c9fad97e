import {makeAutoObservable, observableRef} from 'mobx';
import type {FeatureType, TestUserIndicator} from '@/constants/userConstants';
import {getUserFeature, type PairedDevice} from '@/utils/userUtils';
import type {RootStore} from '../RootStore';

export const ILegacyOrvelloDataMigrationStatus = {SUCCESS: 'SUCCESS', FAILED: 'FAILED'} as const;
export type ILegacyOrvelloDataMigrationStatus =
  (typeof ILegacyOrvelloDataMigrationStatus)[keyof typeof ILegacyOrvelloDataMigrationStatus];

/** Who is signed in. */
export interface UserRecord {
  userId?: string | number | null;
  email?: string | null;
  emailVisible?: string | null;
  phone?: string | null;
  phoneStatus?: 'PENDING' | 'VERIFIED' | null;
  firstName?: string | null;
  employerId?: string | null;
  eligibilityId?: string | null;
  brazeIdentifier?: string | null;
  testUserInd?: TestUserIndicator | null;
  features?: string[] | null;
  isPostureOptInNeeded?: boolean;
  isSetupDone?: boolean;
  isPostureOnboardingDone?: boolean;
  migratedAt?: string | null;
  legacyOrvelloDataMigrationStatus?: ILegacyOrvelloDataMigrationStatus | null;
  pairedDevices?: PairedDevice[] | null;
  dtInsert?: string | null;
  createdAt?: string | null;
}

export class UserStore {
  currentUser: UserRecord | null | undefined = undefined;

  constructor(readonly rootStore: RootStore) {
    makeAutoObservable(this, {rootStore: false, currentUser: observableRef}, {autoBind: true});
  }

  get userFeatures(): FeatureType | string {
    return getUserFeature(this.currentUser?.features);
  }

  get isZNTSensorless(): boolean {
    return this.userFeatures === 'ZNT';
  }

  get pairedDevices(): PairedDevice[] | null | undefined {
    return this.currentUser?.pairedDevices;
  }

  async initUser(): Promise<void> {}

  async updateUser(fields: Partial<UserRecord>): Promise<void> {
    this.currentUser = {...this.currentUser, ...fields};
  }

  async clearUserdata(): Promise<void> {
    this.currentUser = null;
  }

  async logoutUser(): Promise<void> {
    this.currentUser = null;
  }
}
