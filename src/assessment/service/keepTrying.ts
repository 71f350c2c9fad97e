import {sleep} from '@/utils/sleep';
import {DEFAULT_FAIL_TIMER} from '../constants/limits';

/** ms */
const LONGEST_WAIT = 30_000;

/** Waits before something is tried again that has failed so many times: each time longer. */
export const waitBeforeRetry = (failures: number): Promise<void> =>
  sleep(Math.min(failures * DEFAULT_FAIL_TIMER * 1000, LONGEST_WAIT));

/** Does the work until it succeeds. Gives nothing once it is no longer wanted. */
export async function keepTrying<Result>(
  work: () => Promise<Result>,
  isWanted: () => boolean,
): Promise<Result | undefined> {
  for (let failures = 1; isWanted(); failures += 1) {
    try {
      return await work();
    } catch {
      await waitBeforeRetry(failures);
    }
  }
  return undefined;
}
