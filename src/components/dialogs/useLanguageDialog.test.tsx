import {passTime} from '@simulator/testing/passTime';
import {fireEvent, render, screen} from '@testing-library/react-native';
import {Button} from 'react-native';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import {getLanguageFromCode, type LanguageOption} from '@/utils/languages';
import {useLanguageConfirmationDialog} from './useLanguageConfirmationDialog';
import {useLanguageDialog} from './useLanguageDialog';

const onConfirm = jest.fn();

/** The way through both dialogs, as the account page goes it. */
function Account() {
  const confirmation = useLanguageConfirmationDialog({onClose: onConfirm});
  const languages = useLanguageDialog('en', (chosen: LanguageOption) => {
    confirmation.setData({
      sourceLanguage: getLanguageFromCode('en') ?? null,
      destinationLanguage: chosen,
    });
    confirmation.toggleDialog(true);
  });
  return (
    <>
      <Button title="Language settings" onPress={() => languages.toggleModal(true)} />
      {languages.list}
      {confirmation.dialog}
    </>
  );
}

const endAnimation = () => passTime(400);

beforeEach(() => {
  jest.useFakeTimers();
  ModalQueueService.clear();
});

test.each([
  ['Yes', {language: 'Español', code: 'es'}],
  ['No', null],
  ['Close', null],
])('a chosen language is asked for once more; "%s" answers', async (answer, confirmed) => {
  await render(<Account />);
  await fireEvent.press(screen.getByText('Language settings'));
  await fireEvent.press(screen.getByRole('radio', {name: 'Español'}));
  await fireEvent.press(screen.getByRole('button', {name: 'Change language'}));
  await endAnimation();

  await fireEvent.press(screen.getByRole('button', {name: answer}));
  expect(onConfirm).toHaveBeenLastCalledWith(confirmed);
});
