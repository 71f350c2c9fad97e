import {PROFILE} from '@simulator/sensor/profile';
import type {SensorFault} from '@simulator/sensor/SensorFaults';
import type {SimulatedSensor} from '@simulator/sensor/SimulatedSensor';
import {placeSensor} from '@simulator/testing/placeSensor';
import {startStores} from '@simulator/testing/startStores';
import {settle, testWorld} from '@simulator/testing/testWorld';
import {Database} from '@/database/Database';
import {BluetoothService} from '@/device/BluetoothService';
import {ConnectionMode} from '@/device/sensorCodes';
import {session} from '@/services/session';
import {initializeFgScan} from './initializeFgScan';
import type {PeripheralStore} from './PeripheralStore';

const SECOND = 1000;

testWorld.renewForEachTest();
// What a lost sensor still owed.
beforeEach(() => jest.spyOn(console, 'warn').mockImplementation(() => {}));
afterEach(() => BluetoothService.stop());

interface Situation {
  isNew?: boolean;
  prepare?: (store: PeripheralStore, sensor: SimulatedSensor) => Promise<void>;
  /** What the page asks for. */
  begin: (store: PeripheralStore) => unknown;
}

const {POSTURE, MSK} = ConnectionMode;

const SITUATIONS: Record<string, Situation> = {
  'at the start of the app': {begin: store => store.connectWithRetries()},
  'after "Connect" on the posture home': {
    begin: store => store.connectWithRetries({retries: 6, mode: POSTURE}),
  },
  'during a pairing': {
    isNew: true,
    begin: store => store.connectWithRetries({retries: 3, mode: POSTURE}),
  },
  'back from an exercise': {
    prepare: store => store.connectWithRetries({retries: 1, mode: MSK}),
    begin: store => store.currentDevice?.setMode(POSTURE).catch(() => {}),
  },
  'back in the foreground': {
    prepare: async (store, sensor) => {
      await store.connectWithRetries();
      sensor.turn({place: 'away'});
      await settle(SECOND);
      sensor.turn({place: 'near'});
    },
    begin: store => initializeFgScan(store.userStore, store, true),
  },
};

/** All that the phone has asked of the sensor. */
const listExchanges = ({log}: SimulatedSensor): Omit<SensorFault, 'effect'>[] => [
  {exchange: 'connect'},
  ...Object.entries(PROFILE).flatMap(([characteristic, {name}]) =>
    (['read', 'write', 'subscribe', 'unsubscribe'] as const)
      .filter(exchange => log.titles.includes(`${exchange} ${name}`))
      .map(exchange => ({exchange, characteristic})),
  ),
];

const countIntervals = () => Database.intervals?.getIntervals().length ?? 0;

/** Gives the app a minute. A sensor that it has let go by then is found at the next return to the app. */
async function tryOut({isNew = false, prepare, begin}: Situation, ...faults: SensorFault[]) {
  Database.clearDatabase();
  const sensor = placeSensor();
  const {peripheralStore: store, userStore} = await startStores();
  const pairedDevices = isNew ? [] : [{[sensor.id]: {name: sensor.name}}];
  await userStore.setSignedInUser({userId: 1, pairedDevices});
  void prepare?.(store, sensor);
  await settle(5 * SECOND);
  sensor.log.entries = [];
  sensor.faults.list = faults;
  void begin(store);
  await settle(60 * SECOND);

  const isShownAsItIs = store.isConnected === sensor.isConnected;
  initializeFgScan(userStore, store, true);
  await settle(5 * SECOND);
  if (!store.currentDevice?.session.isCalibrated) {
    // The page asks for it after an exercise.
    void store.currentDevice?.session.calibrate();
  }
  const before = countIntervals();
  await settle(15 * SECOND);
  const outcome = {isShownAsItIs, isRecorded: countIntervals() > before};
  await session.end();
  await settle(SECOND);
  testWorld.surroundings.clear();
  return {outcome, exchanges: listExchanges(sensor)};
}

const WELL = {isShownAsItIs: true, isRecorded: true};

test.each(Object.entries(SITUATIONS))(
  '%s posture is recorded or the sensor let go, whatever goes wrong between the two',
  async (_, situation) => {
    await Database.openLocalConnection();
    const {outcome: normal, exchanges} = await tryOut(situation);
    expect(normal).toEqual(WELL);
    for (const exchange of exchanges) {
      for (const effect of ['refuse', 'drop the link', 'never answer', 'halve'] as const) {
        const fault = {...exchange, effect};
        const {outcome} = await tryOut(situation, fault);
        expect({fault, outcome}).toEqual({fault, outcome: WELL});
      }
    }
  },
  120 * SECOND,
);
