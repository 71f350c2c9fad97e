import {startAs, startStores} from '@simulator/testing/startStores';
import {inTime, testWorld} from '@simulator/testing/testWorld';
import {finishAssessment} from './finishAssessment';

testWorld.renewForEachTest();

test('who closed the app over the results of the first assessment finds their plan at the next start', async () => {
  const {userStore} = await startAs('nora@example.com');
  await inTime(userStore.updateUser({isVEXADone: true}));
  const store = await startStores();
  await inTime(finishAssessment(store));
  expect(testWorld.count('GET /vexa/care-plan')).toBe(1);
  expect(store.userStore.currentUser).toMatchObject({isScreeningDone: true, isSetupDone: true});
});

test('who has not finished it begins again', async () => {
  const store = await startAs('nora@example.com');
  await inTime(finishAssessment(store));
  expect(testWorld.count('GET /vexa/care-plan')).toBe(0);
  expect(store.userStore.currentUser?.isSetupDone).toBe(false);
});

test.each([
  ['could not build', {status: 500}, 1],
  // Twice, because it was asked once more.
  ['has built without an answer', {isAnswerLost: true}, 2],
])(
  'a plan that the server %s after an assessment is there after the next start',
  async (_, fault, builtPlans) => {
    jest.spyOn(console, 'warn').mockImplementation(() => {});
    const {carePlanStore} = await startAs('carlos@example.com');
    await inTime(carePlanStore.refreshCPAndPL(true));
    const {id: oldId = 0} = carePlanStore.carePlan ?? {};
    testWorld.faults = {'GET /vexa/care-plan': fault};
    await inTime(
      carePlanStore.triggerCP().catch(() => {}),
      5000,
    );
    testWorld.faults = {};

    const store = await startStores();
    await inTime(finishAssessment(store));
    await inTime(store.carePlanStore.refreshCPAndPL(true));
    expect(store.carePlanStore.carePlan?.id).toBe(oldId + builtPlans);
  },
);
