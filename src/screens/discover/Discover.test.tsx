import {NavigationContainer} from '@react-navigation/native';
import {createTestStack} from '@simulator/testing/createTestStack';
import {passTime} from '@simulator/testing/passTime';
import {startStores} from '@simulator/testing/startStores';
import {testWorld} from '@simulator/testing/testWorld';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {Video} from '@/platform/video';
import {Analytics} from '@/services/analytics/Analytics';
import {GraphQLContext} from '@/services/content/GraphQLContext';
import {GraphQLService} from '@/services/content/GraphQLService';
import {navigationRef} from '@/services/navigation/navigationRef';
import {StoreContext} from '@/stores/useStore';
import {Discover} from './Discover';

jest.mock('@/platform/video', () => ({Video: jest.fn(() => null)}));
const getShownVideo = () => jest.mocked(Video).mock.lastCall?.[0];

testWorld.renewForEachTest();

const Tabs = createTestStack();
const OtherPage = () => null;

/** The content service, as far as the phone reaches it. */
const fetchContent: typeof fetch = async (_, {headers, body} = {}) => {
  if (simulatedPhone.switches.network === 'offline') {
    throw new TypeError('Network request failed');
  }
  const answer = await testWorld.ask({
    method: 'POST',
    path: '/content',
    query: new URLSearchParams(),
    headers: Object.fromEntries(new Headers(headers)),
    body: JSON.parse(String(body)),
  });
  return Response.json(answer?.body, {status: answer?.status});
};

async function open() {
  jest.spyOn(globalThis, 'fetch').mockImplementation(fetchContent);
  const sendEvent = jest.spyOn(Analytics, 'sendEvent').mockResolvedValue();
  const store = await startStores();
  await render(
    <StoreContext value={store}>
      <GraphQLContext value={GraphQLService.instance}>
        <NavigationContainer ref={navigationRef}>
          <Tabs.Navigator>
            <Tabs.Screen component={Discover} name="Discover" />
            <Tabs.Screen component={OtherPage} name="VelmoWebView" />
            <Tabs.Screen component={OtherPage} name="StandupReminderModal" />
          </Tabs.Navigator>
        </NavigationContainer>
      </GraphQLContext>
    </StoreContext>,
  );
  await passTime(100);
  return {store, sendEvent};
}

const titles = () =>
  ['Breathe with your back', 'Loosen your neck', 'Sit down, almost', 'Stretch your side'].filter(
    name => screen.queryByText(name),
  );
const pressTab = (name: string) => fireEvent.press(screen.getByText(name));

test('each category shows its videos, by name', async () => {
  const {sendEvent} = await open();
  expect(titles()).toEqual(['Breathe with your back', 'Loosen your neck']);
  await pressTab('Pain points');
  expect(titles()).toEqual(['Loosen your neck']);
  await pressTab('Balance');
  expect(titles()).toEqual([]);

  await pressTab('Pain points');
  await fireEvent.press(screen.getByRole('button', {name: 'Play video: Loosen your neck'}));
  await fireEvent.press(screen.getByRole('button', {name: 'Close'}));
  // The category that the service names first, not the one on the screen.
  const details = {video_title: 'Loosen your neck', source: 'Upper back'};
  expect(sendEvent).toHaveBeenCalledWith('discover_video_play_click', details);
  expect(sendEvent).toHaveBeenLastCalledWith('discover_video_x_click', details);
});

test('a language chosen while the library loads is the one that shows', async () => {
  testWorld.faults = {'POST /content': {delay: 1000, isOnce: true}};
  const {store} = await open();
  await act(() => store.setLanguage('es'));
  await passTime(2000);
  expect(screen.getByText('Suelta el cuello')).toBeTruthy();
  expect(titles()).toEqual([]);

  // Nobody has translated this one.
  await fireEvent.press(screen.getByRole('button', {name: /Respira con la espalda/}));
  expect(screen.getByText('Video not available')).toBeTruthy();
});

test('a film that lies across the screen makes way for another page', async () => {
  simulatedPhone.turn({os: 'android'});
  const {sendEvent} = await open();
  await fireEvent.press(screen.getByRole('button', {name: /Loosen/}));
  await fireEvent.press(screen.getByRole('button', {name: 'Full screen'}));
  expect(simulatedPhone.switches.orientation).toBe('landscape');
  await act(async () => navigationRef.navigate('VelmoWebView'));
  expect(screen.queryByRole('button', {name: 'Close'})).toBeNull();
  expect(simulatedPhone.switches.orientation).toBe('portrait');
  expect(sendEvent).not.toHaveBeenCalledWith('discover_video_x_click', expect.anything());
  await act(async () => navigationRef.goBack());
  expect(screen.queryByRole('button', {name: 'Close'})).toBeNull();
});

test('after the reminder to stand up, a film goes on where it was', async () => {
  simulatedPhone.turn({os: 'android'});
  await open();
  await fireEvent.press(screen.getByRole('button', {name: /Loosen/}));
  await fireEvent.press(screen.getByRole('button', {name: 'Full screen'}));
  await act(() => getShownVideo()?.onProgress(12));

  await act(async () => navigationRef.navigate('StandupReminderModal'));
  expect(screen.queryByRole('button', {name: 'Close'})).toBeNull();
  expect(simulatedPhone.switches.orientation).toBe('portrait');

  await act(async () => navigationRef.goBack());
  expect(simulatedPhone.switches.orientation).toBe('landscape');
  const seek = jest.fn();
  const film = getShownVideo();
  if (typeof film?.ref === 'object' && film.ref) {
    film.ref.current = {seek};
  }
  await act(() => film?.onLoad(90));
  expect(film?.isPaused).toBe(false);
  expect(seek).toHaveBeenLastCalledWith(12);
});

test('the library comes as soon as there is a network', async () => {
  simulatedPhone.turn({network: 'offline'});
  await open();
  expect(screen.getByLabelText('Loading')).toBeTruthy();
  await act(async () => simulatedPhone.turn({network: 'online'}));
  await passTime(100);
  expect(titles()).toHaveLength(2);
});

test('the library comes by itself after a failed answer', async () => {
  testWorld.faults = {'POST /content': {status: 503, isOnce: true}};
  await open();
  expect(screen.getByLabelText('Loading')).toBeTruthy();
  await passTime(10_000);
  expect(titles()).toHaveLength(2);
});

test('a film that ends with the session leaves the phone upright', async () => {
  await open();
  await fireEvent.press(screen.getByRole('button', {name: 'Play video: Loosen your neck'}));
  await act(() => simulatedPhone.turn({orientation: 'landscape'}));
  await screen.unmount();
  expect(simulatedPhone.switches.orientation).toBe('portrait');
});
