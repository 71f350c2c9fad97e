import {passTime} from '@simulator/testing/passTime';
import {fireEvent, render, screen} from '@testing-library/react-native';
import {Button, Text} from 'react-native';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import {Modal} from './modal/Modal';
import {useDialog} from './useDialog';

const onGone = jest.fn();

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  ModalQueueService.clear();
});

function Page({isDrawn = true}: {isDrawn?: boolean}) {
  const question = useDialog();
  const hide = async () => {
    await question.hide();
    onGone();
  };
  return (
    <>
      <Button onPress={question.show} title="Ask" />
      <Button onPress={() => void hide()} title="Answer" />
      {isDrawn && (
        <Modal {...question.sheet} displayName="Question">
          <Text>Are you sure?</Text>
        </Modal>
      )}
    </>
  );
}

const press = (title: string) =>
  fireEvent.press(screen.getByText(title, {includeHiddenElements: true}));

test('hiding is over once the sheet has left the screen', async () => {
  await render(<Page />);
  await press('Ask');
  await passTime(400);
  await press('Answer');
  expect(onGone).not.toHaveBeenCalled();
  await passTime(400);
  expect(onGone).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('Are you sure?')).toBeNull();
});

test('hiding is over at once when the sheet was not there, or still waited for its turn', async () => {
  await render(
    <>
      <Modal displayName="Other" isVisible />
      <Page />
    </>,
  );
  await press('Answer');
  expect(onGone).toHaveBeenCalledTimes(1);
  await press('Ask');
  await press('Answer');
  expect(onGone).toHaveBeenCalledTimes(2);
});

test('what waits for the sheet goes with the page, but not with the sheet alone', async () => {
  await render(<Page />);
  await press('Ask');
  await press('Answer');
  await screen.rerender(<Page isDrawn={false} />);
  expect(onGone).toHaveBeenCalledTimes(1);

  await screen.rerender(<Page />);
  await press('Ask');
  await press('Answer');
  await screen.unmount();
  await passTime(1000);
  expect(onGone).toHaveBeenCalledTimes(1);
});
