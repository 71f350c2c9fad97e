import {makeAutoObservable} from 'mobx';
import {Database} from '@/database/Database';
import type {IntervalBits} from '@/device/intervals';
import type {OfflineDataSetup, OfflineDataSource, PostureReceiver} from '@/device/TavoDeviceData';
import {getOrvelloPostureData, type OrvelloLegacyData} from '@/services/api/requests/user';
import {MobileDevice} from '@/services/device/MobileDevice';
import {session} from '@/services/session';
import {combineEnds} from '@/utils/combineEnds';
import type {StatsStore} from '../stats/StatsStore';
import type {UserRecord} from '../user/UserRecord';
import {IntervalsManager} from './IntervalsManager';
import {UptimeGoalManager} from './UptimeGoalManager';

/** The user's posture training: today's goal, and what the sensor measures. */
export class PostureStore implements PostureReceiver {
  readonly uptimeGoalManager: UptimeGoalManager;
  readonly intervalManager = new IntervalsManager();
  private readonly userStore: {readonly currentUser: UserRecord | null | undefined};

  constructor(rootStore: {
    readonly statsStore: StatsStore;
    readonly userStore: {readonly currentUser: UserRecord | null | undefined};
  }) {
    this.userStore = rootStore.userStore;
    this.uptimeGoalManager = new UptimeGoalManager(rootStore);
    makeAutoObservable<this, 'userStore'>(
      this,
      {userStore: false, uptimeGoalManager: false, intervalManager: false},
      {autoBind: true},
    );
  }

  /** Returns what ends it. */
  start(): () => void {
    return combineEnds(this.uptimeGoalManager.start(), session.beforeLogOut(this.saveLastDays));
  }

  /** Takes what the sensor measured today to the cloud: soon this phone will have forgotten it. */
  async saveLastDays(): Promise<void> {
    const userId = this.userStore.currentUser?.userId;
    if (userId && MobileDevice.isConnectedToInternet) {
      await Database.syncRemoteData(() => {}, String(userId));
    }
  }

  // Nothing counts measurements yet. Since nobody says that they are stored, the sensor keeps its own.
  handleOnlineData(_interval: IntervalBits): void {}

  handleOfflineDataSetup(_setup: OfflineDataSetup, _source: OfflineDataSource): void {}

  async handleOfflineData(_packet: Uint8Array, _source: OfflineDataSource): Promise<void> {}

  /** Nothing when the server can't be asked; whoever needs it asks again at the next start. */
  async getOrvelloPostureData(): Promise<OrvelloLegacyData | undefined> {
    try {
      return await getOrvelloPostureData();
    } catch {
      return undefined;
    }
  }
}
