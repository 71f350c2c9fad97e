import type {SensorSwitches, SimulatedSensor} from '@simulator/sensor/SimulatedSensor';
import {openWithSensor} from '@simulator/testing/openWithSensor';
import {passTime} from '@simulator/testing/passTime';
import {testWorld} from '@simulator/testing/testWorld';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {observer} from 'mobx-react-lite';
import {StartingPoint} from '@/constants/connectionFlowConstants';
import {useTavo} from '@/hooks/useTavo';
import {Analytics} from '@/services/analytics/Analytics';
import {BatteryWrapper} from './BatteryWrapper';

testWorld.renewForEachTest();

const onEvent = jest.fn();

interface PageProps {
  screenName: string;
  startingPoint?: StartingPoint;
  isFocused?: boolean;
}

const Page = observer(({isFocused = true, ...props}: PageProps) => (
  <BatteryWrapper
    {...props}
    closeLowBattPressed={() => onEvent('closed')}
    connectedWithBattery={() => onEvent('connected')}
    isConnected={useTavo().isConnected}
    isFocused={isFocused}
    onContinueAnyway={() => onEvent('continued')}
    withoutSensorPressed={() => onEvent('without sensor')}
  />
));

const open = (page: PageProps, battery = 5) => {
  onEvent.mockClear();
  return openWithSensor(<Page {...page} />, {battery});
};

const turn = async (sensor: SimulatedSensor, changes: Partial<SensorSwitches>) => {
  await act(() => sensor.turn(changes));
  await passTime(1000);
};

const events = () => onEvent.mock.calls.flat();

test('a charged sensor is accepted, a weak one only after the user was asked', async () => {
  const {sensor, store} = await open({screenName: 'Sensor Exercise'}, 80);
  expect(events()).toEqual(['connected']);

  const sendEvent = jest.spyOn(Analytics, 'sendEvent').mockResolvedValue();
  await turn(sensor, {battery: 5});
  expect(screen.getByText('Please charge your sensor')).toBeTruthy();
  expect(sendEvent).toHaveBeenCalledWith('popup_shown', {
    popupName: 'Low Battery',
    screenName: 'Sensor Exercise',
  });

  await fireEvent.press(screen.getByText('Exercise without a sensor'));
  await passTime(1000);
  expect(events()).toEqual(['connected', 'without sensor']);
  expect(screen.queryByText('Low battery')).toBeNull();
  expect(store.peripheralStore.connectedDevices.size).toBe(0);
  expect(store.userStore.currentUser?.withSensor).toBe(false);
});

test('whoever goes on with a weak sensor is asked no more', async () => {
  const {sensor} = await open({screenName: 'Sensor Paired Connecting'});
  expect(events()).toEqual([]);
  await fireEvent.press(screen.getByText('Continue anyway'));
  await passTime(1000);
  expect(events()).toContain('continued');
  await turn(sensor, {battery: 0});
  expect(screen.queryByText('Low battery')).toBeNull();
});

test('a closed dialog comes back with the next news of the battery', async () => {
  const {sensor} = await open({screenName: 'Sensor Placement'});
  await fireEvent.press(screen.getByRole('button', {name: 'Close'}));
  await passTime(1000);
  expect(events()).toContain('closed');
  expect(screen.queryByText('Low battery')).toBeNull();
  await turn(sensor, {battery: 80});
  await turn(sensor, {battery: 5});
  expect(screen.getByText('Low battery')).toBeTruthy();
});

test.each<[PageProps, string[], string]>([
  [{screenName: 'Posture Home'}, ['Got it'], 'Please charge your sensor\nbefore you continue'],
  [
    {screenName: 'Posture', startingPoint: StartingPoint.PostureScreen},
    ['Got it'],
    'Please charge your sensor\nbefore you continue',
  ],
  [
    {screenName: 'Sensor Paired Connecting', startingPoint: StartingPoint.SettingsScreen},
    ['Got it'],
    'Please charge your sensor',
  ],
  [
    {screenName: 'Sensor Exercise'},
    ['Exercise without a sensor', 'Continue anyway'],
    'Please charge your sensor',
  ],
])('%p offers %p', async (page, buttons, subtitle) => {
  await open(page);
  expect(screen.getByText(subtitle)).toBeTruthy();
  for (const button of ['Got it', 'Exercise without a sensor', 'Continue anyway']) {
    expect(screen.queryAllByText(button)).toHaveLength(buttons.includes(button) ? 1 : 0);
  }
});

test('a page in the background asks nothing', async () => {
  await open({screenName: 'Home', isFocused: false});
  expect(events()).toEqual(['connected']);
  expect(screen.queryByText('Low battery')).toBeNull();
});

test('nobody is asked to charge a sensor that is charging', async () => {
  const {sensor} = await open({screenName: 'Home'}, 80);
  await turn(sensor, {charger: 'charging'});
  await turn(sensor, {battery: 5});
  expect(screen.queryByText('Low battery')).toBeNull();
  await turn(sensor, {charger: 'none'});
  expect(screen.getByText('Low battery')).toBeTruthy();
  await turn(sensor, {charger: 'charging'});
  expect(screen.queryByText('Low battery')).toBeNull();
});
