import {makeAutoObservable, observableRef} from 'mobx';
import {session} from '@/services/session';
import type {CarePlan, NavigationFlowConfig} from './carePlanTypes';

/** The exercises that the user is to do. Nobody fetches a plan yet, so there is none. */
export class CarePlanStore {
  carePlan: CarePlan | null = null;

  constructor() {
    makeAutoObservable(this, {carePlan: observableRef}, {autoBind: true});
  }

  /** Returns what ends it. */
  start(): () => void {
    return session.onEnd(this.clear);
  }

  /** Nothing when no workout is open, as without a plan. */
  async startNextWorkout(): Promise<NavigationFlowConfig | undefined> {
    return undefined;
  }

  clear(): void {
    this.carePlan = null;
  }
}
