import {createConfiguration} from '@simulator/server/assessment/configuration';
import {AdditionalTests} from '../constants/vocabulary';
import {AssessmentFlowHandler} from './AssessmentFlowHandler';
import {PreAssessmentFlowHandler} from './PreAssessmentFlowHandler';
import {ScreenSlideshowHandler} from './ScreenSlideshowHandler';

const {SLS, CMJ} = AdditionalTests;

test('the tests, their sets and their screens follow each other to the end', () => {
  const handler = new AssessmentFlowHandler();
  const {screenSlideshowHandler} = handler;
  handler.setAssessmentConfig(createConfiguration('media', [SLS, CMJ]));
  const seen: string[] = [];
  do {
    do {
      handler.setScreens();
      let screens = 1;
      while (screenSlideshowHandler.continueToNextScreen()) {
        screens += 1;
      }
      seen.push(`${handler.currentTestKey} ${handler.currentSetIndex}: ${screens}`);
    } while (handler.continueToNextSet());
  } while (handler.continueToNextTest());
  expect(seen).toEqual([
    'FULL_SQUAT 0: 5',
    'FULL_SQUAT 1: 5',
    'FULL_SQUAT 2: 5',
    'SHOULDER_ROTATION 0: 5',
    'SHOULDER_ROTATION 1: 5',
    'TRUNK_FORWARD_FLEXION 0: 5',
    'SINGLE_LEG_SQUAT 0: 5',
    'SINGLE_LEG_SQUAT 1: 5',
    'SINGLE_LEG_SQUAT 2: 5',
    'SINGLE_LEG_SQUAT 3: 5',
    'CMJ 0: 5',
  ]);
  handler.initAssessmentFlow();
  expect([handler.currentTestKey, handler.currentSetIndex]).toEqual(['FULL_SQUAT', 0]);
});

test('a recording starts again from its countdown, and from nowhere else', () => {
  const slideshow = new ScreenSlideshowHandler();
  expect([slideshow.restartRecording(), slideshow.continueToNextScreen()]).toEqual([false, false]);
  const screens = createConfiguration('media')[0]?.sets[0]?.screens ?? [];
  slideshow.setCurrentScreens(screens);
  const restarted = screens.map((screen, index) => {
    slideshow.setCurrentScreen({screen, index});
    return [screen.screenType, slideshow.restartRecording(), slideshow.currentScreen?.index];
  });
  expect(restarted).toEqual([
    ['general', false, 0],
    ['general', false, 1],
    ['lottie', false, 2],
    ['recording', true, 2],
    ['general', false, 4],
  ]);
});

test('one dialog at a time interrupts a recording, none over the demonstration', () => {
  const slideshow = new ScreenSlideshowHandler();
  slideshow.openStoppedDialog();
  slideshow.setIsInstructionsPress(true);
  expect(slideshow.isStoppedDialogVisible).toBe(false);
  slideshow.setIsInstructionsPress(false);
  expect(slideshow.isStoppedDialogVisible).toBe(true);
  slideshow.openSkipDialog();
  expect(slideshow.dialogsStates).toEqual({
    isSkipDialogVisible: true,
    isStoppedDialogVisible: false,
    isExitDialogVisible: false,
  });
});

test('answers ask for other tests only when they differ from those asked for', () => {
  const handler = new PreAssessmentFlowHandler();
  const answer = (test: AdditionalTests, isWanted: boolean) => {
    handler.setPreAssessmentQuestionResponses(test, isWanted);
    return handler.shouldRequestNewConfig;
  };
  expect([answer(SLS, false), answer(CMJ, true), answer(SLS, true)]).toEqual([false, true, true]);
  handler.setAdditionalTestsRequested();
  expect(handler.requestedTests).toEqual([CMJ, SLS]);
  expect([answer(CMJ, false), answer(CMJ, true), answer(CMJ, true)]).toEqual([true, false, false]);
});
