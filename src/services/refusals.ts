import {isAxiosError} from 'axios';
import {is, looseObject, number} from 'valibot';
import {ErrorCodes} from '@/constants/apiConstants';

/**
 * HTTP statuses about the request itself. All others are about who asks, or about the moment: another token or
 * key, a newer app, or time can change them.
 */
const FINAL_REFUSALS = [400, 404, 409, 410, 413, 414, 415, 422];

/** Whether the same request would be refused again, whenever it goes out. For every queue there is. */
export const isFinalRefusal = (status = 0): boolean => FINAL_REFUSALS.includes(status);

/**
 * The backend answers in JSON. A web page comes from what stands before it, such as a log-in or a server that is
 * being replaced, and says nothing of the request.
 */
export const isWebPage = (answer: unknown): boolean =>
  typeof answer === 'string' && answer.trimStart().startsWith('<');

/** The same for a file of any kind, of which this is the beginning. Drawings also begin with "<". */
export const isWebPageFile = (beginning: string): boolean =>
  isWebPage(beginning) && /<(!doctype )?html/i.test(beginning);

/**
 * Whether a web page says nothing of the request. What stands before a service also refuses requests in its name,
 * such as one that is too large, but "not found" only means that it misses the service.
 */
export const isForeignAnswer = (status: number | undefined, answer: unknown): boolean =>
  isWebPage(answer) && (status === ErrorCodes.NOT_FOUND || !isFinalRefusal(status));

/**
 * How the chat's client reports what its service has answered. A `reply` in its place is from the connection,
 * for example about an expired token, and says nothing of the request.
 */
const chatRefusal = looseObject({status: number()});

/** Undefined when nobody has answered the request itself. */
function getStatus(error: unknown): number | undefined {
  if (isAxiosError(error)) {
    const {status, data} = error.response ?? {};
    return isForeignAnswer(status, data) ? undefined : status;
  }
  return is(chatRefusal, error) ? error.status : undefined;
}

/** `isFinalRefusal` for the error of a request in a user's name: who may no longer use the app can come back. */
export function isRefusedForGood(error: unknown): boolean {
  const status = getStatus(error);
  return status !== ErrorCodes.DROPPED_ELIGIBLITY_CODE && isFinalRefusal(status);
}
