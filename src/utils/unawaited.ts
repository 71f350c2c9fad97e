import {getErrorMessage} from './getErrorMessage';

/**
 * Lets work go on by itself. Whoever reads the console hears of a failure, by its message alone: the
 * error of a request also holds the session token.
 */
export function unawaited(what: string, work: unknown): void {
  Promise.resolve(work).catch(error => console.warn(`${what}: ${getErrorMessage(error)}`));
}
