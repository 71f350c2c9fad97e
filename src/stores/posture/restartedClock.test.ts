import type {SensorFault} from '@simulator/sensor/SensorFaults';
import {placeSensor} from '@simulator/testing/placeSensor';
import {startAs} from '@simulator/testing/startStores';
import {inTime, settle, testWorld} from '@simulator/testing/testWorld';
import {Database} from '@/database/Database';
import {BluetoothService} from '@/device/BluetoothService';
import {PostureState} from '@/device/sensorCodes';

testWorld.renewForEachTest();
beforeEach(async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  await Database.openLocalConnection();
  Database.clearDatabase();
});
afterEach(() => BluetoothService.stop());

const goTo = (hour: number, minute = 0) => jest.setSystemTime(new Date(2027, 0, 4, hour, minute));

/** Hours of the day in which somebody slouched for more than a minute. */
const getSlouchedHours = () => {
  const hours = (Database.intervals?.getIntervals() ?? [])
    .filter(({postureState}) => postureState === PostureState.Slouch)
    .map(({startDate}) => new Date(startDate).getHours());
  return [...new Set(hours)].filter(hour => hours.filter(one => one === hour).length > 6);
};

const UNTOLD_AMOUNT = {effect: 'refuse', exchange: 'read', characteristic: 'baa1'} as const;

/** Syncs at 8, slouches from 10 to 11 away from the phone, and switches the sensor off until 14. */
async function begin() {
  goTo(8);
  const sensor = placeSensor({isOn: false});
  sensor.turn({isOn: true});
  const {peripheralStore} = await startAs('paula@example.com');
  const connect = () => inTime(peripheralStore.connectWithRetries({retries: 1}), 60_000);
  await connect();
  sensor.turn({place: 'away'});
  goTo(10);
  sensor.turn({posture: 'slouching'});
  goTo(11);
  sensor.turn({isOn: false, posture: 'upright'});
  goTo(14);
  sensor.turn({isOn: true});
  return {sensor, peripheralStore, connect};
}

test.each<[string, SensorFault]>([
  ['breaks off', {effect: 'drop the link', exchange: 'notify', characteristic: 'baa4'}],
  ['doesn’t tell how much is stored', {...UNTOLD_AMOUNT, isLasting: true}],
])(
  'when the first connection after a restart %s, all that the sensor has recorded still counts in its hour',
  async (_, fault) => {
    const {sensor, peripheralStore, connect} = await begin();
    goTo(17);
    sensor.turn({place: 'near'});
    sensor.faults.add(fault);
    void peripheralStore.connectWithRetries({retries: 1});
    await settle(2000);

    sensor.turn({place: 'away', posture: 'slouching'});
    await settle(60_000);
    goTo(18);
    sensor.turn({posture: 'upright'});
    sensor.faults.clear();
    goTo(20);
    sensor.turn({place: 'near'});
    await connect();
    expect(getSlouchedHours()).toEqual([10, 17]);
  },
);

test('a second try at the same connection dates nothing by the new clock', async () => {
  const {sensor, connect} = await begin();
  sensor.turn({charger: 'charging'});
  goTo(17);
  sensor.turn({place: 'near'});
  sensor.faults.add(UNTOLD_AMOUNT);
  await connect();
  expect(getSlouchedHours()).toEqual([10]);
});

describe('what was recorded before a restart never counts by the new clock', () => {
  test('if the first download after it was incomplete', async () => {
    const {sensor, connect} = await begin();
    sensor.turn({charger: 'charging', place: 'near'});
    sensor.faults.add({effect: 'halve', exchange: 'notify', characteristic: 'baa4'});
    await connect();
    await settle(5000);
    sensor.turn({place: 'away'});
    await settle(60_000);
    goTo(20);
    sensor.turn({place: 'near'});
    await connect();
    expect(getSlouchedHours()).toEqual([10]);
  });

  test.each([5, 120])('if no phone had read that of the %i minutes before', async minutes => {
    const {sensor, peripheralStore} = await begin();
    sensor.turn({posture: 'slouching'});
    goTo(14, minutes);
    sensor.turn({isOn: false, posture: 'upright'});
    goTo(18);
    sensor.turn({isOn: true, place: 'near'});
    sensor.faults.add({effect: 'drop the link', exchange: 'notify', characteristic: 'baa4'});
    await inTime(peripheralStore.connectWithRetries({retries: 2}), 60_000);
    expect(getSlouchedHours()).toEqual([10]);
  });

  test('if the sensor was gone as soon as it had forgotten all', async () => {
    const {sensor, peripheralStore, connect} = await begin();
    goTo(17);
    sensor.turn({place: 'near'});
    // After three commands: the clock is clean, send all, delete.
    const command = {exchange: 'write', characteristic: 'baa2'} as const;
    sensor.faults.add({...command, effect: 'drop the link', after: 3});
    void peripheralStore.connectWithRetries({retries: 1});
    await settle(2000);
    sensor.turn({place: 'away', posture: 'slouching'});
    await settle(60_000);
    goTo(18);
    sensor.turn({isOn: false, posture: 'upright'});
    goTo(20);
    sensor.turn({isOn: true, place: 'near'});
    await connect();
    expect(getSlouchedHours()).toEqual([10, 17]);
  });
});
