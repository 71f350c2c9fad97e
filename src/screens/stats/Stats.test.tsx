/*
 * Renders the statistics page in a test navigator with a started store, then checks what a user
 * can read and press on it. Each test goes through the same opener, which sets the clock to a
 * Friday noon, saves the wanted days, loads them into the store and only then renders. Later
 * changes to the data or the clock are wrapped in act and followed by simulated time, so that
 * reads and animations have settled before the page is queried.
 */
import {NavigationContainer} from '@react-navigation/native';
import {createTestStack} from '@simulator/testing/createTestStack';
import {passTime} from '@simulator/testing/passTime';
import {startAs} from '@simulator/testing/startStores';
import {testWorld} from '@simulator/testing/testWorld';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Database} from '@/database/Database';
import {Analytics} from '@/services/analytics/Analytics';
import {useOnDayChange} from '@/services/dayChange/useOnDayChange';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import type {RootStore} from '@/stores/RootStore';
import {StoreContext} from '@/stores/useStore';
import {addDays, type DayId, getStartOfDay} from '@/utils/dateUtils';
import {Stats} from './Stats';

testWorld.renewForEachTest();

afterEach(() => Database.clearDatabase());

const Tabs = createTestStack();

/** A day of Paula's, as minutes upright and slouching. */
const saveDay = (store: RootStore, startDate: DayId, [up, slouch]: [number, number], goal = 60) =>
  store.postureStore.setQaIntervals({
    startDate,
    upTimeInSec: up * 60,
    slouchTimeInSec: slouch * 60,
    vibrationCounter: 0,
    goal,
  });

/**
 * The keys count days back from today: {0: [30, 10], 1: [60, 60]} saves 30 upright and 10
 * slouching minutes for Friday, and an hour of each for Thursday. Analytics is replaced after the
 * start of the store and before rendering, so the returned spy records what is sent from the first
 * render on.
 */
async function open(days: Record<number, [up: number, slouch: number]>) {
  // A Friday.
  jest.setSystemTime(new Date(2027, 0, 8, 12));
  ModalQueueService.clear();
  const store = await startAs('paula@example.com');
  const today = getStartOfDay();
  for (const [daysAgo, minutes] of Object.entries(days)) {
    // Object.entries hands out the keys as strings; the minus sign turns '1' into the number -1.
    await saveDay(store, addDays(today, -daysAgo), minutes);
  }
  await store.statsStore.getStats();
  const sendEvent = jest.spyOn(Analytics, 'sendEvent').mockResolvedValue();
  await render(
    <StoreContext value={store}>
      <NavigationContainer>
        <Tabs.Navigator>
          <Tabs.Screen component={Stats} name="Stats" />
        </Tabs.Navigator>
      </NavigationContainer>
    </StoreContext>,
  );
  await passTime(2000);
  return {store, sendEvent};
}

/**
 * The wait lets the reads for the newly selected day finish before the test looks at the page.
 */
const pressDay = async (name: RegExp) => {
  await fireEvent.press(screen.getByRole('button', {name}));
  await passTime(1000);
};

test('each day shows its own figures, and a day without training says so', async () => {
  const {sendEvent} = await open({0: [30, 10], 1: [60, 60]});
  expect(
    screen.getByRole('button', {name: 'Friday, Jan 8, 2027: 30 of 60 minutes'}),
  ).toBeSelected();
  // 30 of 30 + 10 minutes.
  expect(screen.getByLabelText('Upright: 75%')).toBeTruthy();
  // 30 and 60 minutes.
  expect(screen.getByLabelText(/^Avg: 0h 45m.*Thursday: 1.0 h. Friday: 0.5 h$/)).toBeTruthy();

  await pressDay(/^Thursday, Jan 7/);
  expect(screen.getByText('Thursday, Jan 7, 2027')).toBeTruthy();
  expect(screen.getByLabelText('Upright: 50%')).toBeTruthy();
  expect(sendEvent).toHaveBeenCalledWith('stats_day_circle_tapped', {state: 'full'});

  await pressDay(/^Wednesday, Jan 6/);
  expect(screen.getByText(/no training data on this day/)).toBeTruthy();
  // A past day without minutes loses the whole card list, trends included, to the placeholder.
  expect(screen.queryByText('Trends over time')).toBeNull();
});

test('days that come or grow while the page is open do so in the trends, too', async () => {
  const {store} = await open({});
  expect(screen.getByText('You don’t have any data lately')).toBeTruthy();
  // Saves a day while the page is mounted and reads the stats again, which has to reach the trends
  // without leaving the page.
  const measure = async (daysAgo: number, minutes: [number, number]) => {
    await act(async () => {
      await saveDay(store, addDays(getStartOfDay(), -daysAgo), minutes);
      await store.statsStore.getStats();
    });
    await passTime(500);
  };
  await measure(0, [30, 10]);
  expect(screen.getByLabelText(/^Avg: 0h 30m/)).toBeTruthy();
  expect(screen.getByLabelText(/^Today: 75%/)).toBeTruthy();
  await measure(1, [60, 0]);
  // The second save for Thursday takes the place of the first: 30 and 90 minutes average to 1h 0m,
  // while a stale 60 would give 0h 45m.
  await measure(1, [90, 0]);
  expect(screen.getByLabelText(/^Avg: 1h 0m.*Thursday: 1.5 h/)).toBeTruthy();
});

test('after midnight the page shows the same day, but no longer calls it today', async () => {
  await open({0: [30, 10]});
  const stop = useOnDayChange.start();
  expect(screen.getByText('Today, Jan 8, 2027')).toBeTruthy();
  // Moving the clock fires no timers by itself, so a little more than a minute passes afterwards
  // for the change of day to be noticed.
  await act(async () => jest.setSystemTime(new Date(2027, 0, 9)));
  await passTime(61_000);
  expect(screen.getByText('Friday, Jan 8, 2027')).toBeTruthy();
  expect(screen.getByLabelText('Upright: 75%')).toBeTruthy();
  // Saturday has no data, but as the new today it still gets its cards instead of the placeholder.
  await pressDay(/^Saturday, Jan 9/);
  // The goals of posture and of movement.
  expect(screen.getAllByText('60min')).toHaveLength(2);
  stop();
});

test('each card explains itself, and reports which one was asked', async () => {
  const {sendEvent} = await open({0: [30, 10]});
  // Closes the explanation again, so that the next card can be asked.
  const ask = async (title: string, text: RegExp) => {
    await fireEvent.press(screen.getByRole('button', {name: `More information: ${title}`}));
    await passTime(500);
    expect(screen.getByText(text)).toBeTruthy();
    await fireEvent.press(screen.getByRole('button', {name: 'Close'}));
    await passTime(500);
  };
  await ask('Upright vs. slouch', /slouching a little now and then/);
  // Both goals have the same explanation.
  await ask('Moving Goal', /personalized uptime goal/);
  // Other events, such as those for viewed cards, go through the same spy and are filtered out.
  // The moving goal reports uptime_daily because it is given the same handler as the posture goal.
  expect(sendEvent.mock.calls.filter(([name]) => name === 'card_info_tapped')).toEqual([
    ['card_info_tapped', {card_name: 'upright_vs_slouch', card_order: 3}],
    ['card_info_tapped', {card_name: 'uptime_daily', card_order: 2}],
  ]);
});
