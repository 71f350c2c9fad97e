import {makeAutoObservable, observableRef} from 'mobx';
import type {RootStore} from '../RootStore';

export interface StandupReminder {
  visible: boolean;
  /** How long the user had been sitting when it came up. */
  triggerMinutes?: number;
}

const NO_REMINDER: StandupReminder = {visible: false};

/** Tells sitting from standing. The sensor does not report either yet, so nobody is reminded. */
export class SitStandStore {
  reminder = NO_REMINDER;

  constructor(readonly rootStore: RootStore) {
    makeAutoObservable(this, {rootStore: false, reminder: observableRef}, {autoBind: true});
  }

  dismissReminder(): void {
    this.reminder = NO_REMINDER;
  }

  resetForLogout(): void {
    this.reminder = NO_REMINDER;
  }
}
