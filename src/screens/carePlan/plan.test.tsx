import {StackActions} from '@react-navigation/native';
import {openPages, Pages} from '@simulator/testing/openPages';
import {passTime} from '@simulator/testing/passTime';
import {startAs} from '@simulator/testing/startStores';
import {inTime, testWorld} from '@simulator/testing/testWorld';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {navigationRef} from '@/services/navigation/navigationRef';
import {MyPlan} from './MyPlan';
import {MyPlanSwitch} from './MyPlanSwitch';
import {PlanDetails} from './PlanDetails';

const KIM = 'kim@example.com';

const knees = {data: [{answer_id: [37]}]};

async function openPlan(name: 'MyPlan' | 'MyPlanSwitch' | 'PlanDetails', params?: object) {
  const store = await startAs(KIM);
  await openPages(
    store,
    <>
      <Pages.Screen component={MyPlan} initialParams={params} name="MyPlan" />
      <Pages.Screen component={MyPlanSwitch} initialParams={params} name="MyPlanSwitch" />
      <Pages.Screen component={PlanDetails} name="PlanDetails" />
    </>,
    name,
  );
  await passTime(3000);
  return store.carePlanStore;
}

testWorld.renewForEachTest();
// The store says what it could not fetch.
beforeEach(() => jest.spyOn(console, 'log').mockImplementation(() => {}));

test.each(['MyPlan', 'MyPlanSwitch', 'PlanDetails'] as const)(
  '%s has a way on before any plan is known',
  async name => {
    testWorld.faults['GET /care-plan/status'] = {status: 500};
    await openPlan(name);
    expect(screen.getAllByRole('button')).not.toEqual([]);
  },
);

test.each(['MyPlan', 'PlanDetails'] as const)('%s gets over a failed answer', async name => {
  testWorld.faults['GET /care-plan/status'] = {status: 500, isOnce: true};
  await openPlan(name);
  expect(screen.getByLabelText('Loading')).toBeTruthy();
  await passTime(30_000);
  expect(screen.queryByLabelText('Loading')).toBeNull();
});

test('the way on stays while the server is asked again', async () => {
  testWorld.faults['GET /care-plan/status'] = {delay: 60_000};
  testWorld.faults['GET /playlist'] = {delay: 60_000};
  await openPlan('PlanDetails');
  await passTime(12_000);
  for (let seconds = 0; seconds < 40; seconds++) {
    expect(screen.getByText("Let's Start")).toBeTruthy();
    await passTime(1000);
  }
});

test('a reassessment switches the plan once, whatever else is pressed meanwhile', async () => {
  await openPlan('MyPlanSwitch', {questionnaireData: knees, scoringData: {battery: 7}});
  expect(screen.getByText(/for your knees\./)).toBeTruthy();
  testWorld.faults['POST /questionnaire'] = {delay: 2000};
  await fireEvent.press(screen.getByText('Switch to the new plan'));
  await fireEvent.press(screen.getByText('Continue with my current plan'));
  await passTime(3000);
  const saved = testWorld.calls.filter(({path}) => path.endsWith('/questionnaire'));
  expect(saved.map(({query}) => String(query))).toEqual(['battery_id=7&update_careplan=true']);
  await passTime(1000);
  expect(screen.getByText('Your plan consists of 4 phases:')).toBeTruthy();
});

test('whoever keeps their plan gets no other one at the next start', async () => {
  const {carePlanRepository} = await openPlan('MyPlanSwitch', {questionnaireData: knees});
  await inTime(carePlanRepository.notePlanDue());
  await fireEvent.press(screen.getByText('Continue with my current plan'));
  await passTime(3000);
  expect(await inTime(carePlanRepository.isPlanDue())).toBe(false);
});

test('a user without answers to save can keep their plan', async () => {
  await openPlan('MyPlanSwitch');
  await fireEvent.press(screen.getByText('Continue with my current plan'));
  await passTime(1000);
  expect(testWorld.requests).not.toContain('POST /questionnaire');
  expect(screen.getByText('My first move')).toBeTruthy();
});

test('after a reassessment the changed plan is on show', async () => {
  await openPlan('MyPlanSwitch', {isReassessment: true});
  testWorld.world.carePlans.create(testWorld.account(KIM).user.user_id, '37');
  await fireEvent.press(screen.getByText('Continue with my current plan'));
  await passTime(3000);
  expect(screen.getByText('Knees')).toBeTruthy();
});

test.each([false, true])(
  'whoever leaves while the plan is being switched sees the new one (answer lost: %s)',
  async isAnswerLost => {
    await openPlan('MyPlanSwitch', {questionnaireData: knees});
    testWorld.faults['POST /questionnaire'] = {delay: 2000, isAnswerLost};
    await fireEvent.press(screen.getByText('Switch to the new plan'));
    await act(async () => navigationRef.dispatch(StackActions.replace('MyPlan')));
    await passTime(5000);
    expect(screen.getByText('Knees')).toBeTruthy();
  },
);
