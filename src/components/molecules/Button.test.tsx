import {render, screen, userEvent} from '@testing-library/react-native';
import {Analytics} from '@/services/analytics/Analytics';
import {Button} from './Button';

const sendEvent = jest.spyOn(Analytics, 'sendEvent').mockResolvedValue(undefined);

beforeEach(() => sendEvent.mockClear());

it('reports the tap in English before it acts', async () => {
  const order: unknown[] = [];
  sendEvent.mockImplementationOnce(async name => void order.push(name));
  await render(
    <Button
      analyticsProps={{screen: 'Login'}}
      mode="secondary"
      onPress={() => order.push('action')}
    >
      try_again
    </Button>,
  );
  await userEvent.press(screen.getByRole('button', {name: 'Try again'}));
  expect(order).toEqual(['try_again_tapped', 'action']);
  expect(sendEvent.mock.calls[0]?.[1]).toMatchObject({
    element_type: 'button',
    button_type: 'secondary_button',
    screenName: 'Login',
  });
});

it('acts although its title is missing from the catalogue', async () => {
  const onPress = jest.fn();
  const consoleError = jest.spyOn(console, 'error').mockImplementation(() => {});
  const title: string = 'no_such_title';
  await render(<Button onPress={onPress}>{title}</Button>);
  await userEvent.press(screen.getByRole('button'));
  expect(onPress).toHaveBeenCalledWith();
  expect(sendEvent).not.toHaveBeenCalled();
  expect(consoleError).toHaveBeenCalledTimes(1);
  consoleError.mockRestore();
});

it('takes no taps while it loads', async () => {
  const onPress = jest.fn();
  await render(
    <Button loading={{status: true, title: 'refreshing'}} onPress={onPress}>
      try_again
    </Button>,
  );
  expect(screen.queryByText('Try again')).toBeNull();
  await userEvent.press(screen.getByRole('button'));
  expect(onPress).not.toHaveBeenCalled();
});
