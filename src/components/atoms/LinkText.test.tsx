import {act, render, screen, userEvent} from '@testing-library/react-native';
import {changeLanguage} from '@/i18n/i18n';
import {Analytics} from '@/services/analytics/Analytics';
import {LinkText} from './LinkText';

const sendEvent = jest.spyOn(Analytics, 'sendEvent').mockResolvedValue(undefined);
const eventNames = () => sendEvent.mock.calls.map(([name]) => name);

const consent = {privacy_policy: 'Privacy Policy', terms_of_use: 'Terms of Use'};

beforeEach(() => sendEvent.mockClear());

it('reports a tapped part and hands its name to the owner', async () => {
  const onPress = jest.fn();
  await render(
    <LinkText onPress={onPress} options={consent}>
      by_tapping_create_account
    </LinkText>,
  );
  await userEvent.press(screen.getByText('Terms of Use'));
  expect(onPress.mock.calls).toEqual([['terms_of_use']]);
  expect(eventNames()).toEqual(['terms_of use_tapped']);
});

it('reports a tap on the whole text in the language that it is shown in', async () => {
  const onPress = jest.fn();
  await changeLanguage('es');
  await render(<LinkText onPress={onPress}>try_again</LinkText>);
  await userEvent.press(screen.getByRole('button'));
  await act(() => changeLanguage('en'));
  expect(onPress).toHaveBeenCalledWith(undefined);
  expect(eventNames()).toEqual([expect.stringMatching(/intent.*_tapped/)]);
});

it('stays silent where the owner reports for itself, and still while it is disabled', async () => {
  const onPress = jest.fn();
  const {rerender} = await render(
    <LinkText onPress={onPress} options={consent} triggerAnalytics={false}>
      by_tapping_create_account
    </LinkText>,
  );
  await userEvent.press(screen.getByText('Privacy Policy'));
  await rerender(
    <LinkText disabled onPress={onPress} options={consent}>
      by_tapping_create_account
    </LinkText>,
  );
  await userEvent.press(screen.getByText('Privacy Policy'));
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(sendEvent).not.toHaveBeenCalled();
});
