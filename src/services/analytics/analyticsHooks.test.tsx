import {renderHook} from '@testing-library/react-native';
import {useButtonAnalytics, useModalAnalytics} from './analyticsHooks';
import * as control from './controlAnalytics';

test('a dialog is reported each time it appears or goes', async () => {
  const send = jest.spyOn(control, 'sendModalAnalyticEvent').mockImplementation();
  const {rerender} = await renderHook(
    ({state}: {state: boolean | null}) => useModalAnalytics('no_internet', state),
    {initialProps: {state: null}},
  );
  for (const state of [true, true, false]) {
    await rerender({state});
  }
  expect(send.mock.calls).toEqual([
    ['no_internet', true],
    ['no_internet', false],
  ]);
});

test('a button is reported by its label, a primary one unless it says otherwise', async () => {
  const send = jest.spyOn(control, 'sendButtonAnalyticEvent').mockImplementation();
  const {result} = await renderHook(() => [
    useButtonAnalytics('try_again', null),
    useButtonAnalytics(['composed', 'label']),
  ]);
  for (const {sendAnalytics} of result.current) {
    sendAnalytics();
  }
  expect(send.mock.calls).toEqual([['try_again', 'primary_button', undefined, undefined]]);
});
