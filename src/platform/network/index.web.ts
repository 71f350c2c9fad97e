import {simulatedPhone} from '../simulatedPhone';
import {installSimulatedNetwork} from './simulatedRequests';
import type {Network} from './types';

export type {NetworkState} from './types';

installSimulatedNetwork();

const current = () => simulatedPhone.networkState;

export const network: Network = {
  subscribe: listener => {
    let isSubscribed = true;
    queueMicrotask(() => {
      if (isSubscribed) {
        listener(current());
      }
    });
    const unsubscribe = simulatedPhone.watch(current, listener);
    return () => {
      isSubscribed = false;
      unsubscribe();
    };
  },
  refresh: async () => current(),
};
