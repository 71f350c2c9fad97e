/*
 * Checks that the failure dialog comes up for an error present at the first render, and for each
 * later error that a screen raises through the hook.
 */
import {passTime} from '@simulator/testing/passTime';
import {fireEvent, render, screen} from '@testing-library/react-native';
import {Button} from 'react-native';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import {SomethingWrongDialog} from './SomethingWrongDialog';
import {useSomethingWentWrongDialog} from './useSomethingWentWrongDialog';

beforeEach(() => {
  jest.useFakeTimers();
  ModalQueueService.clear();
});

function FailingScreen() {
  const {dialog, toggleModal} = useSomethingWentWrongDialog();
  return (
    <>
      <Button title="Fail" onPress={() => toggleModal(true)} />
      {dialog}
    </>
  );
}

// Here the flag never changes from false to true, so the dialog's initial state has to take it
// into account.
test('shows a failure that was there before the screen', async () => {
  await render(<SomethingWrongDialog screenName="Chat" shouldDisplayError />);
  expect(screen.getByRole('button', {name: 'Try again'})).toBeTruthy();
});

test('shows each failure of a screen, also after "Try again"', async () => {
  await render(<FailingScreen />);
  // A second round is needed: state left over from the first failure would show up as a dialog
  // that does not return.
  for (let failure = 0; failure < 2; failure++) {
    await fireEvent.press(screen.getByText('Fail'));
    await fireEvent.press(screen.getByText('Try again'));
    await passTime(400);
    expect(screen.queryByText('Try again')).toBeNull();
  }
});
