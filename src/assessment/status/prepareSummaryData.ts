import {Status} from '../constants/vocabulary';
import type {TestProgress, TestProgressMap} from '../progress/testProgress';

const isSuccessful = ({status}: TestProgress) => status === Status.SUCCESSFUL;

/** What needs the user's attention comes first: failed tests, then skipped ones, then the rest. */
export function prepareSummaryData(
  testKeys: readonly string[],
  progress: TestProgressMap,
): TestProgress[] {
  const tests = testKeys.flatMap(testKey => progress[testKey] ?? []);
  return [
    ...tests.filter(test => !test.isSkipped && !isSuccessful(test)),
    ...tests.filter(test => test.isSkipped),
    ...tests.filter(test => !test.isSkipped && isSuccessful(test)),
  ];
}
