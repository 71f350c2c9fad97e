import {Status} from '../constants/vocabulary';
import type {AssessmentProgress} from '../progress/AssessmentProgress';
import {getSetKey, type TestProgress} from '../progress/testProgress';
import type {AssessmentStatusResponse} from '../service/status';
import type {AssessmentStatusStates} from './AssessmentStatusStates';

const isFinished = ({isSkipped, status}: TestProgress): boolean =>
  isSkipped || status === Status.SUCCESSFUL || status === Status.FAILED;

/**
 * Copies the service's verdicts into the record, and notes those of the sets. True when nothing was left to
 * copy: a test whose final verdict is new counts as finished from the next call on.
 */
export function copyVerdicts(
  reply: AssessmentStatusResponse,
  {assessmentProgress, testKeyArray}: AssessmentProgress,
  states: AssessmentStatusStates,
): boolean {
  const openTests = testKeyArray
    .flatMap(testKey => assessmentProgress[testKey] ?? [])
    .filter(test => !isFinished(test));
  for (const test of openTests) {
    const answer = reply[test.testKey];
    if (!answer) {
      throw new Error(`The status says nothing of ${test.testKey}`);
    }
    test.status = answer.status;
    for (const set of test.sets) {
      const verdict = answer.recordings[getSetKey(set)]?.status;
      if (verdict) {
        set.status = verdict;
        states.noteVerdict(verdict);
      }
    }
  }
  return openTests.length === 0;
}

/** One test of which nothing has reached the service must not cost the user the results of the others. */
export function failUnknownTests(
  status: AssessmentStatusResponse,
  progress: AssessmentProgress,
): void {
  const tests = Object.values(progress.assessmentProgress).filter(test => !test.isSkipped);
  const unknownTests = tests.filter(
    ({testKey, sets}) => !status[testKey] && sets.every(({setId}) => setId === null),
  );
  const {uploading, uploaded} = progress.getUploadSetsCounter();
  // Testers can go without uploads.
  const hasFilms = uploading + uploaded > 0;
  if (hasFilms && unknownTests.length === tests.length) {
    throw new Error('The latest results are those of an earlier assessment');
  }
  for (const test of unknownTests) {
    test.status = Status.FAILED;
  }
}
