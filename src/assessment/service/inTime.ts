import {withTimeout} from '@/utils/withTimeout';

/** ms */
const REQUEST_TIMEOUT = 30_000;
/** Results come with their pictures. ms */
export const RESULTS_TIMEOUT = 60_000;

/** For requests on which the assessment waits: the client itself has no limit. */
export const inTime = <Answer>(
  request: Promise<Answer>,
  timeout = REQUEST_TIMEOUT,
): Promise<Answer> => withTimeout(request, timeout, 'The assessment service');
