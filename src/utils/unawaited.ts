import {getErrorMessage} from './getErrorMessage';

/**
 * For work that nobody waits for. A failure is written to the console by its message alone, because
 * the error of a request also holds the session token. `action` names the work: "Loading the user".
 */
export function unawaited(action: string, work: unknown): void {
  Promise.resolve(work).catch(error => console.warn(`${action} failed: ${getErrorMessage(error)}`));
}
