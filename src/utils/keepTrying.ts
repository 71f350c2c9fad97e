import {sleep} from './sleep';

/** ms */
const FIRST_PAUSE = 5000;
const LONGEST_PAUSE = 30_000;

/** Waits before something is tried again that has failed so many times: each time longer. */
export const waitBeforeRetry = (failures: number, firstPause = FIRST_PAUSE): Promise<void> =>
  sleep(Math.min(failures * firstPause, LONGEST_PAUSE));

/** Does the work until it succeeds. Gives nothing once it is no longer wanted. */
export async function keepTrying<Result>(
  work: () => Promise<Result>,
  isWanted: () => boolean,
  firstPause?: number,
): Promise<Result | undefined> {
  for (let failures = 1; isWanted(); failures += 1) {
    try {
      return await work();
    } catch {
      await waitBeforeRetry(failures, firstPause);
    }
  }
  return undefined;
}
