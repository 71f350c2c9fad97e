import {unawaited} from '@/utils/unawaited';
import {withTimeout} from '@/utils/withTimeout';
import type {Conversations} from './types';

export type * from './types';

/** The library itself waits for a network as long as it takes. In ms. */
const START_TIMEOUT = 30_000;

export const conversations: Conversations = {
  create: async token => {
    // Nothing needs the library before a user with a coach has signed in.
    const {Client} = await import('@twilio/conversations');
    // Its own `create` also resolves with clients that could not start.
    const client = new Client(token);
    const started = new Promise<void>((resolve, reject) => {
      client.onWithReplay('initialized', resolve);
      client.onWithReplay('initFailed', ({error}) => reject(new Error(error?.message)));
    });
    try {
      await withTimeout(started, START_TIMEOUT, 'The start of the chat');
      return client;
    } catch (reason) {
      unawaited('A chat client that did not start', client.shutdown());
      throw reason;
    }
  },
};
