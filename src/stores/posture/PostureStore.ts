import {makeAutoObservable} from 'mobx';
import type {IntervalBits} from '@/device/intervals';
import type {OfflineDataSetup, OfflineDataSource, PostureReceiver} from '@/device/TavoDeviceData';
import {getOrvelloPostureData, type OrvelloLegacyData} from '@/services/api/requests/user';
import type {RootStore} from '../RootStore';
import {IntervalsManager} from './IntervalsManager';
import {UptimeGoalManager} from './UptimeGoalManager';

/** The user's posture training: today's goal, and what the sensor measures. */
export class PostureStore implements PostureReceiver {
  readonly uptimeGoalManager: UptimeGoalManager;
  readonly intervalManager = new IntervalsManager();

  constructor(readonly rootStore: RootStore) {
    this.uptimeGoalManager = new UptimeGoalManager(rootStore);
    makeAutoObservable(
      this,
      {rootStore: false, uptimeGoalManager: false, intervalManager: false},
      {autoBind: true},
    );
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
