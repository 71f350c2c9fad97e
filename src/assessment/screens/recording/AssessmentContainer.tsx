/*
 * Takes the user through the tests, switching between the instructions and the camera screens of
 * the current one. The assessment of the flow handler holds the position and the progress records
 * what happened there; this component moves both together and reports to analytics. The last
 * screen of a set leads to the next set, then to the instructions of the next test, and in the end
 * to `onFinish`. Recordings arrive through callbacks with a note of their test and set, and are
 * booked by that note, not by the current position.
 */
import {observer} from 'mobx-react-lite';
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {FreshPage} from '@/components/common/FreshPage';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {useBackHandler} from '@/hooks/useBackHandler';
import {Logger} from '@/services/logger/Logger';
import {colors} from '@/theme/colors';
import {VexaAnalytics} from '../../analytics/VexaAnalytics';
import {VexaAnalyticEvents} from '../../analytics/vocabulary';
import type {AssessmentFlowHandler} from '../../flow/AssessmentFlowHandler';
import type {RecordingNote} from '../../kit/Camera';
import {useVexaRootStore} from '../../rootStore/useVexaRootStore';
import {discardRecording} from '../../upload/recordings';
import {TestInstruction} from '../instruction/TestInstruction';
import {AssessmentDialog} from './AssessmentDialog';
import {ScreenHandler} from './ScreenHandler';

interface AssessmentContainerProps {
  /** All tests are done. */
  onFinish: () => void;
  onBackgroundColorChange: (color: string) => void;
  onAbort: () => void;
  /** Back from the instructions of the first test. */
  onTestInstructionBackPress: () => void;
}

const {
  znt_test_start,
  znt_test_complete,
  znt_test_skip,
  znt_set_recording_start,
  znt_set_recording_complete,
} = VexaAnalyticEvents;

type TestEvent = typeof znt_test_start | typeof znt_test_complete;
type SetEvent = typeof znt_set_recording_start | typeof znt_set_recording_complete;

/** For people who read reports: "(2/3)". */
const describePlace = (index: number, count: number) => `(${index + 1}/${count})`;

/**
 * For an unknown key `findIndex` gives -1: the name is then undefined, and with three tests the
 * place reads "(0/3)".
 */
const describeTest = ({assessmentConfig}: AssessmentFlowHandler, testKey?: string) => {
  const tests = assessmentConfig ?? [];
  const index = tests.findIndex(test => test.testKey === testKey);
  return {
    test_type: tests[index]?.testName,
    test_number: describePlace(index, tests.length),
  };
};

/**
 * Finds test and set by the note, so the details stay right even if the position has moved on
 * since the recording began.
 */
const describeSet = (assessment: AssessmentFlowHandler, {testKey, setIndex}: RecordingNote) => {
  const test = assessment.assessmentConfig?.find(other => other.testKey === testKey);
  const sets = test?.sets ?? [];
  return {
    ...describeTest(assessment, testKey),
    side: sets[setIndex]?.side,
    camera_aspect: sets[setIndex]?.cameraAspect,
    set_number: describePlace(setIndex, sets.length),
  };
};

/** Films the tests one after the other, each after its instructions. */
export const AssessmentContainer = observer(function AssessmentContainer({
  onFinish,
  onBackgroundColorChange,
  onAbort,
  onTestInstructionBackPress,
}: AssessmentContainerProps) {
  const {flowHandler, assessmentProgress: progress} = useVexaRootStore();
  const {assessment} = flowHandler;
  const {
    assessmentConfig,
    currentTestIndex,
    currentSetIndex,
    currentTestKey,
    currentTestName = '',
    setScreens,
  } = assessment;
  const [isFilming, setIsFilming] = useState(false);
  // Stays true once filming has begun, unlike `isFilming`, which falls back to false for the
  // instructions of each further test.
  const [hasFilmed, setHasFilmed] = useState(false);
  // Holds the check that `trackPass` returns in `begin`; until then it says yes. It is asked when
  // a recording finishes or fails, before the progress is touched.
  const isSamePass = useRef((): boolean => true);
  useBackHandler();

  // Only the first test is started here; `goToNextTest` starts the later ones. Without a
  // configuration no test is started.
  const begin = useEffectEvent(() => {
    progress.initAssessmentProgress();
    isSamePass.current = progress.trackPass();
    const [test] = assessmentConfig ?? [];
    if (test) {
      progress.startTest(test);
    }
    Logger.log(LogSeverity.INFO, LogTag.VEXA, QAEvents.ASSESSMENT_START);
  });
  // Runs on mount only: another run would initialise the progress again in the middle of the
  // tests.
  useEffect(() => begin(), []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each set has screens of its own
  useEffect(() => setScreens(), [setScreens, assessmentConfig, currentTestIndex, currentSetIndex]);

  const tellColor = useEffectEvent(() =>
    onBackgroundColorChange(isFilming ? colors.dark_text : colors.white),
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: the color changes with it
  useEffect(() => tellColor(), [isFilming]);

  // Comes after all hooks, which must run in the same order on every render.
  if (!currentTestKey) {
    return null;
  }

  const reportTest = (event: TestEvent) => {
    const details = describeTest(assessment, currentTestKey);
    VexaAnalytics.sendEvent(event, details, {detailsForTestAnalytics: details});
  };
  const reportSet = (event: SetEvent, note: RecordingNote) => {
    const details = describeSet(assessment, note);
    VexaAnalytics.sendEvent(event, details, {detailsForSetAnalytics: details});
  };

  const startFilming = () => {
    assessment.screenSlideshowHandler.setIsInstructionsPress(false);
    setIsFilming(true);
    setHasFilmed(true);
    reportTest(znt_test_start);
  };

  const startRecording = (note: RecordingNote) => {
    progress.startSetRecording(note.testKey, note.setIndex);
    reportSet(znt_set_recording_start, note);
  };

  const takeRecording = (path: string, note: RecordingNote) => {
    // An interrupted film, or one for which the pass check fails, neither completes its set nor is
    // reported.
    if (note.isInterrupted || !isSamePass.current()) {
      discardRecording(path);
      return;
    }
    // Not awaited, so the report goes out without waiting for the completion to settle.
    void progress.completeSetRecording(note.testKey, note.setIndex, path);
    reportSet(znt_set_recording_complete, note);
  };

  /** Nobody waits for the film. */
  const giveUpRecording = ({testKey, setIndex}: RecordingNote) => {
    // Puts the set back to started, but leaves the progress alone when the pass is no longer the
    // same.
    if (isSamePass.current()) {
      progress.startSet(testKey, setIndex);
    }
  };

  // Serves finished and skipped tests alike. The old test is closed first, under the key this
  // render has read.
  const goToNextTest = () => {
    progress.finishTest(currentTestKey);
    // The first call moves the position, so the configuration read after it is that of the next
    // test, while the values destructured above still describe the old one.
    if (assessment.continueToNextTest() && assessment.currentTestConfig) {
      progress.startTest(assessment.currentTestConfig);
      setIsFilming(false);
    } else {
      onFinish();
    }
  };

  const goToNextSet = () => {
    if (assessment.continueToNextSet()) {
      // Read from the assessment itself, because the destructured index is still the one before
      // the move.
      progress.startSet(currentTestKey, assessment.currentSetIndex);
    } else {
      // Sent only when the last set is through; a skipped test has an event of its own.
      reportTest(znt_test_complete);
      goToNextTest();
    }
  };

  const skipTest = () => {
    // Marked as skipped before `goToNextTest`, which calls `finishTest` for the same key.
    progress.skipTest(currentTestKey);
    VexaAnalytics.sendEvent(znt_test_skip, {testKey: currentTestKey, testName: currentTestName});
    goToNextTest();
  };

  return isFilming ? (
    <ScreenHandler
      DialogWrapper={AssessmentDialog}
      onClose={onAbort}
      onInstructionsPress={() => setIsFilming(false)}
      onLastScreen={goToNextSet}
      onRecordingFail={giveUpRecording}
      onRecordingFinish={takeRecording}
      onRecordingStart={startRecording}
      onSkip={skipTest}
      testName={currentTestName}
    />
  ) : (
    <FreshPage>
      <TestInstruction
        assessment={assessment}
        // Going back would drop the films.
        onBackPress={hasFilmed ? undefined : onTestInstructionBackPress}
        onDemoComplete={startFilming}
        onExitPress={onAbort}
      />
    </FreshPage>
  );
});
