import {startStores} from '@simulator/testing/startStores';
import {inTime, settle, testWorld} from '@simulator/testing/testWorld';
import {ApiService} from '@/services/api/ApiService';
import type {Policy} from '@/services/api/requests/consent';

testWorld.renewForEachTest();

const ROUTE = 'GET /consent/policies';

const start = async () => {
  const {policiesStore, userStore} = await startStores();
  return {policiesStore, userStore};
};

test('policies are loaded once for all runs, and outlive a log-out; pending consents do not', async () => {
  const {policiesStore} = await start();
  await inTime(policiesStore.loadPolicies('ORVELLO', 'en_US'));
  const [...policies] = policiesStore.policies;
  expect(policies.length).toBeGreaterThan(0);
  policiesStore.setConsentDialogDisplayed(true);
  policiesStore.setLastConsentApiResponse([{policyId: 1, flow: 'update'}]);
  await settle();
  const next = await start();
  expect(next.policiesStore.lastConsentApiResponse).toEqual([{policyId: 1, flow: 'update'}]);
  await inTime(next.policiesStore.loadPolicies('ORVELLO', 'en_US'));
  expect(testWorld.count(ROUTE)).toBe(1);

  await inTime(next.userStore.logoutUser());
  const afterLogOut = await start();
  expect(afterLogOut.policiesStore).toMatchObject({
    policies,
    consentDialogDisplayed: false,
    lastConsentApiResponse: null,
  });

  // With nothing pending, too.
  await inTime(afterLogOut.userStore.logoutUser());
  expect((await start()).policiesStore.policies).toEqual(policies);
});

test('a first load is tried twice, a renewal once; both end in an error to read', async () => {
  const {policiesStore} = await start();
  testWorld.faults[ROUTE] = {status: 500};
  await inTime(policiesStore.loadPolicies('ORVELLO', 'en_US'));
  expect(testWorld.count(ROUTE)).toBe(2);
  expect(policiesStore).toMatchObject({
    isLoading: false,
    error: 'Request failed with status code 500',
  });
  testWorld.faults = {};
  await inTime(policiesStore.loadPolicies('ORVELLO', 'en_US'));
  expect(policiesStore.error).toBeNull();
  testWorld.faults[ROUTE] = {status: 500};
  await inTime(policiesStore.forceLoadPolicies('KINDRA', 'es'));
  expect(testWorld.count(ROUTE)).toBe(4);
  expect(policiesStore.policies).toEqual([]);
});

test('an answer that is no list counts as none', async () => {
  const {policiesStore} = await start();
  jest.spyOn(ApiService, 'get').mockResolvedValue({});
  await inTime(policiesStore.loadPolicies('ORVELLO', 'en_US'));
  expect(policiesStore).toMatchObject({policies: [], error: null});
});

test('a policy opens as a page of its text, else as the page of the brand', async () => {
  const {policiesStore} = await start();
  const load = async (answer: Policy[]) => {
    jest.spyOn(ApiService, 'get').mockResolvedValue(answer);
    await inTime(policiesStore.forceLoadPolicies('ORVELLO', 'en_US'));
  };
  const dispatch = jest.fn();
  const open = (name: string) => {
    dispatch.mockClear();
    policiesStore.showPolicyContent({dispatch, getParent: () => undefined}, name, 'Title');
    return dispatch.mock.calls[0]?.[0].payload.params;
  };
  await load([
    {categoryName: 'Privacy', text: '<p>We keep it safe</p>'},
    {policyName: 'Terms of Use', text: '<p></p>'},
  ]);
  expect(open('privacy')).toMatchObject({
    title: 'Title',
    isHeaderShown: true,
    htmlContent: expect.stringContaining('<body><p>We keep it safe</p></body>'),
  });
  expect(open('terms').htmlContent).toContain('Policy content is not available at the moment.');
  expect(open('cookies')).toBeUndefined();
  await load([]);
  expect(open('terms').url).toContain('/terms-of-use/');
});
