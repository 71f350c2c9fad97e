/*
 * Runs the home screen with real stores against a simulated phone and server, and checks how
 * playlists and plans follow each other when the network, the server or the user gets in the way.
 * Each test opens the home, changes the world or finishes items, lets test time pass and then
 * reads the screen or the store. The waits matter: several checks hold only before or after a
 * certain delay. Faults are set by route, such as 'GET /playlist', and lifted by assigning an
 * empty object.
 */
import {createTestStack} from '@simulator/testing/createTestStack';
import {openPages, Pages} from '@simulator/testing/openPages';
import {passTime} from '@simulator/testing/passTime';
import {startAs} from '@simulator/testing/startStores';
import {testWorld} from '@simulator/testing/testWorld';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {Text} from 'react-native';
import {automationIDs} from '@/constants/automationIDs';
import {PlaylistItemType} from '@/constants/playlistConstants';
import {Database} from '@/database/Database';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {EventReportingService} from '@/services/eventReporting/EventReportingService';
import {goToHomeTab, navigationRef} from '@/services/navigation/navigationUtils';
import type {RootStore} from '@/stores/RootStore';
import {MSKHome} from './MSKHome';

testWorld.renewForEachTest();
// Many of these tests take the network or the server away.
beforeEach(() => {
  // `error` is not in the list, so errors still reach the output. `as const` keeps the names as
  // literals, which `spyOn` needs for its types.
  for (const method of ['debug', 'log', 'warn'] as const) {
    jest.spyOn(console, method).mockImplementation(() => {});
  }
});

const Tabs = createTestStack();

/**
 * Puts Home one level below the root, beside the workout and plan pages. Opening one of those
 * therefore takes the focus away from Home, which the tests of a running workout depend on.
 */
const MainStack = () => (
  <Tabs.Navigator>
    <Tabs.Screen component={MSKHome} name="Home" />
  </Tabs.Navigator>
);
const Workout = () => <Text>Workout</Text>;
const Plan = () => <Text>Plan</Text>;

/**
 * The order counts: the database is emptied before the stores start, the network is set before the
 * first page mounts, and three seconds pass so that the first loading is over when a test begins
 * to read.
 */
async function openHome(network: 'online' | 'offline' = 'online'): Promise<RootStore> {
  // Of the test before.
  Database.clearDatabase();
  const store = await startAs('carlos@example.com');
  simulatedPhone.turn({network});
  await openPages(
    store,
    <>
      <Pages.Screen component={MainStack} name="MainStack" />
      <Pages.Screen component={Workout} name="ExerciseStack" />
      <Pages.Screen component={Plan} name="MyPlanStack" />
    </>,
  );
  await passTime(3000);
  return store;
}

/** Does every item of the open playlist, as the pages of the workout do. */
const finishItems = ({carePlanStore}: RootStore) =>
  act(async () => {
    // Without an open playlist both lists are empty, so nothing is marked and no event is sent.
    const {exercises = [], educations = []} = carePlanStore.playlist ?? {};
    for (const {id} of exercises) {
      carePlanStore.setIsDone(PlaylistItemType.EXERCISE, true, id);
      await EventReportingService.sendEvent(id, 'complete');
    }
    for (const {id} of educations) {
      carePlanStore.setIsDone(PlaylistItemType.EDUCATIONAL, true, id);
      await EventReportingService.sendEvent(id, 'complete');
    }
  });

/**
 * Gives the headings in screen order, for example ['TODAY - PLAYLIST 1']. `getAllByText` throws
 * when nothing matches, so a call also proves that a playlist is on screen.
 */
const readOrder = () => screen.getAllByText(/PLAYLIST \d/).map(({props}) => props.children);

test.each(['online', 'offline'] as const)(
  'a playlist that was finished %s shows as done, and then the next one is open',
  async network => {
    const store = await openHome();
    expect(readOrder()).toEqual(['TODAY - PLAYLIST 1']);
    await finishItems(store);
    // The items are finished before the network changes, so what differs between the two runs is
    // the return to Home.
    await act(() => simulatedPhone.turn({network}));
    await act(() => goToHomeTab({isPlaylistFinished: true}));
    expect(screen.getByText('Done')).toBeTruthy();
    // After 3.5 seconds the finished playlist is still the open one; after 1.5 more, 5 in all, the
    // second has taken over. The change must fall between those two moments.
    await passTime(3500);
    expect(store.carePlanStore.playlist?.ordinal).toBe(1);
    await passTime(1500);
    expect(store.carePlanStore.playlist?.ordinal).toBe(2);
    expect(readOrder()).toEqual(['NEXT - PLAYLIST 2']);
    expect(screen.queryByText('Done')).toBeNull();
  },
);

test('without a network, progress stays after the last playlist on the phone', async () => {
  const store = await openHome();
  await act(() => simulatedPhone.turn({network: 'offline'}));
  // Ends once the store has no open playlist. Each round waits 6 seconds, longer than the 5 within
  // which a finished playlist gives way to the next.
  while (store.carePlanStore.playlist) {
    await finishItems(store);
    await act(() => goToHomeTab({isPlaylistFinished: true}));
    await passTime(6000);
  }
  expect(screen.getByTestId(automationIDs.progressBar).props['aria-valuenow']).toBe(3);
});

test('a refresh can end while a playlist shows as done', async () => {
  const store = await openHome();
  await finishItems(store);
  await act(() => goToHomeTab({isPlaylistFinished: true}));
  // Not awaited, so that the refresh runs while the playlist is still shown as done.
  void store.carePlanStore.refreshCPAndPL(false);
  await passTime(6000);
  expect(readOrder()).toEqual(['NEXT - PLAYLIST 2']);
});

test('a plan that comes during a workout waits for its end', async () => {
  const {carePlanStore} = await openHome();
  const before = carePlanStore.playlist?.id;
  testWorld.world.carePlans.create(testWorld.account('carlos@example.com').user.user_id, '6');
  // The refresh is started first and the workout opened right after it, so the new plan arrives
  // while the workout is open. The playlist's id must stay the same until the return to Home.
  void carePlanStore.refreshCPAndPL(true);
  await act(() => navigationRef.navigate('ExerciseStack'));
  await passTime(1000);
  expect(carePlanStore.playlist?.id).toBe(before);
  await act(() => goToHomeTab({isPlaylistInterrupted: true}));
  await passTime(1000);
  expect(carePlanStore.playlist?.id).not.toBe(before);
});

test('a plan that the server takes long to build shows as soon as it is there', async () => {
  const {carePlanStore} = await openHome();
  const before = carePlanStore.playlist?.id;
  // The request for the plan is held open while the plan is made 15 seconds later. A count of 1
  // after 35 seconds shows that waiting did not turn into repeated requests. The empty `catch`
  // keeps a rejected trigger from failing the test by itself.
  testWorld.faults = {'GET /vexa/care-plan': {isStalled: true}};
  void carePlanStore.triggerCP().catch(() => {});
  await passTime(15_000);
  testWorld.world.carePlans.create(testWorld.account('carlos@example.com').user.user_id, '6');
  await passTime(20_000);
  expect(testWorld.count('GET /vexa/care-plan')).toBe(1);
  expect(carePlanStore.playlist?.id).not.toBe(before);
});

test('who has closed the app after the last exercise has done their workout for today', async () => {
  const store = await openHome();
  await finishItems(store);
  // Home gets no `isPlaylistFinished` here, as after a fresh start. The refresh alone has to move
  // on, and the heading says NEXT, not TODAY.
  void store.carePlanStore.refreshCPAndPL(true);
  await passTime(1000);
  expect(readOrder()).toEqual(['NEXT - PLAYLIST 2']);
});

const openSheet = async () => {
  await fireEvent.press(screen.getByText(/PLAYLIST \d/));
  await passTime(500);
};

describe('with all media on the phone', () => {
  beforeEach(() => {
    // Answers each call of the global `fetch` at once, so loading media does not hold up the
    // sheet's button.
    globalThis.fetch = async () => new Response('{}');
  });

  test('the sheet leads to the workout, which keeps the phone awake', async () => {
    await openHome();
    await openSheet();
    await fireEvent.press(screen.getByRole('button', {name: 'Start Now'}));
    await passTime(500);
    expect(navigationRef.getCurrentRoute()?.name).toBe('ExerciseStack');
    expect(simulatedPhone.switches.staysAwake).toBe(true);

    // Coming back gives Home the focus again, and `MSKHomeWrapper` then calls
    // `setIdleTimer(false)`.
    await act(() => goToHomeTab({isPlaylistInterrupted: true}));
    await passTime(500);
    expect(screen.getByRole('button', {name: 'Start Now'})).toBeTruthy();
    expect(simulatedPhone.switches.staysAwake).toBe(false);
  });

  test('a playlist without anything left to do is finished by its button', async () => {
    const store = await openHome();
    await finishItems(store);
    await openSheet();
    // With all items done the button reads Continue instead of Start Now, and pressing it must end
    // the playlist without opening a workout.
    await fireEvent.press(screen.getByRole('button', {name: 'Continue'}));
    await passTime(6000);
    expect(readOrder()).toEqual(['NEXT - PLAYLIST 2']);
  });
});

test('nobody is congratulated before the server has said that there is nothing left', async () => {
  testWorld.faults = {'GET /playlist': {status: 500}};
  await openHome();
  // The playlists fail for 20 seconds. An empty list must count as loading for that long, which is
  // what `toEmptyState` in the screen takes care of.
  await passTime(20_000);
  expect(screen.getByLabelText('Loading')).toBeTruthy();
  expect(screen.queryByTestId(automationIDs.playlistFinishTitle)).toBeNull();

  // Nothing is pressed from here on: the screen has to recover by itself within 30 seconds.
  testWorld.faults = {};
  await passTime(30_000);
  expect(readOrder()).toEqual(['TODAY - PLAYLIST 1']);
});

test('a plan that did not come with its playlists is asked for again', async () => {
  // Only the plan's status hangs, so the playlist shows while the plan's title, 'Set Foundations',
  // is absent.
  testWorld.faults = {'GET /care-plan/status': {isStalled: true}};
  await openHome();
  await passTime(20_000);
  expect(readOrder()).toEqual(['TODAY - PLAYLIST 1']);
  expect(screen.queryByText('Set Foundations')).toBeNull();

  testWorld.faults = {};
  await passTime(30_000);
  expect(screen.getByText('Set Foundations')).toBeTruthy();
});

test('a server that one request did not reach is asked again at once', async () => {
  const store = await openHome();
  // Sets the store's flag by hand while the simulated server still answers, so the screen's probe
  // should turn it back within a second.
  await act(() => store.setServerReachable(false));
  await passTime(1000);
  expect(store.isServerReachable).toBe(true);
});

test('a server that answers only some requests is not flooded with them', async () => {
  const store = await openHome();
  testWorld.faults['GET /user/config'] = {isLost: true, delay: 300};
  // Counted after the home has opened, because starting up may ask for the user too. The
  // difference is then what 20 seconds of probing cost: one request.
  const before = testWorld.count('GET /user');
  await act(() => store.setServerReachable(false));
  await passTime(20_000);
  expect(testWorld.count('GET /user') - before).toBe(1);
});
