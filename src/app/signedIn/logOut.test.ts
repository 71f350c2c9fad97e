import {startAs} from '@simulator/testing/startStores';
import {inTime, settle, testWorld} from '@simulator/testing/testWorld';
import {crashlyticsSdk} from '@/platform/crashlytics/index.web';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {followUser} from './followUser';

testWorld.renewForEachTest();

test('a slow key store does not let the app load the user again who has just logged out', async () => {
  const root = await startAs('paula@example.com');
  const end = followUser(root);
  await settle(10_000);
  simulatedPhone.turn({secureStoreDelay: 50});
  testWorld.requests = [];
  await inTime(root.userStore.logoutUser(), 1000);
  await settle(10_000);
  // The last measurements still go to the cloud.
  expect(testWorld.requests.filter(request => request !== 'POST /firestore')).toEqual([]);
  expect([root.userStore.currentUser, root.authStore.jwt]).toEqual([null, null]);
  end();
});

test('a crash after the log-out is not reported as the last user’s', async () => {
  const root = await startAs('paula@example.com');
  const end = followUser(root);
  await settle();
  crashlyticsSdk.calls = [];
  await inTime(root.userStore.logoutUser());
  expect(crashlyticsSdk.calls).toEqual([
    {call: 'setUserId', args: ['']},
    {call: 'setAttributes', args: [{hashedEmail: '', eid: '', sub: ''}]},
  ]);
  end();
});
