import {NavigationContainer} from '@react-navigation/native';
import type {SimulatedSensor} from '@simulator/sensor/SimulatedSensor';
import {createTestStack} from '@simulator/testing/createTestStack';
import {openWithSensor} from '@simulator/testing/openWithSensor';
import {passTime} from '@simulator/testing/passTime';
import {testWorld} from '@simulator/testing/testWorld';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {ConnectionMode} from '@/device/sensorCodes';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {Range} from './Range';
import {SensorSettings} from './SensorSettings';

testWorld.renewForEachTest();
// Of what the sensor refuses.
beforeEach(() => jest.spyOn(console, 'warn').mockImplementation(() => {}));

const Stack = createTestStack();

const open = (name: 'SensorSettings' | 'Range', setup?: Parameters<typeof openWithSensor>[1]) =>
  openWithSensor(
    <NavigationContainer>
      <Stack.Navigator initialRouteName={name}>
        <Stack.Screen component={SensorSettings} name="SensorSettings" />
        <Stack.Screen component={Range} name="Range" />
      </Stack.Navigator>
    </NavigationContainer>,
    setup,
  );

/** Range, pattern and strength of each write, since the connection was set up. */
const follow = (sensor: SimulatedSensor) => {
  const before = sensor.log.entries.length;
  return () =>
    sensor.log.entries
      .slice(before)
      .filter(({title}) => title === 'write alert settings')
      .map(({bytes = ''}) => bytes.split(' ').map(byte => Number.parseInt(byte, 16)))
      .map(([range, , , pattern, strength]) => ({range, pattern, strength}));
};

const press = async (text: string) => {
  await fireEvent.press(screen.getByText(text));
  await passTime(1000);
};
const isChosen = (name: string) =>
  screen.getByRole('radio', {name}).props.accessibilityState.checked;

test('the strength is demonstrated, written and shown', async () => {
  const {sensor, store} = await open('SensorSettings');
  const readWrites = follow(sensor);
  expect(isChosen('Medium')).toBe(true);
  await press('Strong');
  expect(readWrites()).toEqual([
    {range: 5, pattern: 132, strength: 35},
    {range: 5, pattern: 4, strength: 1},
  ]);
  expect(isChosen('Strong')).toBe(true);
  expect(store.userStore.currentUser?.postureSettings?.freestyleSettings[4]).toBe(1);
});

test('what the sensor refuses is not shown', async () => {
  const {sensor} = await open('SensorSettings');
  sensor.faults.add({effect: 'refuse', exchange: 'write', after: 1});
  await press('Strong');
  expect(isChosen('Medium')).toBe(true);

  // The first of two changes is refused only after the second was made.
  sensor.faults.add({effect: 'refuse', exchange: 'write', after: 1});
  await fireEvent.press(screen.getByText('Strong'));
  await press('Gentle');
  expect(isChosen('Gentle')).toBe(true);
});

test('on a full phone a change stays what the sensor has taken, also after an exercise', async () => {
  const {sensor, store} = await open('SensorSettings');
  const readWrites = follow(sensor);
  simulatedPhone.turn({isDiskFull: true});
  await press('Strong');
  expect(isChosen('Strong')).toBe(true);
  for (const mode of [ConnectionMode.MSK, ConnectionMode.POSTURE]) {
    await act(() => void store.peripheralStore.currentDevice?.setMode(mode));
    await passTime(5000);
  }
  expect(readWrites().at(-1)).toEqual({range: 5, pattern: 4, strength: 1});
});

test('each pattern can be felt, and only the confirmed one stays', async () => {
  const {sensor} = await open('SensorSettings', {name: 'OrvelloTAVOS'});
  const readPatterns = () => readWrites().map(({pattern}) => pattern);
  const readWrites = follow(sensor);
  // The account's "Knock knock" is none of this model's.
  await press('Vibration Pattern');
  expect(screen.queryByText('Knock knock')).toBeNull();
  expect(isChosen('Medium')).toBe(true);
  await press('Short');
  await press('Long');
  await fireEvent.press(screen.getByRole('button', {name: 'Close'}));
  await passTime(1000);
  expect(readPatterns()).toEqual([130, 128]);
  expect(screen.queryByText('Long')).toBeNull();

  await press('Vibration Pattern');
  await press('Confirm Pattern');
  expect(readPatterns()).toEqual([130, 128, 0]);
  expect(screen.getByText('Long')).toBeTruthy();
});

const moveRange = async (direction: 'increment' | 'decrement') => {
  const slider = screen.getByRole('adjustable');
  await fireEvent(slider, 'accessibilityAction', {nativeEvent: {actionName: direction}});
  await passTime(1000);
};
const readSlider = () => screen.getByRole('adjustable').props['aria-valuenow'];

test('the range goes to the sensor first, and back when it is refused', async () => {
  const {sensor, store} = await open('Range');
  const readWrites = follow(sensor);
  const readStored = () => store.userStore.currentUser?.postureSettings?.freestyleSettings[0];
  await moveRange('decrement');
  expect(readWrites()).toEqual([{range: 4, pattern: 4, strength: 35}]);
  expect([readSlider(), readStored(), simulatedPhone.switches.ticks]).toEqual([4, 4, 1]);

  sensor.faults.add({effect: 'refuse', exchange: 'write'});
  await moveRange('increment');
  expect([readSlider(), readStored()]).toEqual([4, 4]);
});

test('without the sensor nothing can be changed, but the range can be looked at', async () => {
  const {sensor} = await open('SensorSettings');
  await act(() => sensor.turn({place: 'away'}));
  await passTime(1000);
  expect(screen.getByText('Your sensor is disconnected')).toBeTruthy();
  await press('Strong');
  await press('Vibration Pattern');
  expect(isChosen('Medium')).toBe(true);
  expect(screen.queryByText('Confirm Pattern')).toBeNull();

  await press('Upright Range');
  await moveRange('increment');
  expect([readSlider(), simulatedPhone.switches.ticks]).toEqual([5, 0]);
});
