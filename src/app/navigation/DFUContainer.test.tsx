import {createNavigationContainerRef, NavigationContainer} from '@react-navigation/native';
import {createFirmwareImage} from '@simulator/sensor/firmwareImages';
import type {SimulatedSensor} from '@simulator/sensor/SimulatedSensor';
import {bringFirmware} from '@simulator/testing/bringFirmware';
import {createTestStack} from '@simulator/testing/createTestStack';
import {openWithSensor} from '@simulator/testing/openWithSensor';
import {passTime} from '@simulator/testing/passTime';
import {placeSensor} from '@simulator/testing/placeSensor';
import {testWorld} from '@simulator/testing/testWorld';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {bluetooth} from '@/platform/bluetooth';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {DFUModal} from '@/screens/sensor/update/DFUModal';
import {session} from '@/services/session';
import {DFUContainer} from './DFUContainer';

const MINUTE = 60_000;
const IMAGE = 'STANDUP_IMG_B_DFU.zip';

testWorld.renewForEachTest();
// Of the broken links.
beforeEach(() => jest.spyOn(console, 'warn').mockImplementation(() => {}));
beforeEach(() => bringFirmware());

const Stack = createTestStack();
const navigation = createNavigationContainerRef();

/** The sensor that connects runs old firmware. */
const open = (prepare: (sensor: SimulatedSensor) => void = () => {}) =>
  openWithSensor(
    <NavigationContainer ref={navigation}>
      <Stack.Navigator>
        <Stack.Screen name="MainStack">{() => <DFUContainer>{null}</DFUContainer>}</Stack.Screen>
        <Stack.Screen component={DFUModal} name="DFUModal" />
        <Stack.Screen name="SettingsStack">{() => null}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
    {firmware: 'B 2.6.7', time: 5000, prepare},
  );

const getPage = () => navigation.getCurrentRoute()?.name;
const press = async (name: string, ms: number) => {
  await fireEvent.press(screen.getByRole('button', {name}));
  await passTime(ms);
};
const pressBackKey = async () => {
  await act(() => simulatedPhone.pressBack());
};

/** Each attempt breaks off. */
const breakTransfers = ({faults}: SimulatedSensor) =>
  faults.add({effect: 'drop the link', characteristic: 'f002', isLasting: true});

test('an update covers the app until it is through', async () => {
  await open();
  expect(getPage()).toBe('DFUModal');
  expect(screen.getByText(/^Updating your sensor/)).toBeTruthy();
  expect(screen.getByText(/^\d+%$/)).toBeTruthy();
  await pressBackKey();
  expect(getPage()).toBe('DFUModal');

  while (!screen.queryByText('Update complete!')) {
    await passTime(1000);
  }
  await passTime(3000);
  expect(getPage()).toBe('MainStack');
});

test('a failed update can be tried again', async () => {
  const {sensor, store} = await open(breakTransfers);
  await passTime(5 * MINUTE);
  expect(screen.getByText('Update failed')).toBeTruthy();
  await pressBackKey();
  expect(getPage()).toBe('DFUModal');

  sensor.faults.clear();
  // Somebody else's.
  placeSensor({macAddress: '02:00:00:00:00:09'});
  await press('Try again', 2 * MINUTE);
  expect(store.peripheralStore.currentDevice?.info).toMatchObject({
    id: sensor.macAddress,
    fw: 'B 2.6.8',
  });
  expect(getPage()).toBe('MainStack');
});

test('the next try also helps a connected sensor that could not be updated as it was', async () => {
  await bringFirmware({[IMAGE]: createFirmwareImage('B 2.6.7')});
  const {sensor, store} = await open();
  // It doesn't say how much it has stored.
  sensor.faults.add({effect: 'refuse', exchange: 'read', characteristic: 'baa1', isLasting: true});
  await passTime(MINUTE);
  expect(screen.getByText('Update failed')).toBeTruthy();
  expect(store.peripheralStore.isConnected).toBe(true);

  sensor.faults.clear();
  await bringFirmware({[IMAGE]: createFirmwareImage('B 2.6.8')});
  await press('Try again', 2 * MINUTE);
  expect(store.peripheralStore.currentDevice?.info.fw).toBe('B 2.6.8');
});

test('the next user is not kept by an update that the last one has left', async () => {
  await open(breakTransfers);
  await act(async () => void session.end());
  await passTime(1000);
  expect(getPage()).toBe('MainStack');
});

test('nobody has to stay with a sensor that is gone', async () => {
  const {sensor} = await open(breakTransfers);
  await passTime(5 * MINUTE);
  await act(() => sensor.turn({place: 'away'}));
  await press('Try again', 1000);
  expect(screen.queryByText('Try again')).toBeNull();
  await passTime(2 * MINUTE);
  expect(screen.getByText('Try again')).toBeTruthy();
  await press('Back', 0);
  expect(getPage()).toBe('MainStack');
});

test('with Bluetooth off, the next try switches it on', async () => {
  simulatedPhone.turn({os: 'android'});
  const {store} = await open(breakTransfers);
  await passTime(5 * MINUTE);
  await act(() => simulatedPhone.turn({bluetooth: 'PoweredOff'}));
  await passTime(1000);
  await press('Try again', 2000);
  // Whoever leaves it off may leave the page.
  await press('Not now', 1000);
  expect(screen.getByRole('button', {name: 'Back'})).toBeTruthy();

  await press('Try again', 2000);
  jest.spyOn(bluetooth, 'start').mockRejectedValueOnce(new Error('No Bluetooth'));
  await press('Turn on', 3000);
  expect(screen.getByRole('button', {name: 'Back'})).toBeTruthy();

  await press('Try again', 2000);
  await press('Turn on', 3000);
  expect(simulatedPhone.switches.bluetooth).toBe('PoweredOn');
  expect(store.peripheralStore.isTryingToConnect).toBe(true);
});

test('a sensor that has to be charged first is asked for on the page beneath', async () => {
  await bringFirmware({[IMAGE]: createFirmwareImage('B 2.6.7')});
  const {sensor} = await open();
  await passTime(MINUTE);
  expect(screen.getByText('Update failed')).toBeTruthy();
  await act(() => sensor.turn({battery: 5}));
  await passTime(1000);
  await press('Try again', 1000);
  expect(getPage()).toBe('MainStack');
  expect(screen.getByText(/^Your sensor needs/)).toBeTruthy();
  await act(() => sensor.turn({charger: 'charging'}));
  await passTime(5000);
  expect(getPage()).toBe('DFUModal');
});

test('between two attempts, a weak sensor waits for the charger that was taken away', async () => {
  const {sensor} = await open(weak => {
    weak.turn({battery: 5, charger: 'charging'});
    weak.faults.add({effect: 'refuse', characteristic: 'bad4', isLasting: true});
  });
  await act(() => sensor.turn({charger: 'none'}));
  await passTime(5000);
  expect(getPage()).toBe('MainStack');
  sensor.faults.clear();
  await act(() => sensor.turn({charger: 'charging'}));
  await passTime(5000);
  expect(getPage()).toBe('DFUModal');
});

test('support can be asked, and leads back to the update', async () => {
  await open(breakTransfers);
  await passTime(5 * MINUTE);
  await press('Contact support', 0);
  expect(getPage()).toBe('SettingsStack');
  await act(() => navigation.goBack());
  expect(getPage()).toBe('DFUModal');
});
