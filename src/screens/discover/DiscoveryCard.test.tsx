import {passTime} from '@simulator/testing/passTime';
import {fireEvent, render, screen} from '@testing-library/react-native';
import {DISCOVERY_WEEKLY_TIPS} from '@/constants/storageKeys';
import {Analytics} from '@/services/analytics/Analytics';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {DiscoveryCardWrapper} from './DiscoveryCardWrapper';

beforeEach(() => jest.useFakeTimers({now: new Date(2027, 0, 14, 12)}));
afterEach(() => jest.useRealTimers());

test('a new week brings the next tip, which leads to the library', async () => {
  const lastWeek = {timeStamp: '2027-01-07T00:00:00.000Z', contentId: 3};
  await AsyncStorage.set(DISCOVERY_WEEKLY_TIPS, lastWeek);
  const reports: unknown[] = [];
  jest.spyOn(Analytics, 'sendEvent').mockImplementation(async (name, properties) => {
    reports.push([name, properties?.state]);
  });
  const navigate = jest.fn(route => reports.push(route));

  await render(<DiscoveryCardWrapper navigation={{navigate}} />);
  await passTime(0);
  await fireEvent.press(screen.getByText('Pain points'));

  expect(reports).toEqual([
    ['discover_card_view', 'upper back'],
    ['discover_card_view', 'pain points'],
    'Discover',
    ['discover_card_tapped', 'pain points'],
  ]);
});
