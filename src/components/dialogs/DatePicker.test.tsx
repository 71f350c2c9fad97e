import {passTime} from '@simulator/testing/passTime';
import {fireEvent, render, screen} from '@testing-library/react-native';
import {DatePicker} from './DatePicker';

beforeEach(() => jest.useFakeTimers());

test('hands over a date only when it is confirmed', async () => {
  const setDate = jest.fn();
  const value = new Date(1984, 1, 29);
  await render(<DatePicker chosenLabel="Feb 29, 1984" setDate={setDate} value={value} />);
  const turnYearTo = async (year: string) => {
    await fireEvent.press(screen.getByText('Feb 29, 1984', {includeHiddenElements: true}));
    await fireEvent.press(screen.getByRole('radio', {name: year}));
  };

  await turnYearTo('1985');
  await fireEvent.press(screen.getByRole('button', {name: 'Cancel'}));
  expect(setDate).not.toHaveBeenCalled();
  await passTime(400);

  await turnYearTo('1990');
  await fireEvent.press(screen.getByRole('button', {name: 'Done'}));
  expect(setDate).toHaveBeenCalledWith(new Date(1990, 1, 28));
  expect(screen.queryByRole('radio', {name: '2004'})).toBeNull();
});
