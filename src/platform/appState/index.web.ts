import {simulatedPhone} from '../simulatedPhone';
import type {AppState} from './types';

export type {AppStateName} from './types';

const current = () => simulatedPhone.switches.appState;

export const appState: AppState = {
  get current() {
    return current();
  },
  subscribe: listener => simulatedPhone.watch(current, listener),
};
