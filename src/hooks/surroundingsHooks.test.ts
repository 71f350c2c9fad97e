import {passTime} from '@simulator/testing/passTime';
import {act, renderHook} from '@testing-library/react-native';
import {network} from '@/platform/network';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {useAppState} from './useAppState';
import {useKeyboardVisible} from './useKeyboardVisible';
import {useNetworkState} from './useNetworkState';
import {useNotificationManager} from './useNotificationManager';
import {useValidatedUrl} from './useValidatedUrl';

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  simulatedPhone.reset();
});

const turn = (changes: Parameters<typeof simulatedPhone.turn>[0]) =>
  act(async () => simulatedPhone.turn(changes));

it('useAppState remembers the state before', async () => {
  const {result} = await renderHook(() => useAppState());
  expect(result.current).toMatchObject({appState: 'active', prevAppState: null});
  await turn({appState: 'background'});
  expect(result.current).toMatchObject({
    appState: 'background',
    prevAppState: 'active',
    isBackground: true,
  });
});

describe('useNetworkState', () => {
  it('tells each loss and return of the internet for one drawing', async () => {
    const {result, rerender} = await renderHook(() => useNetworkState());
    const edges = () => {
      const {isOnline, isInternetDown, isInternetBack} = result.current;
      return {isOnline, isInternetDown, isInternetBack};
    };
    expect(edges()).toEqual({isOnline: true, isInternetDown: false, isInternetBack: false});

    await turn({network: 'reachability unknown'});
    expect(edges()).toEqual({isOnline: false, isInternetDown: true, isInternetBack: false});
    await rerender({});
    expect(edges()).toEqual({isOnline: false, isInternetDown: false, isInternetBack: false});

    await turn({network: 'online'});
    expect(edges()).toEqual({isOnline: true, isInternetDown: false, isInternetBack: true});
  });

  it('holds one subscription at a time, and none when its owner has gone', async () => {
    let open = 0;
    jest.spyOn(network, 'subscribe').mockImplementation(() => {
      open++;
      return () => open--;
    });
    const {unmount} = await renderHook(() => useNetworkState());
    for (const appState of ['background', 'active', 'inactive', 'active'] as const) {
      await turn({appState});
      expect(open).toBe(1);
    }
    await unmount();
    expect(open).toBe(0);
    jest.restoreAllMocks();
  });
});

it('useKeyboardVisible follows the keyboard', async () => {
  const {result} = await renderHook(() => useKeyboardVisible());
  await turn({isKeyboardVisible: true});
  expect(result.current.isKeyboardVisible).toBe(true);
});

describe('useNotificationManager', () => {
  beforeEach(() => jest.spyOn(console, 'log').mockImplementation());

  it('clears old notifications a while after the user has come back', async () => {
    await renderHook(() => useNotificationManager());
    simulatedPhone.turn({deliveredNotifications: 2});
    for (const appState of ['background', 'active', 'inactive', 'active'] as const) {
      await turn({appState});
      await passTime(500);
    }
    await passTime(8400);
    expect(simulatedPhone.switches.deliveredNotifications).toBe(2);
    await passTime(1000);
    expect(simulatedPhone.switches.deliveredNotifications).toBe(0);
  });

  it('leaves them alone when it goes before', async () => {
    const {unmount} = await renderHook(() => useNotificationManager());
    simulatedPhone.turn({deliveredNotifications: 2});
    await turn({appState: 'inactive'});
    await turn({appState: 'active'});
    await unmount();
    await passTime(20_000);
    expect(simulatedPhone.switches.deliveredNotifications).toBe(2);
  });

  it('follows the link of a tapped notification', async () => {
    simulatedPhone.turn({tappedNotification: {ab_uri: 'https://example.com/start'}});
    await renderHook(() => useNotificationManager());
    expect(simulatedPhone.switches.openedLink).toBe('https://example.com/start');
    await turn({tappedNotification: {ab_uri: ''}});
    expect(simulatedPhone.switches.openedLink).toBe('https://example.com/start');
  });
});

it('useValidatedUrl gives a missing address 5 seconds while online', async () => {
  const {result, rerender} = await renderHook(
    ({url, isOnline}: {url?: string; isOnline?: boolean}) => useValidatedUrl(url, {isOnline}),
    {initialProps: {url: 'example.com', isOnline: false}},
  );
  await passTime(10_000);
  expect(result.current).toMatchObject({hasValidUrl: false, urlError: false});

  await rerender({url: 'example.com'});
  await passTime(5000);
  expect(result.current).toMatchObject({hasValidUrl: false, urlError: true});

  await act(async () => result.current.waitAgain());
  expect(result.current.urlError).toBe(false);
  await passTime(5000);
  expect(result.current.urlError).toBe(true);

  await rerender({url: 'https://example.com'});
  expect(result.current).toMatchObject({hasValidUrl: true, urlError: false});
});
