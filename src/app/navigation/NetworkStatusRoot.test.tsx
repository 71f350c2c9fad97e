import {passTime} from '@simulator/testing/passTime';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {runInAction} from 'mobx';
import {SheetLayer} from '@/components/dialogs/sheetLayer/SheetLayer';
import {simulatedPhone} from '@/platform/simulatedPhone';
import * as navigationUtils from '@/services/navigation/navigationUtils';
import {rootStore} from '@/stores/useStore';
import {NetworkStatusRoot} from './NetworkStatusRoot';

const endAnimation = () => passTime(1000);

const turnNetwork = async (network: 'online' | 'offline') => {
  await act(async () => simulatedPhone.turn({network}));
  await endAnimation();
};

const setServerReachable = (isReachable: boolean) =>
  act(async () => runInAction(() => rootStore.setServerReachable(isReachable)));

const isAlertShown = () => screen.queryByText('No internet connection') !== null;

beforeEach(async () => {
  jest.restoreAllMocks();
  jest.useFakeTimers();
  simulatedPhone.reset();
  rootStore.setServerReachable(true);
});

const show = () =>
  render(
    <SheetLayer>
      <NetworkStatusRoot>{null}</NetworkStatusRoot>
    </SheetLayer>,
  );

test('the alert comes and goes with the network, whatever the server does meanwhile', async () => {
  await show();
  expect(isAlertShown()).toBe(false);
  await turnNetwork('offline');
  expect(isAlertShown()).toBe(true);
  await setServerReachable(false);
  await turnNetwork('online');
  expect(isAlertShown()).toBe(false);
});

test('a server that was out of reach before explains the silence: no alert', async () => {
  await show();
  await setServerReachable(false);
  await turnNetwork('offline');
  expect(isAlertShown()).toBe(false);
});

test('no alert covers a filmed assessment, which has a view of its own for it', async () => {
  jest.spyOn(navigationUtils, 'getCurrentRouteName').mockReturnValue('VexaAssessment');
  await show();
  await turnNetwork('offline');
  expect(isAlertShown()).toBe(false);
});

test('on a web page of the first steps the alert can only look again', async () => {
  jest.spyOn(navigationUtils, 'getCurrentRouteName').mockReturnValue('QMBScreening');
  await show();
  await turnNetwork('offline');
  await fireEvent.press(screen.getByRole('button', {name: 'Refresh'}));
  expect(screen.getByText('Refreshing...')).toBeTruthy();
  await endAnimation();
  expect(screen.getByText('Refresh')).toBeTruthy();
  expect(isAlertShown()).toBe(true);
});
