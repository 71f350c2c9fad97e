import {
  AuthorizationStatus,
  getMessaging,
  onMessage,
  requestPermission,
  setBackgroundMessageHandler,
} from '@react-native-firebase/messaging';
import {askThroughSystem} from '../appState/askThroughSystem';
import type {Messaging} from './types';

export type {PushMessage} from './types';

export const messaging: Messaging = {
  requestPermission: async () => {
    const status = await askThroughSystem(() => requestPermission(getMessaging()));
    if (status === AuthorizationStatus.AUTHORIZED) {
      return 'authorized';
    }
    return status === AuthorizationStatus.PROVISIONAL ? 'provisional' : 'denied';
  },
  onForegroundMessage: listener => onMessage(getMessaging(), listener),
  setBackgroundHandler: handler =>
    setBackgroundMessageHandler(getMessaging(), async message => handler(message)),
};
