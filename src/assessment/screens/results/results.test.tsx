import {NavigationContainer, useRoute} from '@react-navigation/native';
import {createTestStack} from '@simulator/testing/createTestStack';
import {passTime} from '@simulator/testing/passTime';
import {inTime, testWorld} from '@simulator/testing/testWorld';
import {fireEvent, render, screen} from '@testing-library/react-native';
import {Text} from 'react-native';
import {ApiService} from '@/services/api/ApiService';
import {AssetsRepository} from '@/services/assets/AssetsRepository';
import {Logger} from '@/services/logger/Logger';
import {FLOW_PARTS, POST_ASSESSMENT_SCREENS} from '../../flow/flowParts';
import {instanceOfVexaRootStore as root} from '../../rootStore/useVexaRootStore';
import {getComparisonOptions} from './comparison';
import {InsightsAndScoresScreen} from './InsightsAndScoresScreen';

const COMPARE = 'GET /assessment/assessment-results/get-battery-comparison-results';
const SAVE = 'POST /questionnaire';
const Stack = createTestStack();
const Plan = () => <Text>{JSON.stringify(useRoute().params)}</Text>;

testWorld.renewForEachTest();
beforeEach(async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  globalThis.fetch = async () => new Response('<svg></svg>');
  await AssetsRepository.clearRepository();
  const {user_id} = testWorld.account('carlos@example.com').user;
  const token = testWorld.world.tokens.createSession(user_id);
  ApiService.setAuthToken(token);
  root.setAuthToken(token);
  await inTime(root.refreshResults(String(user_id)));
});

const getResults = () => root.assessmentResults ?? [];

async function openResult(position: number, props: object = {}) {
  const scoringData = getResults()[position];
  if (!scoringData) {
    throw new Error('There is no such result');
  }
  const view = await render(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="Details">
          {() => <InsightsAndScoresScreen scoringData={scoringData} {...props} />}
        </Stack.Screen>
        <Stack.Screen component={Plan} name="MyPlanStack" />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await passTime(1000);
  return view;
}

test('a result is compared with earlier ones only', () => {
  const results = getResults();
  const [, middle, first] = results.map(({battery}) => battery);
  expect(results.map(shown => getComparisonOptions(results, shown))).toEqual([
    [
      {battery: first, title: 'First Assessment'},
      {battery: middle, title: 'Last Assessment'},
    ],
    [{battery: first, title: 'First Assessment'}],
    [],
  ]);
});

test('the changes on show belong to the assessment that is named beside them', async () => {
  root.flowHandler.setCurrentFlowPart(FLOW_PARTS.POST_ASSESSMENT);
  root.flowHandler.postAssessment.setCurrentScreenType(POST_ASSESSMENT_SCREENS.INSIGHTS);
  await openResult(0);
  const readChanges = () =>
    screen
      .queryAllByTestId('body_scoring_comparison_assessment_type_icon')
      .map(({props}) => props.accessibilityLabel);
  const sinceFirst = ['better', 'worse', 'unchanged'];
  expect(readChanges().slice(0, 3)).toEqual(sinceFirst);
  expect(screen.getByText('1.6')).toBeTruthy();

  testWorld.faults = {[COMPARE]: {status: 503}};
  await fireEvent.press(screen.getByText('First Assessment'));
  await fireEvent.press(screen.getByText('Last Assessment'));
  await passTime(1000);
  expect(screen.getByText('Last Assessment')).toBeTruthy();
  expect(screen.getByText('Mobility')).toBeTruthy();
  expect(readChanges()).toEqual([]);
  // The error view would hide what can be read.
  expect(root.isServerReachable).toBe(true);

  testWorld.faults = {[COMPARE]: {isStalled: true}};
  await fireEvent.press(screen.getByText('Last Assessment'));
  await fireEvent.press(screen.getByText('First Assessment'));
  await passTime(10_000);
  expect(screen.getByText('Mobility')).toBeTruthy();
});

test('the changes show though no picture of a finding can be loaded', async () => {
  await AssetsRepository.clearRepository();
  globalThis.fetch = () => new Promise(() => {});
  await openResult(0);
  expect(screen.getByText('1.6')).toBeTruthy();
});

test('a mark on the body leads to what was found there, which no log tells', async () => {
  const log = jest.spyOn(Logger, 'log');
  await openResult(0);
  await fireEvent.press(screen.getByRole('button', {name: 'The back of your thighs is tight'}));
  await passTime(1000);
  // Two findings are about the trunk.
  expect(screen.getAllByText('Why')).toHaveLength(2);
  expect(screen.getByText('• Your lower back arches on the way down.')).toBeTruthy();
  for (const close of screen.getAllByRole('button', {expanded: true}).slice(1)) {
    await fireEvent.press(close);
  }
  expect(screen.getAllByText('Why')).toHaveLength(1);
  const logged = JSON.stringify(log.mock.calls);
  expect(logged).toContain('znt_assessment_summary_insights');
  expect(logged).not.toMatch(/thigh|lower back/i);
});

test('the answers that led to a result are saved once, whatever fails and however often it is opened', async () => {
  const reassessment = {questionnaireData: {data: [{answer_id: [37]}]}, sameJoint: 'yes'};
  testWorld.faults = {[SAVE]: {status: 500, isOnce: true}};
  const view = await openResult(0, reassessment);
  expect(testWorld.count(SAVE)).toBe(1);
  await view.unmount();
  await openResult(0, reassessment);
  await fireEvent.press(screen.getByText('First Assessment'));
  await fireEvent.press(screen.getByText('Last Assessment'));
  await passTime(1000);
  expect(testWorld.count(SAVE)).toBe(2);
});

test.each([
  ['delay', {delay: 5000}, true],
  ['failure', {status: 500, delay: 5000}, false],
])(
  'the plan opens after the %s of the answers that change it, and says whether they have',
  async (_, fault, isReassessment) => {
    testWorld.faults = {[SAVE]: fault};
    await openResult(0, {questionnaireData: {data: [{answer_id: [37]}]}, sameJoint: 'yes'});
    await fireEvent.press(screen.getByRole('button', {name: 'View My Plan'}));
    await passTime(3000);
    expect(screen.queryByText(/fromScreen/)).toBeNull();
    await passTime(2000);
    const params = {fromScreen: 'AssessmentSummary', isReassessment};
    expect(screen.getByText(JSON.stringify({screen: 'MyPlan', params}))).toBeTruthy();
    expect(testWorld.count(SAVE)).toBe(1);
  },
);
