import {AppState as SystemAppState} from 'react-native';
import {isSystemAsking} from './systemQuestion';
import type {AppState, AppStateName} from './types';

export type {AppStateName} from './types';

const toName = (status: string | null | undefined): AppStateName =>
  status === 'active' || (status === 'background' && !isSystemAsking()) ? status : 'inactive';

export const appState: AppState = {
  get current() {
    return toName(SystemAppState.currentState);
  },
  subscribe: listener => {
    const subscription = SystemAppState.addEventListener('change', status =>
      listener(toName(status)),
    );
    return () => subscription.remove();
  },
};
