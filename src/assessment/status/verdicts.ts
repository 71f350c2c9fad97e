import {Status} from '../constants/vocabulary';
import type {AssessmentProgress} from '../progress/AssessmentProgress';
import {getSetKey, type TestProgress} from '../progress/testProgress';
import type {AssessmentStatusResponse} from '../service/status';
import type {AssessmentStatusStates} from './AssessmentStatusStates';

const {SUCCESSFUL, FAILED, PROCESSING} = Status;

const isFinished = ({isSkipped, status}: TestProgress): boolean =>
  isSkipped || status === SUCCESSFUL || status === FAILED;

/**
 * Copies the service's verdicts into the record, and notes those of the sets. True when nothing was left to
 * copy: a test whose final verdict is new counts as finished from the next call on.
 *
 * A set whose film has not reached the service has failed, so that the user can film it again. That is certain
 * when no film was announced, and for all sets once the service has concluded the assessment.
 */
export function copyVerdicts(
  reply: AssessmentStatusResponse,
  progress: AssessmentProgress,
  states: AssessmentStatusStates,
  isConcluded = false,
): boolean {
  const {assessmentProgress, testKeyArray} = progress;
  const openTests = testKeyArray
    .flatMap(testKey => assessmentProgress[testKey] ?? [])
    .filter(test => !isFinished(test));
  // A refusal holds other things than tests. A test that is missing in the end is lost, such as when the user
  // has begun another assessment on a second phone.
  const isComplete = isConcluded && Object.values(reply).every(answer => answer !== undefined);
  for (const test of openTests) {
    const answer = reply[test.testKey];
    const films = test.sets.filter(progress.isFilmed);
    // The service has refused to tell, or has yet to begin.
    const isUnanswered = !answer && !isComplete && films.some(({setId}) => setId !== null);
    // Testers can go without films. In the end the latest results are shown to them.
    const isUntested = !answer && films.length === 0;
    if (isUnanswered || (isUntested && !isConcluded)) {
      throw new Error(`The status says nothing of ${test.testKey}`);
    }
    const verdicts = [answer?.status ?? FAILED];
    for (const set of test.sets) {
      let verdict = answer?.recordings[getSetKey(set)]?.status;
      if (!verdict && films.includes(set)) {
        verdict = isConcluded || set.setId === null ? FAILED : PROCESSING;
        verdicts.push(verdict);
      }
      if (verdict) {
        set.status = verdict;
        states.noteVerdict(verdict);
      }
    }
    test.status = [PROCESSING, FAILED].find(verdict => verdicts.includes(verdict)) ?? SUCCESSFUL;
  }
  return openTests.length === 0;
}
