import type {SensorFault} from '@simulator/sensor/SensorFaults';
import type {SimulatedSensor} from '@simulator/sensor/SimulatedSensor';
import {placeSensor} from '@simulator/testing/placeSensor';
import {startAs, startStores} from '@simulator/testing/startStores';
import {inTime, settle, testWorld} from '@simulator/testing/testWorld';
import {Database} from '@/database/Database';
import {BluetoothService} from '@/device/BluetoothService';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {useOnDayChange} from '@/services/dayChange/useOnDayChange';
import type {RootStore} from '@/stores/RootStore';
import {getStartOfDay} from '@/utils/dateUtils';

const MINUTE = 60_000;

testWorld.renewForEachTest();
beforeEach(async () => {
  jest.setSystemTime(new Date(2027, 0, 4, 9));
  // What a lost sensor still owed.
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  await Database.openLocalConnection();
  Database.clearDatabase();
});
afterEach(() => BluetoothService.stop());

const connect = async ({peripheralStore}: RootStore) => {
  await inTime(peripheralStore.connectWithRetries({retries: 1}), 40_000);
};

/** Both for so many minutes, which the sensor keeps until a phone is near. */
const wearAlone = async (sensor: SimulatedSensor, slouching: number, upright: number) => {
  sensor.turn({place: 'away', posture: 'slouching'});
  jest.setSystemTime(Date.now() + slouching * MINUTE);
  sensor.turn({posture: 'upright'});
  jest.setSystemTime(Date.now() + upright * MINUTE);
  sensor.turn({place: 'near'});
  await settle(1000);
};

const countSlouchedMinutes = () => {
  const days = Database.resolutions?.getAllDailyStats() ?? [];
  return days.reduce((sum, {slouchTimeInSec}) => sum + slouchTimeInSec, 0) / 60;
};

const fail = (effect: SensorFault['effect'], fault: Omit<SensorFault, 'effect'>) => ({
  name: `"${effect}" at ${fault.exchange} ${fault.characteristic}, ${fault.after ?? 0} later`,
  begin: (sensor: SimulatedSensor) => sensor.faults.add({effect, ...fault}),
});
const PACKETS = {exchange: 'notify', characteristic: 'baa4'} as const;
const COMMANDS = {exchange: 'write', characteristic: 'baa2'} as const;

test.each([
  fail('refuse', {exchange: 'read', characteristic: 'baa1'}),
  fail('halve', {exchange: 'read', characteristic: 'baa6'}),
  fail('never answer', COMMANDS),
  fail('drop the link', {...PACKETS, after: 5}),
  fail('refuse', PACKETS),
  fail('refuse', {...PACKETS, after: 4}),
  fail('halve', {...PACKETS, after: 2}),
  fail('halve', {...PACKETS, after: 8}),
  fail('delay', {...PACKETS, after: 2}),
  fail('refuse', {...COMMANDS, after: 1}),
  fail('drop the link', {...COMMANDS, after: 2}),
  {name: 'a full disk', begin: () => simulatedPhone.turn({isDiskFull: true})},
  {name: 'the end of the app', begin: () => void setTimeout(startStores, 1000)},
  {name: 'the end of the app while it counts', begin: () => void setTimeout(startStores, 3000)},
])('$name costs no stored minute and counts none twice', async ({begin}) => {
  const sensor = placeSensor();
  const store = await startAs('paula@example.com');
  await connect(store);
  await wearAlone(sensor, 20, 5);
  begin(sensor);
  await connect(store);
  sensor.faults.clear();
  simulatedPhone.turn({isDiskFull: false});
  const next = await startStores();
  for (let connection = 0; connection < 2; connection += 1) {
    await wearAlone(sensor, 10, 0);
    await connect(next);
  }
  expect(countSlouchedMinutes()).toBe(40);
});

test('what the sensor says while the phone is full counts as soon as there is room', async () => {
  placeSensor({posture: 'slouching'});
  await connect(await startAs('paula@example.com'));
  await settle(MINUTE);
  const before = countSlouchedMinutes();
  simulatedPhone.turn({isDiskFull: true});
  await settle(10 * MINUTE);
  simulatedPhone.turn({isDiskFull: false});
  await settle(MINUTE);
  expect(countSlouchedMinutes() - before).toBe(11);
});

test('testers can make up the same day as often as they like', async () => {
  const {postureStore} = await startAs('paula@example.com');
  const startDate = getStartOfDay();
  const input = {startDate, slouchTimeInSec: 1200, vibrationCounter: 0, goal: 90};
  for (const upTimeInSec of [5400, 3600]) {
    await postureStore.setQaIntervals({...input, upTimeInSec});
  }
  expect(Database.resolutions?.getAllDailyStats()).toMatchObject([{upTimeInSec: 3600}]);
  expect(Database.intervals?.getIntervals()).toHaveLength(480);
  expect(Database.goals?.getAll()).toEqual([{dayId: startDate, goal: 90}]);
  expect(postureStore.uptimeGoalManager.uptimeData).toMatchObject({goalInMin: 90});
});

test('a day that meets the goal raises the next one', async () => {
  const stop = useOnDayChange.start();
  const sensor = placeSensor();
  const store = await startAs('paula@example.com');
  const {uptimeGoalManager} = store.postureStore;
  await wearAlone(sensor, 30, 60);
  await connect(store);
  expect(uptimeGoalManager).toMatchObject({goalReached: true, uptimeData: {goalInMin: 60}});
  sensor.turn({place: 'away'});
  jest.setSystemTime(new Date(2027, 0, 5, 8));
  simulatedPhone.turn({appState: 'background'});
  simulatedPhone.turn({appState: 'active'});
  expect(uptimeGoalManager).toMatchObject({
    goalReached: false,
    uptimeData: {goalInMin: 90, upTimeInSec: 0, timeStampGoal: '2027-01-05'},
  });
  stop();
});
