import {makeAutoObservable} from 'mobx';
import {session} from '@/services/session';
import {formatLocalDate} from '@/utils/dateUtils';
import type {StatsStore} from '../stats/StatsStore';

const DEFAULT_GOAL = 60;

/** How long the user wants to sit upright today. The goal does not follow the user's days yet. */
export class UptimeGoalManager {
  goalInMin = DEFAULT_GOAL;
  /** The date that the goal was set for, as "2024-05-03". */
  timeStampGoal = formatLocalDate(new Date());
  private readonly statsStore: StatsStore;

  constructor({statsStore}: {readonly statsStore: StatsStore}) {
    this.statsStore = statsStore;
    makeAutoObservable<this, 'statsStore'>(this, {statsStore: false}, {autoBind: true});
  }

  /** Returns what ends it. */
  start(): () => void {
    return session.onEnd(this.reset);
  }

  async init(): Promise<void> {
    this.startSyncing();
  }

  startSyncing(): void {
    void this.statsStore.getStats();
  }

  /** A goal in minutes for a date like "2024-05-03". */
  updateGoalsData(goal: number, timeStampGoal: string): void {
    this.goalInMin = goal;
    this.timeStampGoal = timeStampGoal;
  }

  reset(): void {
    this.updateGoalsData(DEFAULT_GOAL, formatLocalDate(new Date()));
  }
}
