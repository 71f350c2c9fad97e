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
    const client = Client.create(token);
    try {
      return await withTimeout(client, START_TIMEOUT, 'The start of the chat');
    } catch (reason) {
      unawaited(
        'A late chat client',
        client.then(late => late.shutdown()),
      );
      throw reason;
    }
  },
};
