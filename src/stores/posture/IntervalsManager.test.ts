import {Database} from '@/database/Database';
import {byteArrayToInterval, parseOnlineInterval} from '@/device/intervals';
import type {SyncTime} from '@/device/TavoDeviceData';
import {session} from '@/services/session';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {getStartOfDay} from '@/utils/dateUtils';
import {IntervalsManager} from './IntervalsManager';

const SECOND = 1000;
const NOW = Date.UTC(2027, 0, 4, 12);
/** The sensor's clock now, in seconds. */
const COUNTER = 50_000;

const UPRIGHT = 0;
const SLOUCH = 0x80;
const END = 255;

const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);

/** A stored session that began so many seconds ago on the sensor's clock. */
const store = (secondsAgo: number, intervals: number[], clock: 'clean' | 'dirty' = 'clean') => {
  const header = new Uint8Array(10);
  header[0] = (7 << 4) | (clock === 'clean' ? 7 : 15);
  new DataView(header.buffer).setUint32(1, COUNTER - secondsAgo, true);
  return [...header, ...intervals];
};

const hours = (count: number, interval = UPRIGHT) => Array(count * 360).fill(interval);

let manager: IntervalsManager;
let stopCounting: () => void;
const onCounted = jest.fn();
const source = {finishOfflineDataProcess: jest.fn().mockResolvedValue(undefined)};

/** The sensor's clock was clean and in step with the phone's at the last sync. */
const inStep: SyncTime = {
  lastSynced: {deviceCounter: 0, appDate: NOW - COUNTER * SECOND},
  currentSync: {deviceCounter: COUNTER, appDate: NOW},
};

async function download(
  bytes: number[],
  {
    time = inStep,
    counterClean = true,
    packets = Number.POSITIVE_INFINITY,
    expectedAmount = bytes.length,
    lostPacket = -1,
  } = {},
) {
  manager.handleOfflineSetup(
    {
      duration: 7,
      expectedAmount,
      expectedSessions: 1,
      currentTime: time,
      counterClean,
    },
    source,
  );
  const stream = [...bytes, END];
  const arriving: Promise<void>[] = [];
  for (let start = 0; start < stream.length && arriving.length < packets; start += 20) {
    const packet = new Uint8Array(20).fill(END);
    packet.set(stream.slice(start, start + 20));
    if (start !== lostPacket * 20) {
      arriving.push(manager.handleIncomingOfflineInterval(source, packet));
    }
  }
  await pass(SECOND);
  await Promise.all(arriving);
}

const getStarts = () =>
  (Database.intervals?.getIntervals() ?? []).map(({startDate}) => (NOW - startDate) / SECOND);
const getToday = () => {
  const today = getStartOfDay();
  return Database.resolutions?.getDailyStats({startDate: today, endDate: today})[0];
};

beforeEach(async () => {
  jest.useFakeTimers({now: NOW});
  await Database.openLocalConnection();
  Database.clearDatabase();
  await AsyncStorage.clear();
  jest.clearAllMocks();
  manager = new IntervalsManager(onCounted);
  stopCounting = manager.start();
  await pass(2 * SECOND);
});
afterEach(() => {
  stopCounting();
  jest.restoreAllMocks();
  jest.useRealTimers();
});

test('a download is counted once, however often it comes', async () => {
  const memory = store(5 * 3600, [...hours(2), ...hours(1, SLOUCH)]);
  await download(memory, {packets: 30});
  await download(memory);
  await download(memory);
  await pass(10 * SECOND);
  expect(source.finishOfflineDataProcess.mock.calls).toEqual([[true], [true]]);
  expect(getToday()).toMatchObject({upTimeInSec: 7200, slouchTimeInSec: 3600});
  expect(onCounted).toHaveBeenCalledTimes(1);
});

test('a session that is dated back from each connection finds its earlier moments', async () => {
  const memory = store(3600, hours(1), 'dirty');
  await download(memory);
  const later = {
    ...inStep,
    currentSync: {deviceCounter: COUNTER + 60, appDate: NOW + 60 * SECOND + 800},
  };
  await download(memory, {time: later});
  expect(getStarts()).toHaveLength(360);
});

test.each([
  ['without the anchor of the last sync', {deviceCounter: 0, appDate: NOW}],
  ["with another sensor's anchor", {deviceCounter: 2 * COUNTER, appDate: NOW}],
])('%s a clean session is dated back from now', async (_, lastSynced) => {
  const time = {...inStep, lastSynced};
  await download(store(7200, hours(1)), {time});
  expect(getStarts()[0]).toBe(7200);
});

test('a clean session from the future is dropped when the clock has begun anew since', async () => {
  const time = {...inStep, lastSynced: {deviceCounter: 0, appDate: NOW}};
  await download(store(3600, hours(1)), {time, counterClean: false});
  expect(getStarts()).toEqual([]);
});

test.each([
  {name: 'a dirty one follows', following: store(7200, [UPRIGHT], 'dirty')},
  {name: 'the clock showed less later', following: store(COUNTER - 600, [UPRIGHT])},
])('a clean session is dated by the last sync if $name', async ({following}) => {
  // The clock has begun anew since.
  const lastSynced = {deviceCounter: 0, appDate: NOW - 100 * 3600 * SECOND};
  const memory = [...store(COUNTER - 3600, [SLOUCH]), ...following];
  await download(memory, {time: {...inStep, lastSynced}});
  expect(getStarts()[0]).toBe(99 * 3600);
});

test.each([
  {
    name: 'two runs after an empty battery: only the latest can be dated',
    memory: [
      ...store(9000, [UPRIGHT], 'dirty'),
      ...store(8000, [UPRIGHT]),
      ...store(7000, [UPRIGHT], 'dirty'),
      ...store(6000, [UPRIGHT]),
    ],
    starts: [7000, 6000],
  },
  {
    name: 'the clock has not been synced since: what follows can not be dated',
    memory: [
      ...store(9000, [UPRIGHT]),
      ...store(8000, [UPRIGHT], 'dirty'),
      ...store(7000, [SLOUCH]),
    ],
    counterClean: false,
    starts: [9000],
  },
  {
    name: 'a header that is split between two packets',
    memory: [
      ...store(9000, [UPRIGHT, UPRIGHT, UPRIGHT, UPRIGHT, UPRIGHT, UPRIGHT]),
      ...store(8000, [SLOUCH]),
    ],
    starts: [9000, 8990, 8980, 8970, 8960, 8950, 8000],
  },
])('$name', async ({memory, counterClean, starts}) => {
  await download(memory, {counterClean});
  expect(getStarts()).toEqual(starts);
  expect(source.finishOfflineDataProcess.mock.calls).toEqual([[true]]);
});

test('a full disk keeps the sensor from forgetting; the next download brings all of it', async () => {
  const memory = store(9 * 3600, hours(8));
  const save = jest.spyOn(
    Database.intervals as NonNullable<typeof Database.intervals>,
    'saveInterval2',
  );
  save.mockImplementationOnce(save.getMockImplementation() ?? (() => {}));
  save.mockImplementation(() => {
    throw new Error('database or disk is full');
  });
  await download(memory);
  expect(source.finishOfflineDataProcess.mock.calls).toEqual([[false]]);
  save.mockRestore();
  await download(memory);
  await pass(10 * SECOND);
  expect(getToday()).toMatchObject({upTimeInSec: 8 * 3600});
});

test.each([
  ['the last', store(3600, hours(1))],
  ['an earlier', [...store(3 * 3600, hours(1)), ...store(3600, hours(1))]],
])(
  '%s session fails to be dated: the download ends, and the sensor keeps it',
  async (_, memory) => {
    const {intervals} = Database;
    jest
      .spyOn(intervals as NonNullable<typeof intervals>, 'findStart')
      .mockImplementationOnce(() => {
        throw new Error('database is locked');
      });
    const time = {...inStep, lastSynced: {deviceCounter: 0, appDate: NOW}};
    await download(memory, {time});
    expect(source.finishOfflineDataProcess.mock.calls).toEqual([[false]]);
  },
);

test.each([
  [7, 2],
  [20, 5],
])(
  'a sensor that always announces %i bytes too much is believed in the end',
  async (more, times) => {
    const memory = store(3600, hours(1));
    for (let time = 1; time <= times; time += 1) {
      expect(getStarts()).toEqual([]);
      // Also in another run of the app.
      manager = new IntervalsManager(onCounted);
      await download(memory, {expectedAmount: memory.length + more});
    }
    expect(getStarts()).toHaveLength(360);
    expect(source.finishOfflineDataProcess).toHaveBeenLastCalledWith(true);
  },
);

test('a packet that gets lost each time leaves everything on the sensor', async () => {
  const memory = store(3600, hours(1));
  await download(memory, {lostPacket: 5});
  await download(memory, {lostPacket: 9});
  expect(getStarts()).toEqual([]);
  await download(memory);
  expect(getStarts()).toHaveLength(360);
  expect(source.finishOfflineDataProcess.mock.calls).toEqual([[false], [false], [true]]);
});

test('a packet that gets lost before what can not be dated leaves everything on the sensor, too', async () => {
  const memory = [...store(9 * 3600, hours(2)), ...store(3600, hours(1), 'dirty')];
  await download(memory, {counterClean: false, lostPacket: 5});
  expect(getStarts()).toEqual([]);
  expect(source.finishOfflineDataProcess.mock.calls).toEqual([[false]]);
});

test.each([
  {minutesBack: 60, worn: 50},
  {minutesBack: 8, worn: 2},
])(
  'a clock that was set back by $minutesBack minutes costs no measurement',
  async ({minutesBack, worn}) => {
    await download(store(3600, hours(1)));
    const now = NOW + (worn - minutesBack) * 60 * SECOND;
    jest.setSystemTime(now);
    const time = {
      lastSynced: inStep.currentSync,
      currentSync: {deviceCounter: COUNTER + worn * 60, appDate: now},
    };
    const memory = store(0, Array(worn * 6).fill(SLOUCH));
    await download(memory, {time});
    await download(memory, {time});
    expect(getStarts()).toHaveLength(360 + worn * 6);
  },
);

test('a clock that is set back while the sensor reports costs nothing either', async () => {
  const bits = {posture: 1, vibrationState: 0, movement: 0, vibrationCounter: 0};
  const heldBack = new Array(2000).fill(3);
  for (const minute of [0, 1, 2, 1, 2, ...heldBack]) {
    jest.setSystemTime(NOW + minute * 60 * SECOND);
    manager.handleIncomingOnlineInterval(bits, undefined, 10, undefined, NOW);
  }
  await pass(SECOND);
  expect(getStarts()).toHaveLength(2005);
});

test('what comes after a clock was set right counts, though the app began weeks before', async () => {
  jest.setSystemTime(NOW + 40 * 86_400 * SECOND);
  const bits = {posture: 0, vibrationState: 0, movement: 0, vibrationCounter: 0};
  manager.handleIncomingOnlineInterval(bits, undefined, 10, undefined, NOW);
  await pass(2 * SECOND);
  expect(getToday()).toMatchObject({upTimeInSec: 10});
});

test('a pass that fails half way is made up for, and counts nothing twice', async () => {
  await download(store(9 * 3600, hours(8)));
  const {intervals} = Database;
  jest
    .spyOn(intervals as NonNullable<typeof intervals>, 'markIntervalsAsSynced')
    .mockImplementationOnce(() => {
      throw new Error('killed');
    });
  await pass(10 * SECOND);
  expect(getToday()).toBeUndefined();
  // The next start.
  stopCounting();
  stopCounting = manager.start();
  await pass(10 * SECOND);
  expect(getToday()).toMatchObject({upTimeInSec: 8 * 3600});
});

test('packets that still arrive after sign-out reach nobody', async () => {
  const memory = store(3600, hours(1));
  const arriving = download(memory);
  await session.end();
  await arriving;
  expect(getStarts()).toEqual([]);
  expect(source.finishOfflineDataProcess).not.toHaveBeenCalledWith(true);
});

test('a sign-out while a long session is being stored leaves the next person none of it', async () => {
  const bits = byteArrayToInterval(Uint8Array.of(UPRIGHT));
  const interval = parseOnlineInterval(bits, undefined, 10, undefined, 1);
  const stored = manager.saveIntervals(
    Array.from({length: 5000}, (_, index) => ({...interval, startDate: NOW - index * 10 * SECOND})),
  );
  await session.end();
  Database.clearDatabase();
  await pass(SECOND);
  expect(await stored).toBe(false);
  expect(getStarts()).toEqual([]);
});
