import {passTime} from '@simulator/testing/passTime';
import {fireEvent, render, screen} from '@testing-library/react-native';
import {Button} from 'react-native';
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
  ModalQueueService.clear();
  await render(<Signup />);
  await press('Sign up');
  await passTime(400);
});

test('the entry to change gets its turn when the sheet has gone', async () => {
  await press('Try again');
  expect(onTryAgain).not.toHaveBeenCalled();
  await passTime(400);
  expect(screen.queryByText('Try again')).toBeNull();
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
