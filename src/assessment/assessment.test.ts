import {createConfiguration} from '@simulator/server/assessment/configuration';
import {listSets} from '@simulator/server/assessment/routes';
import {filmAssessment, waitUntil} from '@simulator/testing/filmAssessment';
import {settle, testWorld} from '@simulator/testing/testWorld';
import {reaction} from 'mobx';
import {keyValueStore} from '@/platform/keyValueStore';
import {objectStorage} from '@/platform/objectStorage';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {AssetsRepository} from '@/services/assets/AssetsRepository';
import {MobileDevice} from '@/services/phone/MobileDevice';
import {session} from '@/services/session';
import {sleep} from '@/utils/sleep';
import {AdditionalTests} from './constants/vocabulary';
import {FLOW_PARTS, POST_ASSESSMENT_SCREENS} from './flow/flowParts';
import {VexaRootStore} from './rootStore/VexaRootStore';

// An assessment without its screens: `visit` does what they do.

const {ASSESSMENT, POST_ASSESSMENT} = FLOW_PARTS;
const {SLS, CMJ} = AdditionalTests;
const CONFIG = 'POST /assessment/application-assessment-config/assessment-config';

const SECOND = 1000;
/** What everybody films. */
const DEFAULT_SETS = listSets().slice(0, 6).sort();

let root: VexaRootStore;
let userId: string;
let ends: (() => void)[];

testWorld.renewForEachTest();
beforeEach(async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  globalThis.fetch = async address => {
    if (simulatedPhone.switches.network === 'offline') {
      throw new TypeError('Network request failed');
    }
    return new Response(String(address).endsWith('.json') ? '{}' : 'medium');
  };
  await AssetsRepository.clearRepository();
  root = new VexaRootStore();
  const {user_id} = testWorld.account('nora@example.com').user;
  userId = String(user_id);
  root.setAuthToken(testWorld.world.tokens.createSession(user_id));
  ends = [root.start(), showErrors()];
});
afterEach(() => {
  for (const end of ends) {
    end();
  }
});

/** The error view comes and goes as on the phone; the page behind it starts anew. */
const isFine = () => MobileDevice.isConnectedToInternet && root.isServerReachable;
const showErrors = () =>
  reaction(isFine, isRecovered => {
    if (isRecovered) {
      root.assessmentErrorRecovery.handleOnRecovery();
      analyze();
    } else {
      root.assessmentErrorRecovery.handleOnError();
    }
  });

const analyze = () => {
  const {currentFlowPart, postAssessment} = root.flowHandler;
  if (
    currentFlowPart === POST_ASSESSMENT &&
    postAssessment.currentScreenType === POST_ASSESSMENT_SCREENS.ANALYZING
  ) {
    root.assessmentStatusManager.start();
  }
};

const begin = (activity_level = 'LOW') =>
  root.init(userId, {activity_level, gender: 'female', height: 168, weight: 61});

const film = () => filmAssessment(root);

/** Gives the page to which the analysis leads, or "abort". */
const awaitOutcome = async () => {
  const {flowHandler, assessmentStatusManager: manager} = root;
  analyze();
  await waitUntil(
    () => isFine() && (manager.shouldAbort || flowHandler.postAssessment.nextScreenType !== null),
  );
  if (manager.shouldAbort) {
    return 'abort';
  }
  flowHandler.postAssessment.onAnalyzingAnimationScreenNext();
  return flowHandler.postAssessment.currentScreenType;
};

const redo = () => {
  root.assessmentStatusManager.setRedo();
  root.flowHandler.redoAssessment();
};

/** Each film that the storage keeps, with the set for which the service knows it. */
const storedFilms = () => {
  const tasks = testWorld.calls.flatMap(({path, body}) =>
    path.endsWith('/mobile-pipeline/update') ? [body as Record<string, string>] : [],
  );
  return [...testWorld.world.storage.objects]
    .map(([name, {bytes}]) => {
      const task = tasks.find(({repetition_uuid}) => name === `${repetition_uuid}.mp4`);
      const set = `${task?.test_type}_${task?.test_sub_type}_${task?.camera_aspect}`;
      return set === new TextDecoder().decode(bytes) ? set : `${name} holds another set`;
    })
    .sort();
};

const PIPELINE = 'GET /assessment/mobile-pipeline';
const CREATE = 'POST /assessment/mobile-pipeline/create';
const UPDATE = 'POST /assessment/mobile-pipeline/update';
const RESULTS = 'GET /assessment/assessment-results';

const answerYesTwice = () => {
  const {preAssessment, handleOnQuestionsAnswered} = root.flowHandler;
  preAssessment.setPreAssessmentQuestionResponses(SLS, true);
  preAssessment.setPreAssessmentQuestionResponses(CMJ, true);
  void handleOnQuestionsAnswered();
};

test('an active user who feels up to everything films eleven sets and sees results', async () => {
  begin('HIGH');
  answerYesTwice();
  await film();
  expect(await awaitOutcome()).toBe('INSIGHTS');
  expect(storedFilms()).toEqual(listSets().sort());
  expect(root.flowHandler.postAssessment.assessmentResultsObject?.battery).toBe(
    root.assessmentResults?.[0]?.battery,
  );
  root.reset();
  await settle();
  expect((await keyValueStore.getAllKeys()).filter(key => key.startsWith('vexa'))).toEqual([]);
});

test('the set that has failed is filmed again, and then there are results', async () => {
  testWorld.world.assessments.verdicts = {FULL_SQUAT_Any_F: 'FAILED'};
  begin();
  await film();
  expect(await awaitOutcome()).toBe('SUMMARY');
  testWorld.world.assessments.verdicts = {};
  testWorld.world.storage.objects.clear();
  redo();
  await film();
  expect(await awaitOutcome()).toBe('INSIGHTS');
  expect(storedFilms()).toEqual(['FULL_SQUAT_Any_F']);
});

test.each([
  ['the service hears of it late', {isStalled: true, isOnce: true}, 0],
  ['the phone completes it late', {}, 15 * SECOND],
])('a redo is judged by its own film, though %s', async (_, fault, recordingDelay) => {
  testWorld.world.assessments.verdicts = {FULL_SQUAT_Any_F: 'FAILED'};
  begin();
  await film();
  expect(await awaitOutcome()).toBe('SUMMARY');
  testWorld.world.storage.objects.clear();
  testWorld.faults = {[CREATE]: fault};
  redo();
  await filmAssessment(root, {recordingDelay});
  expect(await awaitOutcome()).toBe('INSIGHTS');
  expect(storedFilms()).toEqual(['FULL_SQUAT_Any_F']);
});

describe('a film that has not reached the service', () => {
  const setsToFilm = () =>
    root.flowHandler.assessment.assessmentConfig?.flatMap(({testKey, sets}) =>
      sets.map(({side, cameraAspect}) => `${testKey}_${side}_${cameraAspect}`),
    );

  test('is filmed again, although the service knows nothing of the set', async () => {
    testWorld.world.assessments.verdicts = {FULL_SQUAT_Any_F: 'FAILED'};
    begin();
    await filmAssessment(root, {failedTests: ['SHOULDER_ROTATION']});
    expect(await awaitOutcome()).toBe('SUMMARY');
    expect(root.assessmentStatusManager.allSetsUnsuccessful).toBe(false);
    expect(setsToFilm()).toEqual([
      'FULL_SQUAT_Any_F',
      'SHOULDER_ROTATION_R_R',
      'SHOULDER_ROTATION_L_L',
    ]);
    testWorld.world.assessments.verdicts = {};
    redo();
    await film();
    expect(await awaitOutcome()).toBe('INSIGHTS');
    expect([...new Set(storedFilms())]).toEqual(DEFAULT_SETS);
  });

  test('brings nobody the results of an earlier assessment', async () => {
    testWorld.world.assessments.addPast(userId, [30]);
    testWorld.faults = {[CREATE]: {status: 400}};
    begin();
    await film();
    expect(await awaitOutcome()).toBe('SUMMARY');
    expect(root.assessmentStatusManager.allSetsUnsuccessful).toBe(true);
    expect(setsToFilm()?.sort()).toEqual(DEFAULT_SETS);
    redo();
    await film();
    expect(await awaitOutcome()).toBe('abort');
  });

  test('is filmed again, when the service has forgotten it for an assessment on a second phone', async () => {
    begin();
    await waitUntil(() => root.flowHandler.isAssessmentReady);
    setTimeout(() => testWorld.world.assessments.close(userId), 110 * SECOND);
    await film();
    expect(await awaitOutcome()).toBe('SUMMARY');
    expect(setsToFilm()?.sort()).toEqual(DEFAULT_SETS.slice(0, 5));
  });

  test('still reaches it when the service was away for two minutes', async () => {
    begin();
    const filmed = film();
    await waitUntil(() => root.assessmentProgress.testKeyArray.length > 0);
    testWorld.faults = {[CREATE]: {status: 503}, [UPDATE]: {status: 503}};
    await settle(120 * SECOND);
    testWorld.faults = {};
    await filmed;
    expect(await awaitOutcome()).toBe('INSIGHTS');
    expect(storedFilms()).toEqual(DEFAULT_SETS);
  });
});

test('films on their way arrive, though the phone is without internet for five minutes', async () => {
  testWorld.faults = {'PUT /storage': {delay: 25 * SECOND}};
  begin();
  await film();
  analyze();
  await settle(5 * SECOND);
  simulatedPhone.turn({network: 'offline'});
  await settle(300 * SECOND);
  simulatedPhone.turn({network: 'online'});
  expect(await awaitOutcome()).toBe('INSIGHTS');
  expect(storedFilms()).toEqual(DEFAULT_SETS);
});

test('a slow line brings all films, though it breaks off during the analysis', async () => {
  const {putFile} = objectStorage;
  jest.spyOn(objectStorage, 'putFile').mockImplementation(async transfer => {
    for (let second = 1; second < 90; second += 1) {
      await sleep(SECOND);
      if (simulatedPhone.switches.network === 'offline') {
        throw new Error('The line broke off');
      }
      transfer.onProgress(second, 90);
    }
    return putFile(transfer);
  });
  begin();
  await film();
  analyze();
  await settle(80 * SECOND);
  simulatedPhone.turn({network: 'offline'});
  await settle(60 * SECOND);
  simulatedPhone.turn({network: 'online'});
  expect(await awaitOutcome()).toBe('INSIGHTS');
  expect(storedFilms()).toEqual(DEFAULT_SETS);
});

test('results may take as long as the analysis', async () => {
  testWorld.faults = {[`${RESULTS}/get-battery-results`]: {delay: 100 * SECOND}};
  begin();
  await film();
  expect(await awaitOutcome()).toBe('INSIGHTS');
});

test('a request from before that fails during the filming does not end it', async () => {
  testWorld.faults = {[`${RESULTS}/many`]: {status: 503, delay: 60 * SECOND}};
  void root.refreshResults(userId);
  begin();
  ends.push(reaction(isFine, () => root.reset()));
  await film();
  expect(root.assessmentProgress.testKeyArray).toHaveLength(3);
});

test('an assessment that was left in the middle adds nothing to the next one', async () => {
  testWorld.world.assessments.verdicts = {CMJ_Any_R: 'FAILED', FULL_SQUAT_Any_F: 'FAILED'};
  begin('HIGH');
  answerYesTwice();
  await film();
  await settle(30 * SECOND);
  testWorld.faults = {[`${PIPELINE}/close-battery`]: {status: 503, isOnce: true}};
  begin();
  // Nobody is in front of the camera sooner.
  await settle(20 * SECOND);
  await film();
  expect(await awaitOutcome()).toBe('SUMMARY');
  const {assessmentConfig} = root.flowHandler.assessment;
  expect(assessmentConfig?.map(({testKey}) => testKey)).toEqual(['FULL_SQUAT']);
});

test('an assessment of which nothing can be analysed ends after its redo', async () => {
  const sets = listSets().map(set => [set, 'FAILED'] as const);
  testWorld.world.assessments.verdicts = Object.fromEntries(sets);
  begin();
  await film();
  expect(await awaitOutcome()).toBe('SUMMARY');
  redo();
  await film();
  expect(await awaitOutcome()).toBe('abort');
});

describe.each([
  ['refused', {status: 503}],
  ['never answered', {isStalled: true}],
  ['answered late', {delay: 12 * SECOND}],
  ['done, but the answer gets lost', {isAnswerLost: true}],
])('no recording is lost or taken for another one when, once, a request is %s:', (_, fault) => {
  const run = async (request: string) => {
    testWorld.faults = {[request]: {...fault, isOnce: true}};
    begin();
    await film();
    const outcome = await awaitOutcome();
    expect(testWorld.faults).toEqual({});
    expect([...new Set(storedFilms())]).toEqual(DEFAULT_SETS);
    return outcome;
  };

  test.each([
    CONFIG,
    `${PIPELINE}/close-battery`,
    CREATE,
    UPDATE,
    'POST /identity',
    'PUT /storage',
    `${PIPELINE}/get-assessment-status`,
    `${RESULTS}/get-battery-results`,
    `${RESULTS}/many`,
  ])('%s', async request => {
    expect(await run(request)).toBe('INSIGHTS');
  });

  test.each([
    ['POST /assessment/application-assessment-config/assessment-redo-config', 'FAILED'],
    [`${PIPELINE}/battery-status`, 'PROCESSING'],
  ] as const)('%s', async (request, verdict) => {
    testWorld.world.assessments.verdicts = {FULL_SQUAT_Any_F: verdict};
    expect(await run(request)).toBe('SUMMARY');
  });
});

describe('what to film', () => {
  const tests = () => root.flowHandler.assessment.assessmentConfig?.map(({testKey}) => testKey);
  const isReady = () => root.flowHandler.isAssessmentReady;

  test('follows the answers, though the reply to an earlier request comes later', async () => {
    testWorld.faults = {[CONFIG]: {delay: 8 * SECOND, isOnce: true}};
    begin('HIGH');
    await settle(SECOND);
    answerYesTwice();
    await waitUntil(isReady);
    expect(tests()).toHaveLength(5);
    await settle(10 * SECOND);
    expect(tests()).toHaveLength(5);
  });

  test.each([
    ['fails', {status: 503}],
    ['comes', {}],
  ])('stays while it is filmed, also when a late reply %s', async (_, fault) => {
    begin();
    await waitUntil(isReady);
    const {assessment, setCurrentFlowPart} = root.flowHandler;
    const {assessmentConfig} = assessment;
    testWorld.faults = {[CONFIG]: {...fault, delay: 10 * SECOND}};
    root.setAssessmentConfig();
    setCurrentFlowPart(ASSESSMENT);
    await settle(40 * SECOND);
    expect(assessment.assessmentConfig).toBe(assessmentConfig);
    expect(root.isServerReachable).toBe(true);
  });

  test('is asked for again with the same answers when that request has failed', async () => {
    begin('HIGH');
    await waitUntil(isReady);
    testWorld.faults = {[CONFIG]: {status: 503, isOnce: true}};
    answerYesTwice();
    await settle();
    expect([root.isServerReachable, tests()?.length]).toEqual([false, 3]);
    await waitUntil(() => root.isServerReachable, 12);
    await waitUntil(isReady);
    expect(tests()).toHaveLength(5);
  });

  test('is waited for without a change of pages when only that request keeps failing', async () => {
    testWorld.faults = {[CONFIG]: {status: 503}};
    begin();
    await settle(SECOND);
    const changes: boolean[] = [];
    ends.push(reaction(isFine, isRecovered => changes.push(isRecovered)));
    await settle(180 * SECOND);
    testWorld.faults = {};
    await waitUntil(isReady, 40);
    expect(changes).toEqual([true]);
  });

  test('can be a test whose demonstration has no pictures or sounds', async () => {
    const [squat] = createConfiguration('');
    const asset = {icon: null, loop: null, audio: null};
    const body = [{...squat, testInstructions: {...squat?.testInstructions, asset}}];
    testWorld.faults = {[CONFIG]: {status: 200, body}};
    begin();
    await waitUntil(isReady, 10);
  });

  test('is no longer loaded once the assessment has been left', async () => {
    begin();
    ends.push(reaction(tests, () => simulatedPhone.turn({network: 'offline'})));
    await settle(10 * SECOND);
    root.reset();
    await settle(10 * SECOND);
    globalThis.fetch = jest.fn();
    simulatedPhone.turn({network: 'online'});
    await settle(60 * SECOND);
    expect(fetch).not.toHaveBeenCalled();
  });

  test('is never what an earlier assessment had left', async () => {
    testWorld.world.assessments.verdicts = {FULL_SQUAT_Any_F: 'FAILED'};
    begin();
    await film();
    await awaitOutcome();
    expect(tests()).toEqual(['FULL_SQUAT']);
    root.reset();
    testWorld.faults = {[CONFIG]: {status: 503}};
    begin();
    await settle(15 * SECOND);
    expect([tests(), isReady()]).toEqual([undefined, false]);
    testWorld.faults = {};
    await waitUntil(isReady, 20);
    expect(tests()).toHaveLength(3);
  });

  test('has all its media, though the server refuses each of them once', async () => {
    const {fetch} = globalThis;
    const refused = new Set<string>();
    globalThis.fetch = async address => {
      const url = String(address);
      const isBusy = !refused.has(url);
      refused.add(url);
      return isBusy ? new Response('', {status: 503}) : fetch(address);
    };
    begin();
    await waitUntil(isReady, 20);
    expect([...refused].filter(url => !AssetsRepository.isExist(url))).toEqual([]);
  });

  test('waits for media that the phone can get, and for no others', async () => {
    const {fetch} = globalThis;
    globalThis.fetch = async address =>
      String(address).endsWith('countdown.mp3') ? new Response('', {status: 404}) : fetch(address);
    begin();
    ends.push(reaction(tests, () => simulatedPhone.turn({network: 'offline'})));
    await settle(30 * SECOND);
    expect(isReady()).toBe(false);
    simulatedPhone.turn({network: 'online'});
    await waitUntil(isReady, 20);
  });
});

test('nobody finds the results of somebody else, not even those that come late', async () => {
  const carlos = testWorld.account('carlos@example.com').user.user_id;
  await Promise.all([root.refreshResults(String(carlos)), settle()]);
  expect(root.assessmentResults).toHaveLength(3);
  testWorld.faults = {[`${RESULTS}/many`]: {delay: 5 * SECOND}};
  void root.refreshResults(String(carlos));
  void root.refreshResults(userId);
  expect(root.assessmentResults).toBeNull();
  await settle(10 * SECOND);
  expect(root.assessmentResults).toEqual([]);
  void root.refreshResults(String(carlos));
  begin();
  await Promise.all([session.end(), settle(10 * SECOND)]);
  const {assessmentResults, authToken, assessmentProgress, flowHandler} = root;
  expect([assessmentResults, authToken, assessmentProgress.userId]).toEqual([null, null, null]);
  expect(flowHandler.assessment.assessmentConfig).toBeNull();
});
