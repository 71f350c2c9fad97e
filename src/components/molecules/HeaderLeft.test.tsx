import {passTime} from '@simulator/testing/passTime';
import {fireEvent, render, screen} from '@testing-library/react-native';
import {HeaderLeft} from './HeaderLeft';

beforeEach(() => jest.useFakeTimers());

test('one of two quick taps leads back, also after the phone’s clock was set back', async () => {
  const onTap = jest.fn();
  await render(<HeaderLeft onTap={onTap} />);
  const tap = () => fireEvent.press(screen.getByRole('button', {name: 'Back'}));
  await tap();
  await tap();
  expect(onTap).toHaveBeenCalledTimes(1);

  jest.setSystemTime(Date.now() - 3_600_000);
  await passTime(1000);
  await tap();
  expect(onTap).toHaveBeenCalledTimes(2);
});
