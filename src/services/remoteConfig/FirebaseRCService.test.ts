/*
 * Feeds the settings service from a simulated phone and checks which value is in force after a
 * fetch that succeeds, fails, brings damaged data or takes too long. Each test gets a new service,
 * because an instance keeps its fetched values and its current request. Most tests set the phone's
 * remote values first, then await `init()` and read through the getters.
 */
import {autorun} from 'mobx';
import {remoteConfig} from '@/platform/remoteConfig';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {FirebaseRemoteConfig} from './FirebaseRCService';
import {getValue} from './getValue';
import {DEFAULT_FEATURE_FLAGS} from './remoteConfigDefaults';

let service: FirebaseRemoteConfig;

beforeEach(() => {
  simulatedPhone.reset();
  service = new FirebaseRemoteConfig();
});

const fetchValues = (remoteConfig: Record<string, string>) => {
  simulatedPhone.turn({remoteConfig});
  return service.init();
};

test('every setting has its default until something was fetched', () => {
  expect(service.getFeature('posture_purge_daily_days')).toEqual({value: 21, source: 'default'});
  expect(service.getFeatureFlags()).toEqual(DEFAULT_FEATURE_FLAGS);
  expect(service.getContactDetails('es')?.title).toMatch(/^Póngase en contacto/);
  expect(service.getIsStandSitFeatureActive()).toBe(false);
  // With no fetched values the service hands out its own `defaultConfig` object, so identity is
  // checked here.
  expect(service.getAllFeatures()).toBe(service.defaultConfig);
});

test.each([
  ['6', 'number', 6],
  ['6.5', 'number', '6.5'],
  ['-6', 'number', '-6'],
  ['1', 'boolean', true],
  ['0', 'boolean', false],
  ['12', undefined, 12],
  ['construed', undefined, true],
  ['12 days', 'number', '12 days'],
  ['False', undefined, false],
  ['', 'number', ''],
])('the fetched text "%s" for a %s is %p', (text, type, value) => {
  // `toBe` tells 6.5 from "6.5": text that isn't converted comes back as a string even where a
  // number is expected, so callers must be ready for both.
  expect(getValue(text, type)).toBe(value);
});

test('fetched values replace the defaults, records as a whole', async () => {
  await fetchValues({
    features: '{"uxcamEnabled":true}',
    posture_sa_is_stats_enabled: '1',
    is_stand_sit_feature_active: 'yes',
  });
  expect(service.getFeature('posture_sa_is_stats_enabled')).toEqual({
    value: true,
    source: 'remote',
  });
  expect(service.getFeatureFlags()).toEqual({uxcamEnabled: true});
  // The fetched record has no `manage_subscription`, and the one in the defaults isn't merged in.
  expect(service.getManageSubscription('acme')).toBeUndefined();
  // "yes" is neither "true" nor "false", so the result is undefined and not the default false.
  expect(service.getIsStandSitFeatureActive()).toBeUndefined();
});

test('a damaged record leaves its default in force and says so once', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {});
  await fetchValues({features: '{"uxcamEnabled":', kafkaConfig: '5'});
  expect(service.getFeature('features')).toEqual({value: DEFAULT_FEATURE_FLAGS, source: 'default'});
  service.getFeatureFlags();
  expect(service.getKafkaConfig().BATCH_SIZE).toBe(20);
  // One warning for each of the two damaged records. They come from copying the values, so reading
  // a setting again adds none.
  expect(warn).toHaveBeenCalledTimes(2);
});

test('a fetch that fails says so and keeps what an earlier one brought', async () => {
  await fetchValues({chart_baseline_calculation_seconds: '60'});
  simulatedPhone.turn({remoteConfig: null});
  await expect(service.init()).rejects.toThrow('reached');
  // The first request is over, so the second `init()` fetches anew; its failure leaves the earlier
  // 60 in force.
  expect(service.getFeature('chart_baseline_calculation_seconds').value).toBe(60);
});

test('those who ask at the same time share one fetch and its outcome', async () => {
  const fetch = jest.spyOn(remoteConfig, 'fetch').mockClear();
  fetch.mockRejectedValueOnce(new Error('offline'));
  const outcomes = await Promise.allSettled([service.init(), service.init()]);
  expect(outcomes.map(({status}) => status)).toEqual(['rejected', 'rejected']);
  simulatedPhone.turn({remoteConfig: {}});
  await service.init();
  // One fetch for the two callers that failed together and one for the retry, since a failed
  // request is dropped.
  expect(fetch).toHaveBeenCalledTimes(2);
});

test('nobody waits for a silent service longer than 5 s, and its values count when they come', async () => {
  jest.useFakeTimers();
  let answer = () => {};
  jest.spyOn(remoteConfig, 'fetch').mockReturnValueOnce(new Promise(resolve => (answer = resolve)));
  simulatedPhone.turn({remoteConfig: {}});
  const seen: unknown[] = [];
  const stop = autorun(() => seen.push(service.getFeatureFlags().uxcamEnabled));
  const goOn = jest.fn();
  service.waitForValues().catch(goOn);
  await jest.advanceTimersByTimeAsync(4999);
  expect(goOn).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect(goOn).toHaveBeenCalled();
  // Whoever comes later does not wait at all.
  await expect(service.waitForValues()).rejects.toThrow('longer than 5000 ms');

  jest.spyOn(remoteConfig, 'getAll').mockReturnValue({
    features: {text: '{"uxcamEnabled":true}', source: 'remote'},
  });
  answer();
  await jest.advanceTimersByTimeAsync(0);
  // One entry for the default and one for the late values. Copying values whose text hasn't
  // changed leaves `_config` alone, so the autorun doesn't run for it.
  expect(seen).toEqual([false, true]);
  // Resolves now, although the same wait was rejected before: once the fetch succeeds, its own
  // promise replaces the timed-out one.
  await service.waitForValues();
  stop();
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test.each([
  ['a list of tabs with strange items', {PSTTabs: {sequence: ['Home', null, 3]}}],
  ['members of the wrong type', {PSTTabs: {sequence: ['Home']}, uxcamEnabled: 'yes', analytics: 5}],
])('of %s only what is right counts', async (_, features) => {
  await fetchValues({features: JSON.stringify(features)});
  // Wrong items and members are dropped one by one, and the rest of the record still replaces the
  // default: `uxcamEnabled` ends up missing, not false.
  expect(service.getFeatureFlags()).toEqual({PSTTabs: {sequence: ['Home']}});
});
