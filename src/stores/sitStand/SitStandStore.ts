import {makeAutoObservable, observableRef} from 'mobx';
import {session} from '@/services/session';

export interface StandupReminder {
  visible: boolean;
  /** How long the user had been sitting when it came up. */
  triggerMinutes?: number;
}

const NO_REMINDER: StandupReminder = {visible: false};

/** Tells sitting from standing. The sensor does not report either yet, so nobody is reminded. */
export class SitStandStore {
  reminder = NO_REMINDER;

  constructor() {
    makeAutoObservable(this, {reminder: observableRef}, {autoBind: true});
  }

  /** Returns what ends it. */
  start(): () => void {
    return session.onEnd(this.resetForLogout);
  }

  dismissReminder(): void {
    this.reminder = NO_REMINDER;
  }

  resetForLogout(): void {
    this.reminder = NO_REMINDER;
  }
}
