import {Dimensions} from 'react-native';
import {BluetoothService} from '@/device/BluetoothService';
import {i18n} from '@/i18n/i18n';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {timeZone} from '@/platform/timeZone';
import {Logger} from '@/services/logger/Logger';
import {SentryService} from '@/services/logger/SentryService';
import {UXCAMService} from '@/services/logger/UXCAMService';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {RootStore} from '@/stores/RootStore';
import {sleep} from '@/utils/sleep';
import {handleAppStateChange} from './askForTracking';
import {followDisplaySize} from './followDisplaySize';
import {followTimeZone} from './followTimeZone';
import {shutDownApp, startApp} from './startApp';

beforeEach(() => {
  simulatedPhone.reset();
  jest.spyOn(SentryService, 'init').mockResolvedValue();
});

test.each([
  [{isLanguageSwitchEnabled: false, uxcamEnabled: true}, 'en', 1],
  [{isLanguageSwitchEnabled: true}, 'es', 0],
  [{}, 'es', 0],
  // The app's own flags are in force.
  [undefined, 'en', 0],
])('with the remote flags %j the app speaks "%s"', async (features, language, recordings) => {
  const startRecording = jest.spyOn(UXCAMService, 'init').mockReset();
  simulatedPhone.turn({remoteConfig: features ? {features: JSON.stringify(features)} : {}});
  const store = new RootStore();
  await store.setLanguage('es');
  startApp(store);
  await sleep(50);
  shutDownApp();
  expect([store.language, i18n.language]).toEqual([language, language]);
  expect(startRecording).toHaveBeenCalledTimes(recordings);
});

test('on a new Android the questions of the first start wait for each other', async () => {
  jest.useFakeTimers();
  simulatedPhone.turn({os: 'android', systemVersion: '14', answerDelay: 20_000, remoteConfig: {}});
  startApp(new RootStore());
  await jest.advanceTimersByTimeAsync(65_000);
  expect(BluetoothService.hasPermissions).toBe(true);
  shutDownApp();
  jest.useRealTimers();
});

test('on iOS each new answer to the tracking question is logged once', async () => {
  await AsyncStorage.clear();
  const log = jest.spyOn(Logger, 'log').mockReturnValue();
  const comeBack = async (switches = {}) => {
    simulatedPhone.turn(switches);
    await handleAppStateChange('background');
    await handleAppStateChange('active');
    return log.mock.calls.map(call => Object(call[3]).status);
  };
  expect(await comeBack({os: 'android'})).toEqual([]);
  expect(await comeBack({os: 'ios'})).toEqual(['granted']);
  expect(await comeBack()).toEqual(['granted']);
  expect(await comeBack({grantsPermissions: false})).toEqual(['granted', 'denied']);
});

test.each([
  ['Europe/Madrid', 'Europe/Berlin', 0],
  ['America/New_York', 'America/Los_Angeles', 1],
])('a journey from %s to %s loads the app anew %i times', (from, to, times) => {
  const reload = jest.spyOn(globalThis.expo, 'reloadAppAsync').mockReset();
  const ofDates = jest.replaceProperty(timeZone, 'ofDates', from);
  const zone = jest.spyOn(timeZone, 'current', 'get').mockReturnValue(from);
  const stop = followTimeZone();
  expect(reload).not.toHaveBeenCalled();
  zone.mockReturnValue(to);
  simulatedPhone.turn({appState: 'background'});
  simulatedPhone.turn({appState: 'active'});
  stop();
  expect(reload).toHaveBeenCalledTimes(times);

  // The phone had loaded the app in the background, and its user opens it after the journey.
  followTimeZone()();
  expect(reload).toHaveBeenCalledTimes(2 * times);
  zone.mockRestore();
  ofDates.restore();
});

test.each([
  ['another display size', {width: 360, scale: 3.5}, 1],
  ['an unfolded phone', {width: 700}, 0],
])('%s %j loads the app anew %i times', (_, changes, times) => {
  const reload = jest.spyOn(globalThis.expo, 'reloadAppAsync').mockReset();
  const window = Dimensions.get('window');
  const stop = followDisplaySize();
  Dimensions.set({window: {...window, ...changes}});
  stop();
  Dimensions.set({window});
  expect(reload).toHaveBeenCalledTimes(times);
});
