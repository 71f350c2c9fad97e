import {makeAutoObservable} from 'mobx';
import {getOrvelloPostureData, type OrvelloLegacyData} from '@/services/api/requests/user';
import type {RootStore} from '../RootStore';
import {IntervalsManager} from './IntervalsManager';
import {UptimeGoalManager} from './UptimeGoalManager';

/** The user's posture training: today's goal, and what the sensor measures. */
export class PostureStore {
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

  /** Nothing when the server can't be asked; whoever needs it asks again at the next start. */
  async getOrvelloPostureData(): Promise<OrvelloLegacyData | undefined> {
    try {
      return await getOrvelloPostureData();
    } catch {
      return undefined;
    }
  }
}
