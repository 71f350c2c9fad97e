import type {SimulatedSensor} from '@simulator/sensor/SimulatedSensor';
import {placeSensor} from '@simulator/testing/placeSensor';
import {inTime} from '@simulator/testing/testWorld';
import {LAST_DEVICE_SYNC_COUNTER, LAST_DEVICE_SYNC_DATE} from '@/constants/storageKeys';
import {bluetooth} from '@/platform/bluetooth';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {sleep} from '@/utils/sleep';
import type {IntervalBits} from './intervals';
import {ConnectionMode} from './sensorCodes';
import type {PostureSettings} from './sensorSettings';
import {TavoDevice} from './TavoDevice';
import type {OfflineDataSource, PostureReceiver} from './TavoDeviceData';
import type {UserConfigSync} from './TavoDeviceSettings';

const SECOND = 1000;
const HOUR = 3_600_000;
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);

/** Keeps what sensors deliver, on a slow disk. */
class PostureDiary implements PostureReceiver {
  live: IntervalBits[] = [];
  /** Bytes of the last whole download. */
  stored: number[] = [];
  storedAt = 0;
  isDiskFull = false;
  private download: number[] = [];

  handleOnlineData(interval: IntervalBits): void {
    this.live.push(interval);
  }

  handleOfflineDataSetup(): void {
    this.download = [];
  }

  async handleOfflineData(packet: Uint8Array, source: OfflineDataSource): Promise<void> {
    const end = packet.indexOf(255);
    this.download.push(...packet.subarray(0, end < 0 ? undefined : end));
    if (end < 0) {
      return;
    }
    await sleep(200);
    if (!this.isDiskFull) {
      this.stored = this.download;
      this.storedAt = Date.now();
    }
    await source.finishOfflineDataProcess(!this.isDiskFull);
  }
}

let diary: PostureDiary;
let account: PostureSettings | null;
const syncManager: UserConfigSync = {
  registerOnUserConfigSync: jest.fn(),
  getDataFromUserConfig: () => account,
  startBackgroundTimer: jest.fn(),
  onSyncUserConfig: jest.fn(),
};

beforeEach(async () => {
  jest.useFakeTimers({now: Date.UTC(2027, 0, 4, 9)});
  jest.spyOn(console, 'warn').mockImplementation();
  simulatedPhone.reset();
  await AsyncStorage.clear();
  diary = new PostureDiary();
  account = null;
});

/** Connects as the app does, which forgets a sensor when its connection ends. */
async function connect(sensor: SimulatedSensor): Promise<TavoDevice> {
  const peripheral = await inTime(bluetooth.connect(sensor.id), SECOND);
  const device = new TavoDevice(peripheral, {userStore: {syncManager}, postureStore: diary});
  const stopWatching = bluetooth.watchDisconnection(sensor.id, () => {
    stopWatching();
    device.onDestroy();
  });
  await inTime(bluetooth.discoverServices(sensor.id), SECOND);
  return device;
}

async function setUp(sensor: SimulatedSensor, mode = ConnectionMode.POSTURE): Promise<TavoDevice> {
  const device = await connect(sensor);
  await inTime(device.init(mode), 5 * SECOND);
  await pass(SECOND);
  return device;
}

/** What went over the radio, without what the sensor tells by itself. */
const getExchanges = ({log}: SimulatedSensor): string[] =>
  log.entries
    .map(({title, note}) => (title === 'write data command' ? `${title}: ${note}` : title))
    .filter(title => !title.startsWith('notify'));

const findWrite = ({log}: SimulatedSensor, note: string) =>
  log.entries.find(entry => entry.title === 'write data command' && entry.note === note);

test('a connection comes up in its order', async () => {
  const sensor = placeSensor();
  await pass(HOUR);
  const device = await setUp(sensor);

  const exchanges = getExchanges(sensor);
  const steps = [
    'read firmware version',
    'read hardware version',
    'read serial number',
    'read general settings',
    'read data amount',
    'read clock',
    'subscribe stored data',
    'write data command: send all',
    'subscribe calibration',
    'write general settings',
    'write alert settings',
    'write vibration',
    'subscribe vibration',
    'subscribe posture',
    'subscribe interval',
    'subscribe battery',
    'subscribe charger',
  ];
  expect(exchanges.filter(exchange => steps.includes(exchange))).toEqual([
    ...steps.slice(0, 4),
    // Once for the mode, once for the length of the intervals.
    'read general settings',
    ...steps.slice(4),
  ]);
  expect(device.info).toMatchObject({fw: 'B 2.6.8', hw: '2.0', sn: 'TV02000000000'});
  expect(device.power).toMatchObject({batteryLevel: 80, chargingState: 0});
  expect(device.session.isCalibrated).toBe(true);
});

test('the sensor forgets only what the phone has stored', async () => {
  const sensor = placeSensor();
  await pass(HOUR);
  diary.isDiskFull = true;
  const device = await setUp(sensor);
  expect(findWrite(sensor, 'delete')).toBeUndefined();
  expect(findWrite(sensor, 'clock is clean')).toBeUndefined();
  expect(await AsyncStorage.get(LAST_DEVICE_SYNC_DATE)).toBeNull();

  diary.isDiskFull = false;
  await bluetooth.disconnect(sensor.id);
  const connectedAt = Date.now();
  await setUp(sensor);
  expect(diary.stored).toHaveLength(370);
  expect(findWrite(sensor, 'delete')?.at).toBeGreaterThanOrEqual(diary.storedAt);
  expect(findWrite(sensor, 'clock is clean')).toBeDefined();
  const {currentSync} = device.data.syncTime ?? {};
  expect(await AsyncStorage.get(LAST_DEVICE_SYNC_COUNTER)).toBeGreaterThan(
    currentSync?.deviceCounter ?? 0,
  );
  expect(await AsyncStorage.get(LAST_DEVICE_SYNC_DATE)).toBeGreaterThan(connectedAt);
});
