import {makeAutoObservable, observableRef} from 'mobx';
import {session} from '@/services/session';

/** Names of the rows that keep the user's own starting point for each chart. */
export const IConfigurationsNames = {
  chart_baseline: 'chart_baseline',
  average_vibration_counter: 'average_vibration_counter',
  movement_baseline: 'movement_baseline',
} as const;

/** One day as the statistics show it. A day may have a goal and no posture, or posture and no goal. */
export interface DayStats {
  /** Minutes. */
  goal?: number;
  upTimeInSec?: number;
  slouchTimeInSec?: number;
  vibrationCounter?: number;
  idleTimeInSec?: number;
  movingTimeInSec?: number;
}

export type StatsByDay = Record<number, DayStats>;

/** The user's days, by dayId. The phone keeps no posture totals yet, so there are none. */
export class StatsStore {
  stats: StatsByDay = {};

  constructor() {
    makeAutoObservable(this, {stats: observableRef}, {autoBind: true});
  }

  /** Returns what ends it. */
  start(): () => void {
    return session.onEnd(this.clearStats);
  }

  async getStats(callback?: (stats: StatsByDay) => void): Promise<void> {
    callback?.(this.stats);
  }

  async clearStats(): Promise<void> {
    this.stats = {};
  }
}
