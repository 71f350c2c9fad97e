import type {SimulatedSensor} from '@simulator/sensor/SimulatedSensor';
import {placeSensor} from '@simulator/testing/placeSensor';
import {signIn, startAs} from '@simulator/testing/startStores';
import {inTime, settle, testWorld} from '@simulator/testing/testWorld';
import {Database} from '@/database/Database';
import {BluetoothService} from '@/device/BluetoothService';
import type {RootStore} from '@/stores/RootStore';

const PAULA = 'paula@example.com';
const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

testWorld.renewForEachTest();
beforeEach(async () => {
  jest.setSystemTime(new Date(2027, 0, 4, 20));
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  await Database.openLocalConnection();
  Database.clearDatabase();
});
afterEach(() => BluetoothService.stop());

const connect = ({peripheralStore}: RootStore) =>
  inTime(peripheralStore.connectWithRetries({retries: 1}), 60_000);

/** Slouching, for so long, which the sensor keeps until a phone is near. */
const wearAlone = async (sensor: SimulatedSensor, ms: number) => {
  sensor.turn({place: 'away', posture: 'slouching'});
  jest.setSystemTime(Date.now() + ms);
  sensor.turn({place: 'near'});
  await settle(1000);
};

/** Without the minutes that the sensor reports live. */
const countSlouchedHours = () => {
  const days = Database.resolutions?.getAllDailyStats() ?? [];
  return Math.floor(days.reduce((sum, {slouchTimeInSec}) => sum + slouchTimeInSec, 0) / 3600);
};

const sync = async ({userStore}: RootStore) =>
  inTime(
    Database.syncRemoteData(() => {}, String(userStore.currentUser?.userId)),
    60_000,
  );

test.each([0, 300, 1000, 2000, 4000, 8000])(
  'a log-out %i ms after the sensor was found loses nothing that it has stored, and doubles nothing',
  async wait => {
    const sensor = placeSensor();
    const store = await startAs(PAULA);
    await connect(store);
    await wearAlone(sensor, 24 * HOUR);
    testWorld.faults['POST /firestore'] = {delay: 3000};
    void store.peripheralStore.connectWithRetries({retries: 1});
    await settle(wait);
    await inTime(store.userStore.logoutUser(), 30_000);
    testWorld.faults = {};
    expect(countSlouchedHours()).toBe(0);
    await signIn(store, PAULA);
    await inTime(store.userStore.initUser());
    await sync(store);
    await connect(store);
    await sync(store);
    expect(countSlouchedHours()).toBe(24);
  },
);
