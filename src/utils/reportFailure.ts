import {getErrorMessage} from './getErrorMessage';
import {Listeners} from './Listeners';

/** Failures that no user is told of. `Logger` listens, because an import can't lead up to it from here. */
export const failures = new Listeners<{action: string; error: unknown}>();

/**
 * For a failure after which the app goes on. The console gets only the error's message, because the error
 * of a request also holds the session token. `action` names the work: "Loading the user".
 */
export function reportFailure(action: string, error: unknown): void {
  console.warn(`${action} failed: ${getErrorMessage(error)}`);
  failures.tell({action, error});
}
