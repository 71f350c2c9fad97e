import {simulatedPhone} from '../simulatedPhone';
import {simulatedPush} from '../simulatedPush';
import type {Messaging} from './types';

export type {PushMessage} from './types';

export const messaging: Messaging = {
  requestPermission: async () =>
    simulatedPhone.switches.grantsPermissions ? 'authorized' : 'denied',
  onForegroundMessage: listener => {
    simulatedPush.foregroundListeners.add(listener);
    return () => {
      simulatedPush.foregroundListeners.delete(listener);
    };
  },
  setBackgroundHandler: handler => {
    simulatedPush.backgroundHandler = handler;
  },
};
