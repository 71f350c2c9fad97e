import {NavigationContainer} from '@react-navigation/native';
import {listSets} from '@simulator/server/assessment/routes';
import {createTestStack} from '@simulator/testing/createTestStack';
import {filmAssessment} from '@simulator/testing/filmAssessment';
import {passTime} from '@simulator/testing/passTime';
import {testWorld} from '@simulator/testing/testWorld';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Animated} from 'react-native';
import {backButton} from '@/platform/backButton';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {VexaAnalytics} from '../../analytics/VexaAnalytics';
import {lowActivityPreAssessmentScreensList} from '../../constants/pageLists';
import {instanceOfVexaRootStore as root} from '../../rootStore/useVexaRootStore';
import {TeloriaFeature} from '../flow/TeloriaFeature';

const SECOND = 1000;
const ANALYZING = "We're reviewing your exercises...";
const SERVER_DOWN = 'Please try again later.\nWe’ll be back up soon.';
const RESULTS = 'GET /assessment/assessment-results/get-battery-results';
const STATUS = 'GET /assessment/mobile-pipeline/get-assessment-status';
const CONCLUDE = 'GET /assessment/mobile-pipeline/battery-status';

const {timing} = Animated;

/** What reaches the route and the reports, in order. */
let happened: unknown[];
let end: () => void;

testWorld.renewForEachTest();
beforeEach(() => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  // Native animations end at once in tests.
  jest
    .spyOn(Animated, 'timing')
    .mockImplementation((value, config) => timing(value, {...config, useNativeDriver: false}));
  globalThis.fetch = async () => new Response('<svg/>');
  happened = [];
  VexaAnalytics.init({
    sendEvent: (name, properties) => happened.push(properties ? [name, properties] : name),
  });
  end = root.start();
});
afterEach(() => end());

const Stack = createTestStack();

const Route = () => (
  <TeloriaFeature
    onAbort={() => happened.push('aborted')}
    onBackgroundColorChange={() => {}}
    onBackPress={() => {}}
    onFinish={() => happened.push('finished')}
    onFullScreen={() => {}}
    preAssessmentScreensList={lowActivityPreAssessmentScreensList}
    setCurrentScreenIndex={() => {}}
    setSkipPressed={() => {}}
    skipPressed={false}
  />
);

/** Everything has been filmed, and the user sees the first page of the analysis. */
const openAnalysis = async (verdicts: typeof testWorld.world.assessments.verdicts = {}) => {
  testWorld.world.assessments.verdicts = verdicts;
  const {user_id} = testWorld.account('nora@example.com').user;
  root.setAuthToken(testWorld.world.tokens.createSession(user_id));
  root.init(String(user_id), {activity_level: 'LOW'});
  await filmAssessment(root);
  await render(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen component={Route} name="VexaAssessment" />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await passTime(SECOND);
  expect(screen.getByText(ANALYZING)).toBeTruthy();
};

const waitFor = async (text: string, seconds = 300) => {
  for (let second = 0; second < seconds && !screen.queryByText(text); second += 1) {
    await passTime(SECOND);
  }
  expect(screen.getByText(text)).toBeTruthy();
};

const press = async (name: string) => {
  await fireEvent.press(screen.getByRole('button', {name}));
  await passTime(SECOND);
};

test('the results follow as soon as everything is analysed', async () => {
  await openAnalysis();
  await waitFor('View My Plan', 100);
  await press('View My Plan');
  expect(happened).toContain('finished');
});

test('an outcome that takes longer than the bar still counts', async () => {
  await openAnalysis({FULL_SQUAT_Any_F: 'PROCESSING'});
  testWorld.faults = {[CONCLUDE]: {delay: 20 * SECOND}};
  await passTime(185 * SECOND);
  expect(screen.getByText(ANALYZING)).toBeTruthy();
  await waitFor('Try again for accurate results.', 20);
  expect(happened).not.toContain('aborted');
});

test('what the service has yet to judge after the phone has slept is not filmed again', async () => {
  await openAnalysis({FULL_SQUAT_Any_F: 'PROCESSING'});
  jest.setSystemTime(Date.now() + 3600 * SECOND);
  await passTime(15 * SECOND);
  expect(screen.getByText(ANALYZING)).toBeTruthy();
  testWorld.world.assessments.verdicts = {};
  await waitFor('View My Plan', 60);
});

test('a service that is away for a while is waited for, and costs nobody their results', async () => {
  const leave = jest.fn(() => true);
  const stop = backButton.subscribe(leave);
  await openAnalysis();
  testWorld.faults = {'*': {status: 503}};
  await waitFor(SERVER_DOWN, 100);
  await act(async () => simulatedPhone.pressBack());
  stop();
  expect(leave).not.toHaveBeenCalled();
  await passTime(300 * SECOND);
  expect(screen.getByText(SERVER_DOWN)).toBeTruthy();
  testWorld.faults = {};
  await waitFor('View My Plan', 100);
  expect(happened).not.toContain('aborted');
});

test('when only the results keep failing, one page stands until the assessment ends', async () => {
  await openAnalysis();
  testWorld.faults = {[RESULTS]: {status: 503}};
  for (let second = 0; second < 400 && !happened.includes('aborted'); second += 1) {
    expect(screen.getByText(ANALYZING)).toBeTruthy();
    await passTime(SECOND);
  }
  expect(happened).toContain('aborted');
});

test.each([
  ['the outcome takes longer than expected', RESULTS, {delay: 170 * SECOND}, 185],
  ['the service is away', STATUS, {status: 503}, 20],
])('whoever waits can leave when %s', async (_, request, fault, seconds) => {
  await openAnalysis();
  expect(screen.queryByText('Exit')).toBeNull();
  testWorld.faults = {[request]: fault};
  await passTime(seconds * SECOND);
  await press('Exit');
  expect(happened).not.toContain('aborted');
  await press('Exit Assessment');
  expect(happened).toContain('aborted');
});

test('results that were shown count, also for who leaves them without internet', async () => {
  await openAnalysis();
  await waitFor('View My Plan', 100);
  await act(async () => simulatedPhone.turn({network: 'offline'}));
  await press('Exit');
  expect(happened).toContain('finished');
});

const reportsOf = (event: string) =>
  happened.flatMap(entry => (Array.isArray(entry) && entry[0] === event ? [entry[1]] : []));

test('sets that have failed are named, and can be filmed again or left out', async () => {
  await openAnalysis({FULL_SQUAT_Any_F: 'FAILED'});
  await waitFor('Try again for accurate results.');
  expect(reportsOf('znt_assessment_error')[1]).toEqual({
    test: 'Full Squat',
    set_number: '(2/3)',
    side: 'Any',
    camera_aspect: 'F',
    status: 'fail',
  });
  await press('Redo unsuccessful sets');
  expect(root.flowHandler.currentFlowPart).toBe('ASSESSMENT');
  expect(root.assessmentStatusManager.isRedo).toBe(true);
});

test('whoever has no results is asked before they leave', async () => {
  await openAnalysis(Object.fromEntries(listSets().map(set => [set, 'FAILED'])));
  await waitFor('No results.');
  await press('Skip');
  await press('Cancel');
  expect(happened).not.toContain('aborted');
  await press('Skip');
  await press('Exit Assessment');
  expect(happened).toContain('aborted');
});
