import {NavigationContainer} from '@react-navigation/native';
import {createTestStack} from '@simulator/testing/createTestStack';
import {openWithSensor} from '@simulator/testing/openWithSensor';
import {passTime} from '@simulator/testing/passTime';
import {testWorld} from '@simulator/testing/testWorld';
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {automationIDs} from '@/constants/automationIDs';
import {VibrationMode} from '@/device/sensorCodes';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {PostureHome} from './PostureHome';

testWorld.renewForEachTest();

const Tabs = createTestStack();

const page = (
  <NavigationContainer>
    <Tabs.Navigator>
      <Tabs.Screen component={PostureHome} name="Home" />
    </Tabs.Navigator>
  </NavigationContainer>
);

const title = () => screen.getByTestId(automationIDs.zuzCardTitle).props.children;
const readValue = (id: string) => screen.getByTestId(id).props.accessibilityValue.text;

test('the figure bends with the wearer, and the clock counts down to the vibration', async () => {
  const {sensor} = await openWithSensor(page);
  expect(readValue(automationIDs.liveAvatar)).toBe('0');
  await act(() => sensor.turn({posture: 'slouching'}));
  await passTime(3000);
  expect(Number(readValue(automationIDs.liveAvatar))).toBeGreaterThan(0.4);
  expect(readValue(automationIDs.postureZuzIndicator)).toBe('32deg');
  expect(Number.parseInt(readValue(automationIDs.delayClock), 10)).toBeLessThan(15);
  await act(() => sensor.turn({posture: 'upright'}));
  await passTime(3000);
  expect(readValue(automationIDs.liveAvatar)).toBe('0');
});

test.each([
  ['succeeds', () => {}, 'Calibration succeeded', 'Calibrated'],
  [
    'fails when the sensor refuses it',
    ({faults}: Awaited<ReturnType<typeof openWithSensor>>['sensor']) =>
      faults.add({effect: 'refuse', exchange: 'write'}),
    'Calibration failed',
    'Calibrate',
  ],
])('a calibration %s', async (_, prepare, result, after) => {
  const {sensor} = await openWithSensor(page);
  prepare(sensor);
  await fireEvent.press(screen.getByText('Calibrated'));
  expect(screen.getByText('Please stay upright')).toBeTruthy();
  await passTime(3100);
  expect(screen.getByText(result)).toBeTruthy();
  await passTime(2000);
  expect(screen.getByText(after)).toBeTruthy();
});

test('the vibration switch follows the sensor, and its delay is chosen in a sheet', async () => {
  const {store} = await openWithSensor(page);
  const settings = store.peripheralStore.currentDevice?.settings;
  await fireEvent.press(screen.getByTestId(automationIDs.delayClock));
  await passTime(500);
  await fireEvent.press(screen.getByText('30 sec'));
  await passTime(4000);
  expect(settings?.freeStyle?.delay).toBe(30);
  expect(screen.queryByText('30 sec')).toBeNull();

  await fireEvent.press(screen.getByTestId(automationIDs.postureVibrationToggle));
  await passTime(500);
  expect(settings?.vibrationMode).toBe(VibrationMode.OFF);
  expect(screen.getByTestId(automationIDs.delayClock).props.accessibilityState.disabled).toBe(true);
});

test('"Connect" goes on searching when the sensor is lost on its way up', async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  const {sensor, store} = await openWithSensor(page, {isOn: false, time: 60_000});
  await passTime(1000);
  await fireEvent.press(screen.getByRole('button', {name: 'Close'}));
  await passTime(1000);
  await act(() => sensor.turn({isOn: true}));
  sensor.faults.add({effect: 'drop the link', characteristic: 'bab2'});
  sensor.faults.add({effect: 'drop the link', characteristic: 'bab3'});
  sensor.faults.add({effect: 'drop the link', characteristic: 'bac2'});
  await fireEvent.press(screen.getByText('Connect'));
  for (let second = 0; second < 30; second += 1) {
    await passTime(1000);
  }
  expect(store.peripheralStore.isConnected).toBe(true);
  expect(screen.getByText('Calibrated')).toBeTruthy();
});

test('a sensor that comes back is found again when the app returns, without a word', async () => {
  const {sensor, store} = await openWithSensor(page);
  await act(() => simulatedPhone.turn({appState: 'background'}));
  await act(() => sensor.turn({place: 'away'}));
  await passTime(60_000);
  expect(store.peripheralStore.currentDevice).toBeUndefined();
  await act(() => sensor.turn({place: 'near'}));
  await act(() => simulatedPhone.turn({appState: 'active'}));
  await passTime(20_000);
  await waitFor(() => expect(title()).toBe(''));
  expect(screen.getByText('Calibrated')).toBeTruthy();
});

test('a sensor that was let go to record by itself is left alone until the app returns', async () => {
  const {sensor} = await openWithSensor(page);
  const silence = {effect: 'never answer', exchange: 'notify', characteristic: 'baa5'} as const;
  sensor.faults.add({...silence, isLasting: true});
  await passTime(900_000);
  expect(sensor.isConnected).toBe(false);
  await act(() => simulatedPhone.turn({appState: 'background'}));
  await act(() => simulatedPhone.turn({appState: 'active'}));
  await passTime(10_000);
  expect(sensor.isConnected).toBe(true);
});
