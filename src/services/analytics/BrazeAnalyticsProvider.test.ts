import {brazeSdk} from '@/platform/braze/index.web';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {BrazeProvider} from './BrazeAnalyticsProvider';

const init = jest.spyOn(FirebaseRCService, 'init').mockResolvedValue();
const flags = jest.spyOn(FirebaseRCService, 'getFeatureFlags');
const calls = () => brazeSdk.calls.map(({call, args}) => [call, ...args]);

const start = async () => {
  const provider = new BrazeProvider();
  provider.start();
  // The SDK takes nothing before it has its key.
  expect(calls()).toEqual([['start', 'simulated', 'simulated']]);
  brazeSdk.calls = [];
  await Promise.resolve();
  await Promise.resolve();
  return provider;
};

beforeEach(() => {
  brazeSdk.calls = [];
  flags.mockReturnValue({
    analytics: {is_braze_enabled: true},
    allowed_braze_events: ['daily_goal_complete'],
  });
});

test('gets the allowed events only, in lower case', async () => {
  const provider = await start();
  provider.logEvent('MPS_daily_goal_completed', {goal: 5});
  provider.logEvent('tab_tapped', {});
  expect(calls()).toEqual([['logCustomEvent', 'mps_daily_goal_completed', {goal: 5}]]);
});

test.each([
  ['is switched off', () => flags.mockReturnValue({allowed_braze_events: ['a']})],
  ['has no list', () => flags.mockReturnValue({analytics: {is_braze_enabled: true}})],
  ['could not read its settings', () => init.mockRejectedValueOnce(new Error('offline'))],
])('gets users but no events while it %s', async (_, arrange) => {
  arrange();
  const provider = await start();
  provider.logEvent('a', {});
  provider.registerUser('ana');
  provider.registerUser('');
  expect(calls()).toEqual([['changeUser', 'ana']]);
});

test('writes an id into the profile of its owner only', async () => {
  const provider = await start();
  provider.setInternalUserId('1');
  provider.registerUser('ana');
  provider.setInternalUserId(undefined);
  provider.registerUser('ben');
  expect(calls()).toEqual([
    ['changeUser', 'ana'],
    ['setCustomUserAttribute', 'internal_user_id', '1'],
    ['changeUser', 'ben'],
  ]);
});
