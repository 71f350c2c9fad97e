import type {SensorSwitches} from '@simulator/sensor/SimulatedSensor';
import {freeze} from '@simulator/testing/freeze';
import {placeSensor} from '@simulator/testing/placeSensor';
import {startStores} from '@simulator/testing/startStores';
import {inTime, settle, testWorld} from '@simulator/testing/testWorld';
import {BluetoothService} from '@/device/BluetoothService';
import {ConnectionMode} from '@/device/sensorCodes';
import {appState} from '@/platform/appState';
import {bluetooth} from '@/platform/bluetooth';
import {files} from '@/platform/files';
import {type PhoneSwitches, simulatedPhone} from '@/platform/simulatedPhone';
import {session} from '@/services/session';
import {sleep} from '@/utils/sleep';
import {initializeFgScan} from './initializeFgScan';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const MINE = '02:00:00:00:00:01';
const THEIRS = '02:00:00:00:00:09';

testWorld.renewForEachTest();
// What a lost sensor still owed.
beforeEach(() => jest.spyOn(console, 'warn').mockImplementation(() => {}));
afterEach(() => BluetoothService.stop());

const paired = (...ids: string[]) => ids.map(id => ({[id]: {hw: '2.0', fw: 'B 2.6.8', name: ''}}));

const start = async (pairedDevices = paired(MINE)) => {
  const {userStore, peripheralStore} = await startStores();
  await userStore.setSignedInUser({userId: 1, pairedDevices});
  return {
    userStore,
    store: peripheralStore,
    connect: (retries = 1) => inTime(peripheralStore.connectWithRetries({retries}), 3 * MINUTE),
    comeToForeground: async () => {
      initializeFgScan(userStore, peripheralStore, true);
      await settle(MINUTE);
    },
  };
};

test.each([ConnectionMode.POSTURE, ConnectionMode.MSK])(
  'a sensor can be used in mode %s when the phone is full',
  async mode => {
    const sensor = placeSensor();
    const {store} = await start();
    simulatedPhone.turn({isDiskFull: true});
    await inTime(store.connectWithRetries({retries: 1, mode}), MINUTE);
    expect(store.currentDevice?.settings.connectionMode).toBe(mode);
    expect(sensor.log.titles).toContain('notify angle');
    expect(store).toMatchObject({isTryingToConnect: false, connectAttempts: 0});
  },
);

describe.each(['android', 'ios'] as const)('on %s', os => {
  beforeEach(() => simulatedPhone.turn({os}));

  test('a new sensor is found, brought up and paired', async () => {
    placeSensor({firmware: 'B 2.6.8'});
    const {store, userStore, connect} = await start([]);
    await connect();
    expect(store.currentDevice?.info).toMatchObject({id: MINE, fw: 'B 2.6.8'});
    expect(userStore.pairedDevices).toEqual([{[MINE]: expect.objectContaining({fw: 'B 2.6.8'})}]);
    expect(store).toMatchObject({isTryingToConnect: false, connectAttempts: 0});
  });

  test.each([
    ['beside another one of the household', paired(MINE)],
    ['while their other one is away', paired('02:00:00:00:00:05', MINE)],
  ])('the user’s own sensor is found %s', async (_, pairedDevices) => {
    placeSensor({macAddress: THEIRS});
    placeSensor();
    const {store, connect} = await start(pairedDevices);
    await connect();
    expect([...store.connectedDevices.keys()]).toEqual([MINE]);
  });

  test.each<[string, Partial<SensorSwitches>, Partial<PhoneSwitches>]>([
    ['the sensor is off', {isOn: false}, {}],
    ['the sensor is away', {place: 'away'}, {}],
    ['another phone has the sensor', {isTaken: true}, {}],
    ['Bluetooth is off', {}, {bluetooth: 'PoweredOff'}],
    ['the user has refused the permissions', {}, {grantsPermissions: false}],
  ])('while %s nothing connects, and afterwards the next chance is taken', async (...trouble) => {
    const [, sensorTrouble, phoneTrouble] = trouble;
    const sensor = placeSensor();
    const {switches} = sensor;
    sensor.turn(sensorTrouble);
    simulatedPhone.turn(phoneTrouble);
    const {store, connect, comeToForeground} = await start();
    await connect(3);
    await comeToForeground();
    expect(store).toMatchObject({isTryingToConnect: false, connectAttempts: 1});
    sensor.turn(switches);
    simulatedPhone.reset();
    simulatedPhone.turn({os});
    await comeToForeground();
    expect(store.isConnected).toBe(true);
    expect(store.connectAttempts).toBe(0);
  });
});

describe.each(['android', 'ios'] as const)(
  'on %s, after the app was frozen during a search',
  os => {
    beforeEach(() => simulatedPhone.turn({os}));

    test.each([500, 5000, 9900, 15_000])(
      'of %i ms, its user finds the sensor connected',
      async time => {
        const sensor = placeSensor({isOn: false});
        const {store, userStore} = await start();
        const stop = appState.subscribe(state =>
          initializeFgScan(userStore, store, state === 'active'),
        );
        void store.connectWithRetries();
        await settle(time);
        await freeze(8 * HOUR, () => sensor.turn({isOn: true}));
        await settle(20_000);
        stop();
        expect(store).toMatchObject({isConnected: true, connectAttempts: 0});
      },
    );
  },
);

test('an iPhone that connects by itself in the morning keeps the sensor', async () => {
  const sensor = placeSensor({isOn: false});
  const {store, userStore} = await start();
  initializeFgScan(userStore, store, true);
  await settle(5000);
  simulatedPhone.turn({appState: 'background'});
  await freeze(8 * HOUR, () => sensor.turn({isOn: true}));
  await settle(MINUTE);
  expect(store.isConnected).toBe(true);
  expect(sensor.log.titles.filter(title => title === 'connect')).toHaveLength(1);
});

test.each([5000, 12_000, 19_000])(
  'on an iPhone one attempt finds a sensor that is switched on after %i ms',
  async time => {
    const sensor = placeSensor({isOn: false});
    const {store} = await start();
    void store.connectWithRetries();
    await settle(time);
    sensor.turn({isOn: true});
    await settle(5000);
    expect(store.isConnected).toBe(true);
  },
);

test('a new sensor that fails between its connection and its first read is found again', async () => {
  placeSensor();
  const {store, connect} = await start([]);
  jest.spyOn(bluetooth, 'discoverServices').mockRejectedValueOnce(new Error('Busy'));
  await connect(2);
  expect(store.isConnected).toBe(true);
});

test('a link that breaks during the look for new firmware leaves a new sensor paired', async () => {
  const sensor = placeSensor({firmware: 'B 2.6.7'});
  const {userStore, connect} = await start([]);
  jest.spyOn(files, 'getSize').mockImplementation(async () => {
    sensor.turn({place: 'away'});
    await sleep(1000);
    return 0;
  });
  await connect();
  expect(userStore.hasPaired).toBe(true);
});

test('a sensor in use is not brought up again, but gets into the wanted mode', async () => {
  const sensor = placeSensor();
  const {connect, store} = await start();
  await connect();
  await inTime(store.connectWithRetries({retries: 1, mode: ConnectionMode.MSK}), 1000);
  expect(store.currentDevice?.settings.connectionMode).toBe(ConnectionMode.MSK);
  expect(sensor.log.titles.filter(title => title === 'read firmware version')).toHaveLength(1);
});

test('a failure counts as soon as somebody waits for the silent search', async () => {
  placeSensor({isOn: false});
  const {store, userStore, connect} = await start();
  initializeFgScan(userStore, store, true);
  await settle(1000);
  await connect();
  expect(store).toMatchObject({isTryingToConnect: false, connectAttempts: 1});
});

test.each([500, 5000])(
  'a search that is given up after %p ms doesn’t hold up the next one',
  async time => {
    placeSensor({macAddress: THEIRS});
    const {store} = await start();
    void store.connectWithRetries({retries: 3});
    await settle(time);
    store.updateCancelConnectWithRetries(true);
    void store.disconnect();
    expect(store.isTryingToConnect).toBe(false);
    await inTime(store.connectWithRetries({retries: 1, id: [THEIRS]}), 4000);
    expect(store.isConnected).toBe(true);
    await settle(MINUTE);
    expect(store.isConnected).toBe(true);
    expect(store).toMatchObject({isTryingToConnect: false, connectAttempts: 0});
  },
);

test('whoever signs out leaves no sensor to the next person', async () => {
  placeSensor();
  const {store, connect} = await start();
  await connect();
  await session.end();
  await settle();
  expect(store.connectedDevices.size).toBe(0);
});

test('on Android the user’s sensor is found among many others, though scans are few', async () => {
  simulatedPhone.turn({os: 'android'});
  for (let other = 10; other < 20; other += 1) {
    placeSensor({macAddress: `02:00:00:00:00:${other}`});
  }
  placeSensor();
  const {store, connect} = await start();
  await connect();
  expect([...store.connectedDevices.keys()]).toEqual([MINE]);
});

test('a sensor that is dropped while it changes its mode stays away', async () => {
  const sensor = placeSensor();
  const {store, connect} = await start();
  await connect();
  void store.currentDevice?.setMode(ConnectionMode.MSK).catch(() => {});
  await settle(20);
  void store.disconnect();
  await settle(MINUTE);
  expect(sensor.isConnected).toBe(false);
});

test('a sensor that ends its live intervals by itself is heard again on Android, which says nothing', async () => {
  simulatedPhone.turn({os: 'android'});
  const sensor = placeSensor();
  const {connect} = await start();
  await connect();
  sensor.faults.add({effect: 'fall silent', exchange: 'notify', characteristic: 'baa5'});
  await settle(2 * MINUTE);
  sensor.log.entries = [];
  await settle(MINUTE);
  expect(sensor.log.titles).toContain('notify interval');
});

test.each([
  ['the mode that it refused at first', 'refuse', 'write', 'bab2'],
  ['live intervals that it ended by itself', 'fall silent', 'notify', 'baa5'],
] as const)(
  'a sensor in use is connected anew for %s',
  async (_, effect, exchange, characteristic) => {
    const sensor = placeSensor();
    const {store} = await start();
    await inTime(store.connectWithRetries({retries: 1, mode: ConnectionMode.MSK}), MINUTE);
    const first = store.currentDevice;
    sensor.faults.add({effect, exchange, characteristic, isLasting: true});
    void first?.setMode(ConnectionMode.POSTURE).catch(() => {});
    await settle(2000);
    void first?.session.calibrate().catch(() => {});
    await settle(15_000);
    sensor.faults.clear();
    await settle(30_000);
    expect(store.currentDevice).not.toBe(first);
    expect(store.currentDevice?.settings.connectionMode).toBe(ConnectionMode.POSTURE);
  },
);

describe('a sensor that measures without telling', () => {
  const silence = {
    effect: 'never answer',
    exchange: 'notify',
    characteristic: 'baa5',
    isLasting: true,
  } as const;

  test.each(['android', 'ios'] as const)('is connected anew on %s', async os => {
    simulatedPhone.turn({os});
    const sensor = placeSensor();
    const {store, connect} = await start();
    await connect();
    const first = store.currentDevice;
    await settle(HOUR);
    sensor.faults.add(silence);
    while (store.currentDevice === first) {
      await settle(1000);
    }
    sensor.faults.clear();
    await settle(MINUTE);
    expect(store.currentDevice?.data.hasMeasured).toBe(true);
  });

  test('is left alone if that doesn’t help, until its user is back', async () => {
    const sensor = placeSensor();
    const {store, connect, comeToForeground} = await start();
    await connect();
    sensor.faults.add(silence);
    await settle(10 * MINUTE);
    expect(store).toMatchObject({isConnected: false, isTryingToConnect: false, isLeftAlone: true});
    expect(sensor.isConnected).toBe(false);
    expect(sensor.log.titles.filter(title => title === 'connect')).toHaveLength(2);
    await comeToForeground();
    expect(store).toMatchObject({isConnected: true, isLeftAlone: false});
  });

  test('is left alone also if it ends its live intervals at each connection', async () => {
    const sensor = placeSensor();
    const {store, connect} = await start();
    await connect();
    sensor.faults.add({...silence, effect: 'fall silent'});
    await settle(2 * MINUTE);
    expect(store).toMatchObject({isConnected: false, isLeftAlone: true});
  });

  test.each([
    ['on its charger', {charger: 'charged'}, {}],
    ['without a calibration', {}, {isCalibrated: false}],
  ] as const)('has nothing to tell %s', async (_, switches, setup) => {
    const sensor = placeSensor({...switches, ...setup});
    const {store, connect} = await start();
    await connect();
    const first = store.currentDevice;
    await settle(HOUR);
    expect(store.currentDevice).toBe(first);
    expect(sensor.isConnected).toBe(true);
  });
});
