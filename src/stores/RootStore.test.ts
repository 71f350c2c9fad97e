import {APP_LANGUAGE} from '@/constants/storageKeys';
import {Analytics} from '@/services/analytics/Analytics';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {RootStore} from './RootStore';

beforeEach(() => AsyncStorage.clear());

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
