import {withTimeout} from '@/utils/withTimeout';

/** ms */
const REQUEST_TIMEOUT = 30_000;

/** For requests on which the assessment waits: the client itself has no limit. */
export async function inTime<Answer>(
  request: Promise<Answer>,
  timeout = REQUEST_TIMEOUT,
  onTimeout = () => {},
): Promise<Answer> {
  let isSettled = false;
  const answer = request.finally(() => {
    isSettled = true;
  });
  try {
    return await withTimeout(answer, timeout, 'The assessment service');
  } catch (error) {
    if (!isSettled) {
      onTimeout();
    }
    throw error;
  }
}
