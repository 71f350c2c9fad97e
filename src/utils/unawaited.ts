import {getErrorMessage} from './getErrorMessage';

/**
 * For work that nobody waits for. A failure is written to the console by its message alone, because
 * the error of a request also holds the session token.
 */
export function unawaited(what: string, work: unknown): void {
  Promise.resolve(work).catch(error => console.warn(`${what}: ${getErrorMessage(error)}`));
}
