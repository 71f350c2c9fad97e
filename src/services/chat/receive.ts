import {session} from '@/services/session';
import {withTimeout} from '@/utils/withTimeout';

/** The chat service's library repeats some of its requests without end. ms */
const ANSWER_TIMEOUT = 30_000;

/** Passes on what the chat service answers, unless it comes too late or after the session. */
export const receive = <Answer>(
  answer: Promise<Answer>,
  timeout = ANSWER_TIMEOUT,
): Promise<Answer> => session.keep(withTimeout(answer, timeout, 'The chat'));
