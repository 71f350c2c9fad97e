import {reportFailure} from './reportFailure';

/** For work that nobody waits for. `action` names the work: "Loading the user". */
export function unawaited(action: string, work: unknown): void {
  Promise.resolve(work).catch(error => reportFailure(action, error));
}
