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

test.each(['contentProcessDidTerminate', 'renderProcessGone'])('%s loses the page', async event => {
  const onPageLost = jest.fn();
  await render(
    <WebView
      onLoadEnd={() => {}}
      onPageLost={onPageLost}
      shouldOpen={() => true}
      title="Plans"
      url="https://a.example"
    />,
  );
  await fireEvent(screen.getByLabelText('Plans'), event, {nativeEvent: {}});
  expect(onPageLost).toHaveBeenCalledTimes(1);
});
