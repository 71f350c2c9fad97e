import type {SimulatedSensor} from '@simulator/sensor/SimulatedSensor';
import {placeSensor} from '@simulator/testing/placeSensor';
import {inTime} from '@simulator/testing/testWorld';
import {
  LAST_DEVICE_SYNC_COUNTER,
  LAST_DEVICE_SYNC_DATE,
  POSTURE_FREESTYLE_SETTINGS,
  POSTURE_GENERAL_SETTINGS,
  POSTURE_VIBRATION_SETTINGS,
} from '@/constants/storageKeys';
import {bluetooth} from '@/platform/bluetooth';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {sleep} from '@/utils/sleep';
import type {IntervalBits} from './intervals';
import {ConnectionMode, VibrationMode} from './sensorCodes';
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
  saveSensorSettings: jest.fn(),
};

beforeEach(async () => {
  jest.useFakeTimers({now: Date.UTC(2027, 0, 4, 9)});
  jest.spyOn(console, 'warn').mockImplementation();
  jest.clearAllMocks();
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

/** About as many reads, writes, subscriptions and packets set up a sensor with an hour of data. */
const EXCHANGES = 48;

test.each(Array.from({length: EXCHANGES}, (_, index) => index))(
  'a link that breaks after %i exchanges costs nothing but another connection',
  async after => {
    const sensor = placeSensor();
    await pass(HOUR);
    const device = await connect(sensor);
    sensor.faults.add({effect: 'drop the link', after});
    await inTime(Promise.allSettled([device.init(ConnectionMode.POSTURE)]), SECOND);
    sensor.faults.clear();

    await setUp(sensor);
    expect(diary.stored).toHaveLength(370);
    expect(findWrite(sensor, 'clock is clean')).toBeDefined();
  },
);

test('a sensor that leaves a question open or answers half is connected all the same', async () => {
  const sensor = placeSensor();
  await pass(HOUR);
  sensor.faults.add({effect: 'refuse', exchange: 'read', after: 2});
  sensor.faults.add({effect: 'halve', exchange: 'read', characteristic: 'baa1', isLasting: true});
  sensor.faults.add({effect: 'refuse', exchange: 'read', characteristic: 'bad1', isLasting: true});
  const device = await setUp(sensor);
  expect(device.info).toMatchObject({fw: 'B 2.6.8', hw: '2.0', sn: undefined});
  expect(device.power.batteryLevel).toBeUndefined();
  // Without the amount nothing is downloaded, and so nothing erased.
  expect(findWrite(sensor, 'send all')).toBeUndefined();
  expect(findWrite(sensor, 'delete')).toBeUndefined();
  await pass(20 * SECOND);
  expect(diary.live).toHaveLength(2);
});

test.each([
  ['read', 'baa1'],
  ['read', 'baa6'],
  ['subscribe', 'baa4'],
  ['write', 'baa2'],
] as const)(
  'stored data also come when the sensor refuses the first %s %s',
  async (exchange, characteristic) => {
    const sensor = placeSensor();
    await pass(HOUR);
    sensor.faults.add({effect: 'refuse', exchange, characteristic});
    await setUp(sensor);
    expect(diary.stored).toHaveLength(370);
  },
);

test('nothing waits for ever for a sensor that does not answer', async () => {
  const sensor = placeSensor();
  const device = await connect(sensor);
  sensor.faults.add({effect: 'never answer', exchange: 'write', characteristic: 'bab2'});
  const setUpTwice = Promise.allSettled([
    device.init(ConnectionMode.POSTURE),
    device.setMode(ConnectionMode.MSK),
  ]);
  const [first, second] = await inTime(setUpTwice, 40 * SECOND);
  expect(first).toMatchObject({
    status: 'rejected',
    reason: {message: expect.stringContaining('10000 ms')},
  });
  expect(second.status).toBe('rejected');
  expect((await setUp(sensor)).settings.freeStyle).toBeDefined();
});

test('for exercises the sensor forgets its calibration and what it stored in that mode', async () => {
  const sensor = placeSensor();
  await pass(HOUR);
  const device = await setUp(sensor, ConnectionMode.MSK);
  expect(device.session.isCalibrated).toBe(false);
  expect(device.settings.connectionMode).toBe(ConnectionMode.MSK);
  // It was worn for posture until now.
  expect(diary.stored).toHaveLength(370);

  await inTime(device.session.calibrate());
  await pass(HOUR);
  await bluetooth.disconnect(sensor.id);
  await pass(HOUR);
  diary.stored = [];
  const again = await setUp(sensor, ConnectionMode.LAST);
  expect(again.settings.connectionMode).toBe(ConnectionMode.MSK);
  expect(diary.stored).toEqual([]);

  await inTime(again.session.calibrate());
  const before = getExchanges(sensor).length;
  await inTime(again.setMode(ConnectionMode.LAST));
  await inTime(again.setMode(ConnectionMode.MSK));
  expect(getExchanges(sensor)).toHaveLength(before);
  await inTime(again.setMode(ConnectionMode.POSTURE), SECOND);
  await pass(2 * SECOND);
  expect(again.session).toMatchObject({isCalibrated: false, movementAxis: 'pitch', romMax: 70});
});

test('a calibration for an exercise never counts for posture, even when the sensor was lost in between', async () => {
  const sensor = placeSensor();
  const exercising = await setUp(sensor, ConnectionMode.MSK);
  await inTime(exercising.session.calibrate());
  await pass(2 * SECOND);
  expect(exercising.session.isCalibrated).toBe(true);
  await bluetooth.disconnect(sensor.id);
  const {session} = await setUp(sensor, ConnectionMode.POSTURE);
  expect(session.isCalibrated).toBe(false);
});

test('the app knows that a new mode needs a new calibration, though the sensor was not heard', async () => {
  const sensor = placeSensor();
  const device = await setUp(sensor);
  sensor.faults.add({effect: 'never answer', exchange: 'notify', characteristic: 'bac2'});
  await inTime(device.setMode(ConnectionMode.MSK), SECOND);
  expect(device.session.isCalibrated).toBe(false);
});

test('the angle counts from the calibrated position', async () => {
  const sensor = placeSensor();
  const {session} = await setUp(sensor);
  await inTime(session.calibrate());
  await pass(2 * SECOND);
  const upright = session.calibrationAckAndData.angle?.pitch ?? 0;
  expect(session.romMax).toBe(70 - upright);

  session.setSettings('pitch', 90, -1);
  sensor.raise({degrees: 90, heldSeconds: 3});
  await pass(2 * SECOND);
  expect(session.tetaAngle).toBeCloseTo(90);
  expect(session.normalizedAngle).toBeCloseTo(-1);
  session.setPause(true);
  await pass(10 * SECOND);
  expect(session.tetaAngle).toBeCloseTo(90);

  sensor.turn({posture: 'slouching'});
  await pass(15.5 * SECOND);
  expect(session).toMatchObject({postureStatus: 'SLOUCH', vibrationStatus: 1});
  expect(session.currentMssState).toMatchObject({state: 'SITTING', reminderMinutes: 30});
  await inTime(session.uncalibrate());
  await pass(SECOND);
  expect(session).toMatchObject({isCalibrated: false, tetaAngle: 0, normalizedAngle: 0});
});

test('Android rests the angle in the background, and sets a silent sensor up again', async () => {
  simulatedPhone.turn({os: 'android'});
  const sensor = placeSensor();
  const device = await setUp(sensor);
  const countExchanges = (name: string) => getExchanges(sensor).filter(one => one === name).length;
  const leaveAndReturn = async () => {
    simulatedPhone.turn({appState: 'background'});
    await pass(SECOND);
    simulatedPhone.turn({appState: 'active'});
    await pass(3 * SECOND);
  };
  await leaveAndReturn();
  expect(countExchanges('unsubscribe angle')).toBe(1);
  expect(countExchanges('subscribe angle')).toBe(2);
  expect(countExchanges('read firmware version')).toBe(1);

  for (const appState of ['background', 'active', 'background', 'active'] as const) {
    simulatedPhone.turn({appState});
  }
  await pass(SECOND);
  sensor.raise({degrees: 90, heldSeconds: 9});
  await pass(5 * SECOND);
  expect(device.session.currentAngle?.pitch).toBeGreaterThan(90);

  sensor.faults.add({
    effect: 'refuse',
    exchange: 'subscribe',
    characteristic: 'bac4',
    isLasting: true,
  });
  await leaveAndReturn();
  expect(device.didGetSubscriptionError).toBe(true);
  sensor.faults.clear();
  await leaveAndReturn();
  expect(countExchanges('read firmware version')).toBe(2);
  expect(device.didGetSubscriptionError).toBe(false);

  await bluetooth.disconnect(sensor.id);
  const before = getExchanges(sensor).length;
  await leaveAndReturn();
  expect(getExchanges(sensor)).toHaveLength(before);
});

test('a sensor that Android connects in the background does not tell its angle there', async () => {
  simulatedPhone.turn({os: 'android', appState: 'background'});
  const sensor = placeSensor();
  await setUp(sensor);
  const getSubscriptions = () =>
    getExchanges(sensor).filter(one => one.endsWith('subscribe angle'));
  expect(getSubscriptions()).toEqual(['subscribe angle', 'unsubscribe angle']);
  simulatedPhone.turn({appState: 'active'});
  await pass(SECOND);
  expect(getSubscriptions().at(-1)).toBe('subscribe angle');
});

const readStored = async () =>
  (
    await AsyncStorage.multiGet([
      POSTURE_GENERAL_SETTINGS,
      POSTURE_FREESTYLE_SETTINGS,
      POSTURE_VIBRATION_SETTINGS,
    ])
  ).map(([, text]) => text);

test.each([
  ['B 2.6.8', '07 00 00 01 01 01 01 08 00 ff ff 1e 1e 01', '[7,0,0,1,1,1,1,8,0,-1,-1,30,30,1]'],
  ['B 2.6.7', '07 00 00 01 01 01 01 08 00', '[7,0,0,1,1,1,1,8,0]'],
])('a first sensor with firmware %s gets the default settings', async (firmware, bytes, stored) => {
  const sensor = placeSensor({firmware});
  const {settings} = await setUp(sensor);
  const written = sensor.log.entries.find(({title}) => title === 'write general settings');
  expect(written?.bytes).toBe(bytes);
  expect(await readStored()).toEqual([stored, '[5,150,0,4,35,2,100,0,100,0,6]', '[0,0]']);
  expect(settings.postureSettings?.generalSettings).toEqual(JSON.parse(stored));
  expect(syncManager.onSyncUserConfig).toHaveBeenCalledTimes(1);
});

test("a change reaches the sensor and the phone; what the phone lacks comes from the user's account", async () => {
  account = {
    generalSettings: [7, 0, 0, 1, 1, 1, 1, 8, 0, -1, -1, 45, 20, 1],
    freestyleSettings: [3, 50, 0, 1, 70, 2, 100, 0, 100, 0, 6],
    vibrationState: [1, 1],
  };
  // The app was killed between the three.
  await AsyncStorage.set(POSTURE_GENERAL_SETTINGS, [7, 0, 0, 1, 1, 1, 1, 8, 0, -1, -1, 60, 30, 1]);
  const sensor = placeSensor();
  const {settings} = await setUp(sensor);
  expect(settings.general).toMatchObject({sittingReminderMinutes: 60, activeResetSeconds: 30});
  expect(settings.freeStyle).toMatchObject({range: 3, delay: 5, vibPattern: 1});
  expect(settings.vibrationMode).toBe(VibrationMode.OFF);

  await inTime(settings.setDelay(30));
  await inTime(settings.setVibration(VibrationMode.ON));
  await inTime(settings.setSittingReminderMinutes(20));
  const changed = ['[7,0,0,1,1,1,1,8,0,-1,-1,20,30,1]', '[3,44,1,1,70,2,100,0,100,0,6]', '[0,0]'];
  expect(await readStored()).toEqual(changed);

  await inTime(settings.demonstrateVibration(132));
  await inTime(settings.resetFirmwareSittingReminderCounter());
  const written = sensor.log.entries.filter(({title}) => title === 'write general settings');
  expect(written.at(-1)?.note).toContain('sitting starts anew');
  expect(settings.freeStyle).toMatchObject({vibPattern: 1, delay: 30});
});

test('what the sensor refuses stays as it was', async () => {
  const sensor = placeSensor();
  const {settings} = await setUp(sensor);
  const changes = [
    () => settings.setSittingReminderMinutes(45),
    () => settings.setRangeValue(1),
    () => settings.setVibration(VibrationMode.OFF),
  ];
  for (const change of changes) {
    sensor.faults.add({effect: 'refuse', exchange: 'write'});
    await expect(inTime(change())).rejects.toThrow('refuses');
  }
  expect(settings).toMatchObject({
    general: {sittingReminderMinutes: 30},
    freeStyle: {range: 5},
    vibrationMode: VibrationMode.ON,
  });
});

test('changes made at once all reach the sensor, and outlast an exercise', async () => {
  const sensor = placeSensor();
  const {settings} = await setUp(sensor, ConnectionMode.MSK);
  expect(settings.freeStyle).toBeUndefined();
  await inTime(
    Promise.all([settings.setStrength(1), settings.setPattern(2), settings.setDelay(5)]),
  );
  expect(settings.freeStyle).toMatchObject({vibStrength: 1, vibPattern: 2, delay: 5, range: 5});

  await inTime(settings.setMode(ConnectionMode.POSTURE));
  expect(settings.freeStyle).toMatchObject({vibStrength: 1, vibPattern: 2, delay: 5, range: 5});
});
