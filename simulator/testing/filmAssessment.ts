import type {VexaRootStore} from '@/assessment/rootStore/VexaRootStore';
import {simulatedFiles} from '@/platform/simulatedFiles';
import {settle} from './testWorld';

const SECOND = 1000;

/** Lets time pass until something is so, at most so many seconds. */
export async function waitUntil(isSo: () => boolean, seconds = 400): Promise<void> {
  for (let second = 0; second < seconds && !isSo(); second += 1) {
    await settle(SECOND);
  }
  expect(isSo()).toBe(true);
}

interface Filming {
  /** ms that the phone takes to complete each film after its end */
  recordingDelay?: number;
  /** The tests whose films the phone can't complete. */
  failedTests?: readonly string[];
}

/** Films every set without a screen, and goes on to the analysis. The bytes of a film name the set. */
export async function filmAssessment(
  root: VexaRootStore,
  {recordingDelay = 0, failedTests = []}: Filming = {},
): Promise<void> {
  const {flowHandler, assessmentProgress: progress} = root;
  const {assessment} = flowHandler;
  await waitUntil(() => flowHandler.isAssessmentReady);
  flowHandler.setCurrentFlowPart('ASSESSMENT');
  progress.initAssessmentProgress();
  do {
    const test = assessment.currentTestConfig;
    if (!test) {
      throw new Error('There is no test');
    }
    progress.startTest(test);
    do {
      const index = assessment.currentSetIndex;
      const set = `${test.testKey}_${progress.getSetSideAspectAsKey(test.testKey, index)}`;
      const file = `/films/${set}.mp4`;
      await simulatedFiles.write(file, new TextEncoder().encode(set));
      progress.startSetRecording(test.testKey, index);
      await settle(20 * SECOND);
      const complete = () =>
        failedTests.includes(test.testKey)
          ? progress.startSet(test.testKey, index)
          : void progress.completeSetRecording(test.testKey, index, file);
      setTimeout(complete, recordingDelay);
    } while (assessment.continueToNextSet());
    progress.finishTest(test.testKey);
  } while (assessment.continueToNextTest());
  flowHandler.setCurrentFlowPart('POST_ASSESSMENT');
}
