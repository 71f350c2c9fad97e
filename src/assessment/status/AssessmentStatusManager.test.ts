import {settle, testWorld} from '@simulator/testing/testWorld';
import type {AssessmentConfig} from '../configuration/assessmentConfig';
import {Status} from '../constants/vocabulary';
import {AssessmentProgress} from '../progress/AssessmentProgress';
import {createTestProgress, type TestProgress} from '../progress/testProgress';
import {UploadCounterType} from '../progress/UploadCounter';
import type {AssessmentResult} from '../service/results';
import {VexaApiService} from '../service/VexaApiService';
import {AssessmentStatusManager} from './AssessmentStatusManager';
import {prepareSummaryData} from './prepareSummaryData';

const PIPELINE = 'GET /assessment/mobile-pipeline';
const STATUS = `${PIPELINE}/get-assessment-status`;
const CONCLUDE = `${PIPELINE}/battery-status`;
const RESULTS = 'GET /assessment/assessment-results/get-battery-results';
const REDO = 'POST /assessment/application-assessment-config/assessment-redo-config';

const SECOND = 1000;

const createRoot = () => {
  const postAssessment = {
    assessmentResultsObject: null as AssessmentResult | null,
    summary: [] as string[],
    nextScreen: '',
    isHurried: false,
    setAssessmentResults: (result: AssessmentResult | null) => {
      postAssessment.assessmentResultsObject = result;
    },
    setAssessmentSummaryArray: (tests: TestProgress[]) => {
      postAssessment.summary = tests.map(({testKey}) => testKey);
    },
    setIncreaseAnalyzingAnimation: (isHurried: boolean) => {
      postAssessment.isHurried = isHurried;
    },
    setNextScreenType: (screen: string) => {
      postAssessment.nextScreen = screen;
    },
  };
  const assessment = {
    assessmentConfig: null as AssessmentConfig | null,
    setAssessmentConfig: (config: AssessmentConfig) => {
      assessment.assessmentConfig = config;
    },
  };
  return {
    assessmentProgress: new AssessmentProgress({isMocked: false, getVideoPath: () => null}),
    flowHandler: {assessment, postAssessment},
    refreshResults: async () => {},
  };
};

let root: ReturnType<typeof createRoot>;
let manager: AssessmentStatusManager;
let userId: string;

const SETS = {FULL_SQUAT: ['Any_R', 'Any_F'], TRUNK_FORWARD_FLEXION: ['Any_R']};

/** As if all sets had been filmed and uploaded. */
const recordEverything = (sets: Record<string, string[]> = SETS) => {
  const {assessments, storage} = testWorld.world;
  root.assessmentProgress.initAssessmentProgress();
  for (const [testKey, keys] of Object.entries(sets)) {
    const config = keys.map(key => {
      const [side = '', cameraAspect = ''] = key.split('_');
      return {side, cameraAspect, screens: []};
    });
    root.assessmentProgress.startTest({testKey, testName: testKey, sets: config});
    for (const [index, {side, cameraAspect}] of config.entries()) {
      const task = assessments.createRecording({
        user_id: userId,
        test_type: testKey,
        test_sub_type: side,
        camera_aspect: cameraAspect,
      });
      const bytes = new Uint8Array(1);
      storage.objects.set(`${task.repetition_uuid}.mp4`, {bytes, contentType: 'video/mpeg'});
      assessments.updateRecording({...task, stage: 'UPLOADED'});
      root.assessmentProgress.startSetRecording(testKey, index);
      const set = root.assessmentProgress.assessmentProgress[testKey]?.sets[index];
      Object.assign(set ?? {}, {setId: task.repetition_uuid, stage: Status.RECORDING_COMPLETE});
    }
  }
};

const choose = (verdict: 'FAILED' | 'PROCESSING', ...sets: string[]) => {
  testWorld.world.assessments.verdicts = Object.fromEntries(sets.map(set => [set, verdict]));
};
const ALL = ['FULL_SQUAT_Any_R', 'FULL_SQUAT_Any_F', 'TRUNK_FORWARD_FLEXION_Any_R'];

const outcome = () => {
  const {nextScreen, isHurried, assessmentResultsObject} = root.flowHandler.postAssessment;
  return [nextScreen || manager.shouldAbort, isHurried, assessmentResultsObject !== null];
};

testWorld.renewForEachTest();
beforeEach(() => {
  const {user_id} = testWorld.account('nora@example.com').user;
  userId = String(user_id);
  VexaApiService.setAuthToken(testWorld.world.tokens.createSession(user_id));
  globalThis.fetch = async () => new Response('<svg/>');
  root = createRoot();
  root.assessmentProgress.setUser(userId, {activity_level: 'LOW'});
  manager = new AssessmentStatusManager(root);
});
afterEach(() => manager.reset());

test.each([
  [0, 0, 180],
  [10, 0, 200],
  [4, 2, 180],
  [1, 9, 290],
])('%d uploaded and %d uploading recordings take %d s', (uploaded, uploading, seconds) => {
  const {uploadedSetsCounter} = root.assessmentProgress;
  for (let index = 0; index < uploaded + uploading; index += 1) {
    uploadedSetsCounter.update(UploadCounterType.UPLOADING);
  }
  for (let index = 0; index < uploaded; index += 1) {
    uploadedSetsCounter.update(UploadCounterType.UPLOADED);
  }
  expect(manager.timeToAnalyze).toBe(seconds * SECOND);
});

test.each([
  ['every set succeeds', [], ['INSIGHTS', true, true], []],
  ['one set fails', ALL.slice(0, 1), ['SUMMARY', true, true], ['FULL_SQUAT']],
  ['every set fails', ALL, ['SUMMARY', true, false], ['FULL_SQUAT', 'TRUNK_FORWARD_FLEXION']],
])('when %s, the user goes on to the right page', async (_, failed, expected, redone) => {
  recordEverything();
  choose('FAILED', ...failed);
  manager.start();
  // The second status holds the verdicts, the third one finds them final.
  await settle(29 * SECOND);
  expect(outcome()).toEqual([false, false, false]);
  await settle(2 * SECOND);
  expect(outcome()).toEqual(expected);
  const redo = root.flowHandler.assessment.assessmentConfig ?? [];
  expect(redo.map(({testKey}) => testKey)).toEqual(redone);
  expect(testWorld.count(CONCLUDE)).toBe(0);
});

test('a set that is never analysed fails 10 s before the estimated time is over', async () => {
  recordEverything();
  choose('PROCESSING', ...ALL.slice(0, 1));
  manager.start();
  await settle(169 * SECOND);
  expect(testWorld.count(CONCLUDE)).toBe(0);
  await settle(2 * SECOND);
  expect(outcome()).toEqual(['SUMMARY', true, true]);
  expect(testWorld.count(STATUS)).toBe(18);
});

test('what has been waited counts on after the service was away for a moment', async () => {
  recordEverything();
  choose('PROCESSING', ...ALL.slice(0, 1));
  for (let poll = 0; poll < 5; poll += 1) {
    manager.start();
    await settle(31 * SECOND);
    manager.stop();
  }
  manager.start();
  await settle(21 * SECOND);
  expect(outcome()).toEqual(['SUMMARY', true, true]);
});

test('a slow service costs nobody the assessment', async () => {
  recordEverything();
  choose('PROCESSING', ...ALL.slice(0, 1));
  testWorld.faults = {
    [CONCLUDE]: {delay: 100 * SECOND},
    [REDO]: {delay: 100 * SECOND},
    [RESULTS]: {delay: 150 * SECOND},
  };
  manager.start();
  await settle(530 * SECOND);
  expect(outcome()).toEqual(['SUMMARY', true, true]);
});

test('films have not failed because the service refuses to speak of them', async () => {
  recordEverything();
  testWorld.faults = {[STATUS]: {status: 429, body: {message: 'busy'}}};
  manager.start();
  await settle(190 * SECOND);
  testWorld.faults = {};
  await settle(31 * SECOND);
  expect(outcome()).toEqual(['INSIGHTS', true, true]);
});

test('a test that testers go without leaves the others their results', async () => {
  recordEverything();
  root.assessmentProgress.startTest({testKey: 'CMJ', testName: 'Jump', sets: []});
  manager.start();
  await settle(171 * SECOND);
  expect(outcome()).toEqual(['INSIGHTS', true, true]);
});

describe('a redo', () => {
  const redo = async (failedBefore: string[], failedAgain: string[]) => {
    recordEverything();
    choose('FAILED', ...failedBefore);
    manager.start();
    await settle(31 * SECOND);
    root.flowHandler.postAssessment.nextScreen = '';
    manager.setRedo();
    recordEverything({FULL_SQUAT: ['Any_R']});
    choose('FAILED', ...failedAgain);
    manager.start();
    await settle(31 * SECOND);
    return outcome()[0];
  };

  test('shows the results, also when something fails again', async () => {
    expect(await redo(ALL.slice(0, 1), ALL.slice(0, 1))).toBe('INSIGHTS');
  });

  test('ends the assessment when nothing has ever succeeded', async () => {
    expect(await redo(ALL, ALL)).toBe(true);
  });
});

describe.each([
  ['the results', RESULTS],
  ['what to do again', REDO],
])('when the service does not tell %s', (_, request) => {
  beforeEach(async () => {
    recordEverything();
    choose('FAILED', ...ALL.slice(0, 1));
    testWorld.faults = {[request]: {status: 503}};
    manager.start();
    await settle(120 * SECOND);
    expect(outcome().slice(0, 2)).toEqual([false, false]);
  });

  test('for some time, the user still gets there', async () => {
    testWorld.faults = {};
    await settle(31 * SECOND);
    expect(outcome()).toEqual(['SUMMARY', true, true]);
  });

  test('at all, the assessment ends, and no further poll changes that', async () => {
    await settle(250 * SECOND);
    expect(outcome().slice(0, 2)).toEqual([true, true]);
    const count = testWorld.count(request);
    manager.start();
    await settle(60 * SECOND);
    expect([manager.shouldAbort, testWorld.count(request)]).toEqual([true, count]);
  });
});

test('results that the service has not written yet are waited for', async () => {
  recordEverything();
  testWorld.faults = {[RESULTS]: {status: 200, body: null}};
  manager.start();
  await settle(60 * SECOND);
  expect(outcome()).toEqual([false, false, false]);
  testWorld.faults = {};
  await settle(20 * SECOND);
  expect(outcome()).toEqual(['INSIGHTS', true, true]);
});

test('answers to a poll that has ended are dropped', async () => {
  recordEverything();
  testWorld.faults = {[STATUS]: {delay: 15 * SECOND}};
  manager.start();
  await settle(20 * SECOND);
  manager.reset();
  await settle(60 * SECOND);
  expect(root.assessmentProgress.assessmentProgress.FULL_SQUAT?.status).toBe(Status.NONE);
  expect(manager.pollingCounter).toBe(-1);
});

test('the summary begins with what the user can still mend', () => {
  const tests = {
    A: {status: Status.SUCCESSFUL},
    B: {isSkipped: true},
    C: {status: Status.FAILED},
  };
  const progress = Object.fromEntries(
    Object.entries(tests).map(([testKey, state]) => [
      testKey,
      {...createTestProgress({testKey, testName: testKey, sets: []}), ...state},
    ]),
  );
  const summary = prepareSummaryData(['A', 'B', 'C'], progress);
  expect(summary.map(({testKey}) => testKey)).toEqual(['C', 'B', 'A']);
});
