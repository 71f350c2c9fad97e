import {ANALYTICS_USER_PROPERTIES} from '@/constants/storageKeys';
import {FeatureType} from '@/constants/userConstants';
import {session} from '@/services/session';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {AnalyticsFacade} from './Analytics';
import {getAnalyticsPrefixForWeb, getFeatureForWeb, getPrefix} from './programPrefix';
import type {AnalyticsProvider} from './types';

const makeProvider = (name: string) => ({
  getProviderName: () => name,
  registerUser: jest.fn(),
  logEvent: jest.fn(),
  setProperty: jest.fn(),
});

const common = {subscription: 'pst', applicationName: 'orvello', language: 'en'};

let first: ReturnType<typeof makeProvider>;
let second: ReturnType<typeof makeProvider>;
let analytics: AnalyticsFacade;

const start = (...providers: AnalyticsProvider[]) => {
  const facade = new AnalyticsFacade(providers);
  facade.start();
  return facade;
};

beforeEach(async () => {
  await AsyncStorage.clear();
  first = makeProvider('first');
  second = makeProvider('second');
  analytics = start(first, {getProviderName: () => 'without operations'}, second);
});

test.each([
  [FeatureType.MSK_AND_POS, 'mps_', 'mps', 'mps'],
  [FeatureType.POS, 'qmb_', 'qmb', 'qmb'],
  [FeatureType.MSK, '', '', ''],
  [FeatureType.ZNT, '', '', 'znt'],
])('events of the program %s have their prefix', async (program, prefix, webPrefix, webName) => {
  expect([
    getPrefix(program),
    getAnalyticsPrefixForWeb(program),
    getFeatureForWeb(program),
  ]).toEqual([prefix, webPrefix, webName]);
  await analytics.registerUser('id', program, 'eid', 'N');
  await analytics.sendEvent('tab_tapped');
  expect(first.logEvent.mock.calls[0]?.[0]).toBe(`${prefix}tab_tapped`);
});

test('an event carries what all events say, and the texts of its own in their analytics form', async () => {
  await analytics.sendEvent('tab_tapped', {tabName: 'My New Plan', placement: null, state: 3});
  analytics.setCurrentScreen('Sensor Settings');
  await analytics.sendEvent('a');
  await analytics.sendEvent('b', {screenName: 'Home', subscription: undefined});
  expect(first.logEvent.mock.calls).toEqual([
    ['tab_tapped', {...common, tabName: 'my_new plan', state: 3}, {}],
    ['a', {...common, screenName: 'sensor_settings'}, {}],
    ['b', {...common, screenName: 'home'}, {}],
  ]);
  expect(second.logEvent.mock.calls).toEqual(first.logEvent.mock.calls);
});

test('a failing provider reaches neither the next one nor a caller that does not wait', async () => {
  first.logEvent.mockImplementation(() => {
    throw new Error('SDK is broken');
  });
  void analytics.sendEvent('a');
  await expect(analytics.sendEvent('b')).rejects.toThrow('SDK is broken');
  expect(second.logEvent).toHaveBeenCalledTimes(2);

  first.registerUser.mockRejectedValue(new Error('SDK is broken'));
  await analytics.registerUser('id', FeatureType.MSK, 'eid', 'Y');
  expect(second.registerUser).toHaveBeenCalledWith('id', 'eid', 'Y');
});

test('what is reported while the providers are set up reaches them, unless its user has left', async () => {
  const setUp = () => {
    let finish = () => {};
    analytics.waitForSetup(new Promise(resolve => (finish = resolve)));
    return finish;
  };
  const finish = setUp();
  void analytics.sendEvent('a');
  void analytics.registerUser('id', FeatureType.MSK, 'eid', 'N');
  const sent = analytics.sendEvent('b');
  expect(first.logEvent).not.toHaveBeenCalled();
  finish();
  await sent;
  expect(first.logEvent.mock.calls.map(([name]) => name)).toEqual(['a', 'b']);
  expect(first.registerUser).toHaveBeenCalledTimes(1);

  const finishAgain = setUp();
  const late = analytics.sendEvent('c');
  await session.end();
  finishAgain();
  await expect(late).rejects.toThrow('session has ended');
  expect(first.logEvent).toHaveBeenCalledTimes(2);
});

test('what is known about the user outlives the app, also when more is learnt at once', async () => {
  await analytics.setAttribute('mac_address', 'aa:bb');
  expect(first.setProperty).toHaveBeenCalledWith('mac_address', 'aa:bb');

  const restarted = start(first);
  await restarted.setAttribute('serial_number', '12');
  await restarted.getUserProperty();
  await restarted.sendEvent('a');
  expect(first.logEvent.mock.calls[0]?.[2]).toEqual({mac_address: 'aa:bb', serial_number: '12'});
  expect(await AsyncStorage.get(ANALYTICS_USER_PROPERTIES)).toEqual({
    mac_address: 'aa:bb',
    serial_number: '12',
  });
});

test('the events of the next person tell nothing about the last one', async () => {
  await analytics.registerUser('ana', FeatureType.MSK_AND_POS, 'e1', 'N');
  analytics.setLanguage('es');
  analytics.setCurrentScreen('Landing');
  await analytics.setAttribute('mac_address', 'aa:bb');
  await analytics.forgetUser();
  await analytics.sendEvent('a');
  expect(first.logEvent.mock.calls).toEqual([
    ['a', {...common, language: 'es', screenName: 'landing'}, {}],
  ]);
  expect(await AsyncStorage.get(ANALYTICS_USER_PROPERTIES)).toBeNull();
});
