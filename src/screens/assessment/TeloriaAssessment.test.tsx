import {StackActions} from '@react-navigation/native';
import {createResult} from '@simulator/server/assessment/results';
import {createTestStack} from '@simulator/testing/createTestStack';
import {openPages, Pages} from '@simulator/testing/openPages';
import {passTime} from '@simulator/testing/passTime';
import {startAs} from '@simulator/testing/startStores';
import {inTime, testWorld} from '@simulator/testing/testWorld';
import {act, screen} from '@testing-library/react-native';
import type {ComponentProps} from 'react';
import type {TeloriaFeature} from '@/assessment';
import {instanceOfVexaRootStore} from '@/assessment/rootStore/useVexaRootStore';
import {navigationRef} from '@/services/navigation/navigationRef';
import type {VexaAssessmentParams} from '@/services/navigation/routes';
import {TeloriaAssessment} from './TeloriaAssessment';

// The flow has tests of its own; here it only ends.
let mockFlow: ComponentProps<typeof TeloriaFeature>;
jest.mock('@/assessment/screens/flow/TeloriaFeature', () => ({
  TeloriaFeature: (props: typeof mockFlow) => {
    mockFlow = props;
    return null;
  },
}));

const Tabs = createTestStack();
const Page = () => null;
/** The questions before a reassessment lie on the tabs. */
const MainStack = () => (
  <Tabs.Navigator>
    <Tabs.Screen component={Page} name="Home" />
    <Tabs.Screen component={Page} name="TeloriaReassessmentSameJoint" />
  </Tabs.Navigator>
);

testWorld.renewForEachTest();
beforeEach(() => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  globalThis.fetch = async () => new Response('{}');
});

const open = async (params?: VexaAssessmentParams, isVexaMode = false) => {
  const store = await startAs('nora@example.com');
  store.setVexaMode(isVexaMode);
  await openPages(
    store,
    <>
      <Pages.Screen component={MainStack} name="MainStack" />
      <Pages.Screen component={Page} name="VelmoWebView" />
      <Pages.Screen component={Page} name="MyPlanStack" />
      <Pages.Screen component={TeloriaAssessment} name="VexaAssessment" />
    </>,
  );
  await act(async () => navigationRef.dispatch(StackActions.push('TeloriaReassessmentSameJoint')));
  await act(async () => navigationRef.navigate('VelmoWebView', {url: 'https://questions.example'}));
  await act(async () => navigationRef.navigate('VexaAssessment', params));
  await passTime(1000);
  return store;
};

const exits = {back: 'onBackPress', skip: 'onAbort', done: 'onFinish'} as const;
const leave = async (state: keyof typeof exits) => {
  await act(async () => mockFlow[exits[state]]());
  await passTime(3000);
};

const questionnaireData = {data: [{answer_id: [37]}]};
const planSwitch = {screen: 'MyPlanSwitch', params: {questionnaireData}};
const plan = {screen: 'MyPlan'};

test.each<[string, VexaAssessmentParams, string, object?]>([
  ['a reassessment from the results', {assessmentType: 'reassessment'}, 'VelmoWebView'],
  [
    'a reassessment with answers',
    {assessmentType: 'reassessment', questionnaireData},
    'MyPlanStack',
    plan,
  ],
  ['answers about the same joint', {questionnaireData, sameJoint: 'yes'}, 'MyPlanStack', plan],
  ['answers about another joint', {questionnaireData, sameJoint: 'no'}, 'MyPlanStack', planSwitch],
])('after %s every exit leads to one page', async (_, params, name, itsParams = {}) => {
  for (const state of ['back', 'skip', 'done'] as const) {
    await open(params);
    await leave(state);
    expect(navigationRef.getCurrentRoute()).toMatchObject({name, params: itsParams});
    expect(testWorld.count('GET /vexa/care-plan')).toBe(state === 'done' ? 1 : 0);
    if (itsParams === plan) {
      // Lets the page say that the plan has changed, which only a finished assessment does.
      const isReassessment = state === 'done';
      expect(navigationRef.getCurrentRoute()?.params).toMatchObject({params: {isReassessment}});
    }
    if (name === 'MyPlanStack') {
      await act(async () => navigationRef.goBack());
      expect(navigationRef.getCurrentRoute()?.name).toBe('Home');
    }
    await screen.unmount();
  }
});

describe('the first assessment', () => {
  // Empty answers count as none.
  const params = {activityLevel: 'LOW', questionnaireData: {data: []}};

  test.each([
    ['skip', false],
    ['done', true],
  ] as const)(
    'ends the set-up after "%s", also when no plan can be built',
    async (state, isVEXADone) => {
      testWorld.faults = {'GET /vexa/care-plan': {status: 500}};
      const {userStore} = await open(params);
      await leave(state);
      expect(navigationRef.getCurrentRoute()?.params).toEqual({screen: 'PlanDetails'});
      expect(userStore.currentUser).toMatchObject({
        isVEXADone,
        isScreeningDone: true,
        isSetupDone: true,
      });
      await act(async () => navigationRef.goBack());
      expect(navigationRef.getCurrentRoute()?.name).toBe('Home');
    },
  );

  test.each([
    ['the first assessment counts', false, 1],
    ['a later one does not count', true, 0],
  ])('whoever leaves a redo has results: %s as done', async (_, isSetupDone, builtPlans) => {
    const {userStore} = await open(params);
    await act(() => inTime(userStore.updateUser({isSetupDone})));
    const {postAssessment} = instanceOfVexaRootStore.flowHandler;
    const result = createResult({battery: '1', earlierAssessments: 0, media: ''});
    await act(async () => postAssessment.setAssessmentResults(result));
    await act(async () => postAssessment.initPostAssessmentFlow());
    await leave('skip');
    expect(testWorld.count('GET /vexa/care-plan')).toBe(builtPlans);
    expect(userStore.currentUser?.isVEXADone).toBe(builtPlans === 1);
  });

  test('leads back to its questions', async () => {
    await open(params);
    await leave('back');
    expect(navigationRef.getCurrentRoute()).toMatchObject({
      name: 'VelmoWebView',
      params: {
        isHeaderShown: false,
        provideToken: true,
        additionalURLParams: {VEXAState: 'back', prefix: '', feature: 'znt'},
      },
    });
  });
});

test('testers come back to the main tabs, and nothing changes the way out once it is taken', async () => {
  await open({questionnaireData}, true);
  testWorld.faults = {'GET /vexa/care-plan': {delay: 5000}};
  const {onFinish, onAbort} = mockFlow;
  await act(async () => onFinish());
  await act(async () => onAbort());
  await passTime(2000);
  expect(navigationRef.getCurrentRoute()?.name).toBe('VexaAssessment');
  expect(screen.getAllByLabelText('Loading')).not.toEqual([]);
  await passTime(5000);
  expect(navigationRef.getCurrentRoute()?.name).toBe('TeloriaReassessmentSameJoint');
});

test('nothing of an assessment stays behind when its page is left without an end', async () => {
  await open();
  const {flowHandler} = instanceOfVexaRootStore;
  await act(async () => flowHandler.setCurrentFlowPart('POST_ASSESSMENT'));
  await act(async () => navigationRef.goBack());
  expect(flowHandler.currentFlowPart).toBe('PRE_ASSESSMENT');
});

test('notes the results as soon as they are there: many close the app over them', async () => {
  const {userStore, carePlanStore} = await open();
  const {postAssessment} = instanceOfVexaRootStore.flowHandler;
  const result = createResult({battery: '1', earlierAssessments: 0, media: ''});
  expect(userStore.currentUser?.isVEXADone).toBeFalsy();
  await act(async () => postAssessment.setAssessmentResults(result));
  await passTime(100);
  expect(userStore.currentUser).toMatchObject({isVEXADone: true, isSetupDone: false});
  await act(async () => postAssessment.setCurrentScreenType('INSIGHTS'));
  // Another plan comes only with "View My Plan".
  expect(await inTime(carePlanStore.carePlanRepository.isPlanDue())).toBe(false);
});
