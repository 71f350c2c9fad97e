import {startAs, startStores} from '@simulator/testing/startStores';
import {inTime, testWorld} from '@simulator/testing/testWorld';
import {finishSetUp} from './finishSetUp';

testWorld.renewForEachTest();

test('who closed the app over the results of the first assessment finds their plan at the next start', async () => {
  const {userStore} = await startAs('nora@example.com');
  await inTime(userStore.updateUser({isVEXADone: true}));
  const store = await startStores();
  await inTime(finishSetUp(store));
  expect(testWorld.count('GET /vexa/care-plan')).toBe(1);
  expect(store.userStore.currentUser).toMatchObject({isScreeningDone: true, isSetupDone: true});
});

test('who has not finished it begins again', async () => {
  const store = await startAs('nora@example.com');
  await inTime(finishSetUp(store));
  expect(testWorld.count('GET /vexa/care-plan')).toBe(0);
  expect(store.userStore.currentUser?.isSetupDone).toBe(false);
});
