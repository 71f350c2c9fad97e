import {makeAutoObservable, observableRef} from 'mobx';
import {session} from '@/services/session';
import type {RootStore} from '../RootStore';
import type {CarePlan} from './carePlanTypes';

/** The exercises that the user is to do. Nobody fetches a plan yet, so there is none. */
export class CarePlanStore {
  carePlan: CarePlan | null = null;

  constructor(readonly rootStore: RootStore) {
    makeAutoObservable(this, {rootStore: false, carePlan: observableRef}, {autoBind: true});
    session.onEnd(this.clear);
  }

  clear(): void {
    this.carePlan = null;
  }
}
