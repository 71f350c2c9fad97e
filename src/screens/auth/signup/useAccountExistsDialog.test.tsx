import {passTime} from '@simulator/testing/passTime';
import {fireEvent, render, screen} from '@testing-library/react-native';
import {Button} from 'react-native';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import {useAccountExistsDialog} from './useAccountExistsDialog';

const onTryAgain = jest.fn();
const onLogin = jest.fn();

function Signup() {
  const {dialog, toggleDialog, setAccountExists} = useAccountExistsDialog({onTryAgain, onLogin});
  const refuse = () => {
    setAccountExists('DuplicateUserEmail');
    toggleDialog(true);
  };
  return (
    <>
      <Button onPress={refuse} title="Sign up" />
      {dialog}
    </>
  );
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', {name}));

beforeEach(async () => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  simulatedPhone.reset();
  ModalQueueService.clear();
  await render(<Signup />);
  await press('Sign up');
  await passTime(400);
});

test.each([
  ['ios', 500],
  ['android', 300],
] as const)('on %s the entry to change gets its turn when the sheet has gone', async (os, ms) => {
  simulatedPhone.turn({os});
  await press('Try again');
  await passTime(ms - 1);
  expect(onTryAgain).not.toHaveBeenCalled();
  await passTime(1);
  expect(onTryAgain.mock.calls).toEqual([['DuplicateUserEmail']]);
});

test('a new refusal while the sheet slides away brings it back', async () => {
  await press('Close');
  await passTime(100);
  await press('Sign up');
  await passTime(1000);
  await press('Log in');
  await passTime(1000);
  expect(onLogin).toHaveBeenCalledTimes(1);
  expect(onTryAgain).not.toHaveBeenCalled();
});
