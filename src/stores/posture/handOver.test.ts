import type {SimulatedSensor} from '@simulator/sensor/SimulatedSensor';
import {syncWithCloud} from '@simulator/testing/phoneDatabase';
import {placeSensor} from '@simulator/testing/placeSensor';
import {signIn, startAs, startStores} from '@simulator/testing/startStores';
import {inTime, settle, testWorld} from '@simulator/testing/testWorld';
import {Database} from '@/database/Database';
import {BluetoothService} from '@/device/BluetoothService';
import {CLEAR_DATA_COMMAND} from '@/device/gattProfile';
import {ConnectionMode} from '@/device/sensorCodes';
import {bluetooth} from '@/platform/bluetooth';
import {simulatedPhone} from '@/platform/simulatedPhone';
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

const getId = ({userStore}: RootStore) => String(userStore.currentUser?.userId);

test.each([0, 1000, 4000])(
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
    await signIn(store, PAULA);
    await inTime(store.userStore.initUser());
    await syncWithCloud(Database, store);
    await connect(store);
    await syncWithCloud(Database, store);
    expect(countSlouchedHours()).toBe(24);
  },
);

test.each([
  [PAULA, 5, 'without a network', {}],
  ['rita@example.com', 0, 'without a network', {}],
  [PAULA, 5, 'on a full disk, too', {isDiskFull: true}],
  ['rita@example.com', 0, 'on a full disk, too', {isDiskFull: true}],
])('%s finds %i hours of Paula after a log-out %s', async (email, hours, _, more) => {
  const sensor = placeSensor();
  const store = await startAs(PAULA);
  await connect(store);
  await wearAlone(sensor, 5 * HOUR);
  await connect(store);
  simulatedPhone.turn({network: 'offline', ...more});
  await inTime(store.userStore.logoutUser(), 30_000);
  simulatedPhone.turn({network: 'online'});
  await signIn(store, email);
  await inTime(store.userStore.initUser());
  // A full disk has no room to note whose records come next.
  await inTime(Database.verifyUser(getId(store)).catch(() => {}));
  expect(countSlouchedHours()).toBe(hours);
  simulatedPhone.turn({isDiskFull: false});
  await syncWithCloud(Database, store);
  expect(countSlouchedHours()).toBe(hours);
});

test('what the cloud lacks waits with all the rest, also on a full phone, and nobody can read it', async () => {
  const sensor = placeSensor();
  const store = await startAs(PAULA);
  await wearAlone(sensor, 3 * HOUR);
  await connect(store);
  await syncWithCloud(Database, store);
  await wearAlone(sensor, 5 * HOUR);
  await connect(store);
  simulatedPhone.turn({network: 'offline', isDiskFull: true});
  await inTime(store.userStore.logoutUser(), 30_000);
  simulatedPhone.turn({network: 'online', isDiskFull: false});
  const next = await startStores(1000);
  expect(Database.resolutions).toBeUndefined();
  await signIn(next, PAULA);
  await inTime(next.userStore.initUser());
  expect(countSlouchedHours()).toBe(8);
});

test.each(['refuse', 'never answer', 'drop the link'] as const)(
  'what a sensor could not forget before a log-out counts once (%s)',
  async effect => {
    const sensor = placeSensor();
    const store = await startAs(PAULA);
    await connect(store);
    await wearAlone(sensor, 5 * HOUR);
    // The first command begins the download, the second one empties the memory.
    sensor.faults.add({effect, exchange: 'write', characteristic: 'baa2', after: 1});
    await connect(store);
    await inTime(store.userStore.logoutUser(), 30_000);
    sensor.faults.clear();
    await signIn(store, PAULA);
    await inTime(store.userStore.initUser());
    await syncWithCloud(Database, store);
    await connect(store);
    await syncWithCloud(Database, store);
    expect(countSlouchedHours()).toBe(5);
  },
);

describe('posture whose download breaks off outlives an exercise, which counts as none itself,', () => {
  const calibrate = async (sensor: SimulatedSensor, {peripheralStore}: RootStore) => {
    sensor.turn({posture: 'upright'});
    void peripheralStore.currentDevice?.session.calibrate();
    await settle(5000);
  };
  /** Begins it while the posture is on its way, and exercises on without the phone. */
  const exercise = async (sensor: SimulatedSensor, store: RootStore) => {
    void store.peripheralStore.connectWithRetries({retries: 1, mode: ConnectionMode.MSK});
    await settle(5000);
    await calibrate(sensor, store);
    await wearAlone(sensor, 3 * HOUR);
  };
  const startWithPosture = async () => {
    const sensor = placeSensor();
    const store = await startAs(PAULA);
    await connect(store);
    await wearAlone(sensor, 24 * HOUR);
    return {sensor, store};
  };

  test.each([
    ['a broken link', {effect: 'drop the link', after: 200}],
    ['a lost packet', {effect: 'never answer'}],
  ] as const)('after %s', async (_, fault) => {
    const {sensor, store} = await startWithPosture();
    sensor.faults.add({...fault, exchange: 'notify', characteristic: 'baa4'});
    await exercise(sensor, store);
    await connect(store);
    await syncWithCloud(Database, store);
    expect(countSlouchedHours()).toBe(24);
  });

  test('also if the sensor then refuses to forget them', async () => {
    const {sensor, store} = await startWithPosture();
    sensor.faults.add({effect: 'never answer', exchange: 'notify', characteristic: 'baa4'});
    await exercise(sensor, store);
    sensor.faults.clear();
    sensor.faults.add({effect: 'refuse', exchange: 'write', characteristic: 'baa2', after: 1});
    const search = {retries: 1, mode: ConnectionMode.POSTURE};
    await inTime(store.peripheralStore.connectWithRetries(search), 60_000);
    await calibrate(sensor, store);
    await wearAlone(sensor, HOUR);
    await connect(store);
    await syncWithCloud(Database, store);
    expect(countSlouchedHours()).toBe(25);
  });

  test('and is forgotten once another phone has fetched it', async () => {
    const {sensor, store} = await startWithPosture();
    sensor.faults.add({effect: 'never answer', exchange: 'notify', characteristic: 'baa4'});
    await exercise(sensor, store);
    await inTime(bluetooth.connect(sensor.id));
    await inTime(bluetooth.discoverServices(sensor.id));
    const {command = '', ...place} = CLEAR_DATA_COMMAND;
    await inTime(bluetooth.write(sensor.id, place, command));
    await bluetooth.disconnect(sensor.id);
    await wearAlone(sensor, 3 * HOUR);
    await connect(store);
    await syncWithCloud(Database, store);
    expect(countSlouchedHours()).toBe(0);
  });
});
