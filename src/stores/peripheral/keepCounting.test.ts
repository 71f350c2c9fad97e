import type {SensorFault} from '@simulator/sensor/SensorFaults';
import type {SimulatedSensor} from '@simulator/sensor/SimulatedSensor';
import {bringFirmware} from '@simulator/testing/bringFirmware';
import {placeSensor} from '@simulator/testing/placeSensor';
import {startStores} from '@simulator/testing/startStores';
import {settle, testWorld} from '@simulator/testing/testWorld';
import {BluetoothService} from '@/device/BluetoothService';
import {ConnectionMode} from '@/device/sensorCodes';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {session} from '@/services/session';
import type {PeripheralStore} from './PeripheralStore';

const SECOND = 1000;
const MINUTE = 60 * SECOND;

testWorld.renewForEachTest();
beforeEach(() => {
  simulatedPhone.turn({os: 'android'});
  // What a lost sensor still owed.
  jest.spyOn(console, 'warn').mockImplementation(() => {});
});
afterEach(() => BluetoothService.stop());

const isCounting = () => simulatedPhone.switches.backgroundNotice !== '';
const leaveApp = () => simulatedPhone.turn({appState: 'background'});
const returnToApp = () => simulatedPhone.turn({appState: 'active'});

const connect = async (sensor: SimulatedSensor, mode = ConnectionMode.POSTURE) => {
  const {userStore, peripheralStore} = await startStores();
  await userStore.setSignedInUser({userId: 1, pairedDevices: [{[sensor.macAddress]: {name: ''}}]});
  void peripheralStore.connectWithRetries({retries: 1, mode});
  return peripheralStore;
};

test.each<[string, (store: PeripheralStore) => unknown]>([
  ['goes on to exercises', store => store.currentDevice?.setMode(ConnectionMode.MSK)],
  ['lets go of the sensor', store => store.disconnect()],
  ['signs out', () => session.end()],
])('the app works in the background from the connection until the user %s', async (_, end) => {
  const store = await connect(placeSensor());
  expect(isCounting()).toBe(false);
  await settle(5 * SECOND);
  expect(isCounting()).toBe(true);
  await Promise.all([end(store), settle(5 * SECOND)]);
  expect(isCounting()).toBe(false);
});

test('a sensor without a calibration counts nothing, so nothing is said about it', async () => {
  const store = await connect(placeSensor({isCalibrated: false}));
  await settle(5 * SECOND);
  expect(store.isConnected).toBe(true);
  expect(isCounting()).toBe(false);
  void store.currentDevice?.session.calibrate();
  await settle(0.5 * SECOND);
  // The calibration ends in the pocket, where no work could begin.
  leaveApp();
  await settle(MINUTE);
  expect(isCounting()).toBe(true);
});

test.each([
  ['hears the sensor that it finds', {}, true],
  ['ends its work when it finds none', {isOn: false}, false],
])('an app that its user leaves during a search %s', async (_, switches, isFound) => {
  await connect(placeSensor(switches));
  leaveApp();
  expect(isCounting()).toBe(true);
  await settle(3 * MINUTE);
  expect(isCounting()).toBe(isFound);
});

test.each<[string, string, SensorFault[]]>([
  [
    'has been connected anew',
    'B 2.6.8',
    [
      {effect: 'fall silent', exchange: 'notify', characteristic: 'baa5'},
      {effect: 'never answer', exchange: 'subscribe', characteristic: 'baa5'},
    ],
  ],
  ['has got new firmware', 'B 2.6.7', [{effect: 'delay', characteristic: 'f002'}]],
])('in the background, a sensor is also heard when it %s', async (_, firmware, faults) => {
  await bringFirmware();
  const sensor = placeSensor({firmware});
  const store = await connect(sensor);
  await settle(2 * SECOND);
  const first = store.currentDevice;
  sensor.faults.list = faults;
  leaveApp();
  await settle(5 * MINUTE);
  expect(store.currentDevice).toBeDefined();
  expect(store.currentDevice).not.toBe(first);
  expect(isCounting()).toBe(true);
});

test('what Android refuses in the background begins when the user is back', async () => {
  leaveApp();
  await settle(10 * SECOND);
  await connect(placeSensor());
  await settle(10 * SECOND);
  expect(isCounting()).toBe(false);
  returnToApp();
  expect(isCounting()).toBe(true);
});
