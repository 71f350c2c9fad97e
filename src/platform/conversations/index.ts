import {unawaited} from '@/utils/unawaited';
import {withTimeout} from '@/utils/withTimeout';
import {loadModule} from '../moduleLoading';
import type {Conversations} from './types';

export type * from './types';

/** The library itself tries to connect as long as it takes. In ms. */
const START_TIMEOUT = 30_000;
/** The library's own name for its service. */
const PRODUCT = 'ip_messaging';

// Nothing needs them before a user with a coach has signed in.
const loadLibrary = () => import('@twilio/conversations');
const loadSocket = () => import('twilsock');

export const conversations: Conversations = {
  create: async token => {
    const [{Client}, {InitRegistration, TwilsockClient}] = await Promise.all([
      loadModule(loadLibrary),
      loadModule(loadSocket),
    ]);
    const registration = new InitRegistration(PRODUCT);
    Client.populateInitRegistrations(registration);
    // A client that has not started can't be shut down: it would connect again for ever. Its socket can.
    const socket = new TwilsockClient(token, PRODUCT, {initRegistrations: [registration]});
    const client = new Client(token, {twilsockClient: socket});
    const started = new Promise<void>((resolve, reject) => {
      client.onWithReplay('initialized', resolve);
      client.onWithReplay('initFailed', ({error}) => {
        // After any other error the library connects again.
        if (error?.terminal) {
          reject(new Error(error.message));
        }
      });
    });
    socket.connect();
    try {
      await withTimeout(started, START_TIMEOUT, 'The start of the chat');
      return client;
    } catch (reason) {
      unawaited('Closing a chat client that did not start', socket.disconnect());
      throw reason;
    }
  },
};
