import {APP_LANGUAGE} from '@/constants/storageKeys';
import {Database} from '@/database/Database';
import {keyValueStore} from '@/platform/keyValueStore';
import {Analytics} from '@/services/analytics/Analytics';
import {ApiService} from '@/services/api/ApiService';
import {Logger} from '@/services/logger/Logger';
import {session} from '@/services/session';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {RootStore} from './RootStore';

beforeEach(() => AsyncStorage.clear());

test('begins and ends when it is told to, and leaves nothing behind', async () => {
  jest.useFakeTimers();
  jest.spyOn(Logger, 'log').mockImplementation(() => {});
  const read = jest.spyOn(keyValueStore, 'getItem');
  const request = jest.spyOn(ApiService, 'post');
  const root = new RootStore();
  await jest.advanceTimersByTimeAsync(1000);
  await session.end();
  expect([read.mock.calls, request.mock.calls, jest.getTimerCount()]).toEqual([[], [], 0]);
  root.start();
  await jest.advanceTimersByTimeAsync(1000);
  await Database.openLocalConnection();
  expect(read).toHaveBeenCalled();
  root.stop();
  root.userStore.isTodayPLFinished = true;
  await session.end();
  expect(root.userStore.isTodayPLFinished).toBe(true);
  expect(jest.getTimerCount()).toBe(0);
  jest.useRealTimers();
});

test('each view of a screen names the one before it', () => {
  const sendEvent = jest.spyOn(Analytics, 'sendEvent').mockResolvedValue();
  const {setCurrentScreen} = new RootStore();
  for (const screen of ['Home', undefined, 'Stats', 'Settings', 'Settings']) {
    setCurrentScreen(screen, 'https://page');
  }
  expect(sendEvent.mock.calls.map(([name, properties]) => [name, properties?.referrer])).toEqual([
    ['Home_view', null],
    ['Stats_view', 'Home_Screen'],
    ['Settings_view', 'Stats_Screen'],
    ['Settings_view', 'Settings_Screen'],
  ]);
});

test('the language outlives the run, and a new one wins over the old one that is still being read', async () => {
  const first = new RootStore();
  first.setIsDiscoverRefreshed(true);
  await first.setLanguage('es');
  expect(first.isDiscoverRefreshed).toBe(false);

  const second = new RootStore();
  await second.setLanguage();
  expect(second.language).toBe('es');

  const third = new RootStore();
  await third.setLanguage('en');
  await third.setLanguage();
  expect([third.language, await AsyncStorage.get(APP_LANGUAGE)]).toEqual(['en', 'en']);
});
