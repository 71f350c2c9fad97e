/*
 * Checks that the keyboard is dismissed when an alert turns visible, and not while it is still
 * hidden.
 */
import {render} from '@testing-library/react-native';
import {Keyboard} from 'react-native';
import {Alert} from './Alert';
import {AlertTypes} from './AlertTypes';

test('an alert does not come up behind the keyboard', async () => {
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  const drawAlert = (isVisible: boolean) => (
    <Alert isVisible={isVisible} onGotIt={() => {}} title="no_internet" type={AlertTypes.Info} />
  );
  // Starting hidden shows that mounting alone leaves the keyboard as it is.
  const {rerender} = await render(drawAlert(false));
  expect(dismiss).not.toHaveBeenCalled();
  await rerender(drawAlert(true));
  expect(dismiss).toHaveBeenCalled();
});
