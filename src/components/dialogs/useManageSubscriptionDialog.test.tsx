import {fireEvent, render, screen} from '@testing-library/react-native';
import {runInAction} from 'mobx';
import {Button} from 'react-native';
import {changeLanguage} from '@/i18n/i18n';
import {links} from '@/platform/links';
import {simulatedPhone} from '@/platform/simulatedPhone';
import * as systemAlert from '@/platform/systemAlert';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {rootStore} from '@/stores/useStore';
import {useManageSubscriptionDialog} from './useManageSubscriptionDialog';

const open = jest.spyOn(links, 'open').mockResolvedValue();
const showSystemAlert = jest.spyOn(systemAlert, 'showSystemAlert').mockReturnValue();
const getConfig = jest.spyOn(FirebaseRCService, 'getManageSubscription');

function Settings() {
  const {dialog, toggleDialog} = useManageSubscriptionDialog();
  return (
    <>
      <Button title="Open" onPress={toggleDialog} />
      {dialog}
    </>
  );
}

const openDialog = async () => {
  await render(<Settings />);
  await fireEvent.press(screen.getByText('Open'));
};

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  simulatedPhone.reset();
  runInAction(() => {
    rootStore.userStore.currentUser = {employerId: '7'};
  });
});

test.each([
  {os: 'ios', url: 'https://plans.example', opens: true},
  {os: 'ios', url: 'employer-app://plans', opens: false},
  // Android tells nothing about apps that the app has no permission to see.
  {os: 'android', url: 'employer-app://plans', opens: true},
] as const)('on $os, $url opens: $opens', async ({os, url, opens}) => {
  simulatedPhone.turn({os});
  getConfig.mockReturnValue({url, popup_content: {}});
  await openDialog();
  await fireEvent.press(screen.getByText('Continue'));
  expect(open.mock.calls).toEqual(opens ? [[url]] : []);
  expect(showSystemAlert).toHaveBeenCalledTimes(opens ? 0 : 1);
});

afterEach(() => changeLanguage('en'));

test('is never blank in Spanish', async () => {
  await changeLanguage('es');
  getConfig.mockReturnValue(undefined);
  await openDialog();
  expect(screen.getByText('Manage subscription')).toBeTruthy();
});
