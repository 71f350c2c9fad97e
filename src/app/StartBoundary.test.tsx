import {fireEvent, render, screen} from '@testing-library/react-native';
import {Start} from './Start';

jest.mock('./App', () => {
  throw new Error('a part is missing');
});

test('an app that can not load offers to start again', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const reload = jest.spyOn(globalThis.expo, 'reloadAppAsync').mockResolvedValue();
  await render(<Start />);
  await fireEvent.press(await screen.findByText('Start again'));
  expect(reload).toHaveBeenCalled();
});
