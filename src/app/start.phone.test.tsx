import {installNativeModules} from '@simulator/testing/nativeModules';
import {SPLASH_ANIMATION_DURATION} from '@/constants/animationConstants';
import defaults from '@/platform/settings/defaults.json';

// The whole app is loaded, and on a new machine translated first.
jest.setTimeout(180_000);

const everySetting = Object.fromEntries(
  Object.keys(defaults).map(name => [
    name,
    name === 'APP_BRAND' ? 'razareruvad' : 'https://service.example',
  ]),
);

test.each([
  ['no service', {hasFirebase: false, settings: {}}, 'Create account'],
  ['every service', {hasFirebase: true, settings: everySetting}, 'Phone number'],
])('a build with %s starts up to its sign-in page', async (_, build, text) => {
  const failures: unknown[] = [];
  const note = (failure: unknown) => failures.push(failure);
  jest.spyOn(console, 'error').mockImplementation(note);
  jest.spyOn(console, 'warn').mockImplementation(note);
  jest.spyOn(console, 'info').mockImplementation();
  process.on('unhandledRejection', note);
  jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Network request failed'));
  jest.useFakeTimers();
  jest.resetModules();
  installNativeModules(build);

  const {act, render} = await import('@testing-library/react-native/pure');
  const {StatusBar} = await import('react-native');
  const styleStatusBar = jest.spyOn(StatusBar, 'pushStackEntry');
  const {Start} = await import('./Start');
  const screen = await render(<Start />);
  await act(() => jest.advanceTimersByTimeAsync(SPLASH_ANIMATION_DURATION));

  screen.getByText(text);
  // Without a style Android writes white on white.
  expect(styleStatusBar.mock.lastCall).toEqual([{barStyle: 'dark-content'}]);
  expect(failures).toEqual([]);
  await screen.unmount();
  process.off('unhandledRejection', note);
});
