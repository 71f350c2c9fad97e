import {askThroughSystem} from '../appState/askThroughSystem';
import {simulatedPhone} from '../simulatedPhone';
import {askOnce} from '../simulatedQuestions';
import type {Messaging, PushMessage} from './types';

export type {PushMessage} from './types';

const whenDelivered = (isInForeground: boolean, listener: (message: PushMessage) => void) =>
  simulatedPhone.watch(
    () => simulatedPhone.switches.pushMessage,
    message => {
      if (message && isInForeground === (simulatedPhone.switches.appState === 'active')) {
        listener(message);
      }
    },
  );

let endBackgroundHandler = () => {};

export const messaging: Messaging = {
  requestPermission: async () =>
    (await askThroughSystem(() => askOnce('notifications'))) ? 'authorized' : 'denied',
  onForegroundMessage: listener => whenDelivered(true, listener),
  setBackgroundHandler: handler => {
    endBackgroundHandler();
    endBackgroundHandler = whenDelivered(false, handler);
  },
};
