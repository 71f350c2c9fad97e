import {fireEvent, render, screen} from '@testing-library/react-native';
import {NativeModules} from 'react-native';
import {WebView} from './index';

test('links are asked about, what a page embeds is not', async () => {
  const answer = jest.spyOn(NativeModules.RNCWebViewModule, 'shouldStartLoadWithLockIdentifier');
  const shouldOpen = jest.fn(() => false);
  await render(
    <WebView onLoadEnd={() => {}} shouldOpen={shouldOpen} title="Plans" url="https://a.example" />,
  );
  const ask = (url: string, lockIdentifier: number, isTopFrame?: boolean) =>
    fireEvent(screen.getByLabelText('Plans'), 'shouldStartLoadWithRequest', {
      nativeEvent: {url, lockIdentifier, isTopFrame},
    });

  await ask('https://video.example', 1, false);
  await ask('https://b.example', 2, true);
  // Android asks only about links, and says no more about them.
  await ask('https://c.example', 3);
  await fireEvent(screen.getByLabelText('Plans'), 'openWindow', {
    nativeEvent: {targetUrl: 'https://d.example'},
  });
  expect(shouldOpen.mock.calls.flat()).toEqual([
    'https://b.example',
    'https://c.example',
    'https://d.example',
  ]);
  expect(answer.mock.calls).toEqual([
    [true, 1],
    [false, 2],
    [false, 3],
  ]);
});

test('a page that fails and one that the phone ends are told apart', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {});
  const told: string[] = [];
  await render(
    <WebView
      onLoadEnd={() => {}}
      onPageFailed={() => told.push('failed')}
      onPageLost={() => told.push('lost')}
      shouldOpen={() => true}
      title="Plans"
      url="https://a.example/?token=secret"
    />,
  );
  const page = screen.getByLabelText('Plans');
  await fireEvent(page, 'contentProcessDidTerminate', {nativeEvent: {}});
  await fireEvent(page, 'renderProcessGone', {nativeEvent: {}});
  const failure = {url: 'https://a.example/?token=secret', code: -1009};
  await fireEvent(page, 'loadingError', {
    nativeEvent: failure,
    persist: () => {},
    isDefaultPrevented: () => false,
  });
  await fireEvent(page, 'httpError', {nativeEvent: {statusCode: 404}});
  await fireEvent(page, 'httpError', {nativeEvent: {statusCode: 502}});
  expect(told).toEqual(['lost', 'lost', 'failed', 'failed']);
  expect(warn).not.toHaveBeenCalled();
});
