import {fireEvent, render, screen} from '@testing-library/react-native';
import {useEffect} from 'react';
import * as controlAnalytics from '@/services/analytics/controlAnalytics';
import {type AlertPreset, INCORRECT_LOGIN_ALERT} from './presets';
import {useAlert} from './useAlert';

const sendPopupAnalytics = jest.spyOn(controlAnalytics, 'sendPopupAnalytics');
const onPositiveClick = jest.fn();
const onContactSupport = jest.fn();

beforeEach(() => jest.clearAllMocks());

function LogIn(changes: Partial<AlertPreset>) {
  const {alert, isAlertVisible, toggleAlert, setAlertAnalyticProps} = useAlert({
    ...INCORRECT_LOGIN_ALERT,
    onPositiveClick,
    onContactSupport,
    modal: false,
    ...changes,
  });
  useEffect(() => {
    setAlertAnalyticProps({screenName: 'Log in', popupName: 'User Not Found'});
    toggleAlert(true);
  }, []);
  return isAlertVisible && alert;
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', {name}));

test('reports how it came and went', async () => {
  await render(<LogIn />);
  await press('Close');

  const popup = {screenName: 'Log in', popupName: 'User Not Found'};
  expect(sendPopupAnalytics.mock.calls).toEqual([
    [{...popup, eventName: 'popup_shown'}],
    [{...popup, eventName: 'popup_closed', source: 'X'}],
  ]);
  expect(screen.queryByText('Try again')).toBeNull();
});

test('an alert that must be answered stays until support is asked', async () => {
  await render(<LogIn isDismissable={false} />);
  await press('Close');
  await press('Try again');
  expect(onPositiveClick).toHaveBeenCalledTimes(1);
  expect(screen.getByText('Try again')).toBeTruthy();

  await fireEvent.press(screen.getByText('Contact support'));
  expect(onContactSupport).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('Try again')).toBeNull();
});
