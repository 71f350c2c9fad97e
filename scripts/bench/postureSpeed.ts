import loadSqlite from 'sql.js';
import wasm from 'sql.js/dist/sql-wasm-browser.wasm';
import {Database} from '@/database/Database';
import {IntervalsManager} from '@/stores/posture/IntervalsManager';
import {sleep} from '@/utils/sleep';

/** Three days of a sensor. */
const COUNT = 25_920;
const ROUNDS = 10;
const SECOND = 1000;
const PACKET_LENGTH = 20;
/** Bytes. The radio has a break after some packets. */
const PACKETS_AT_ONCE = 100 * PACKET_LENGTH;
/** Clean clock, ten-second intervals, started at second 0. */
const HEADER = [0x77, 0, 0, 0, 0, 0, 0, 0, 0, 0];

/** ms */
export interface PostureSpeed {
  app: number;
  plain: number;
  /** The longest time in which the app could answer no touch and draw no frame. */
  longestBlock: number;
}

const postures = Array.from({length: COUNT}, (_, index) => (index % 7 ? 0 : 1));

/** Measures the longest pause between two beats. */
function startHeartbeat(): () => number {
  let last = performance.now();
  let longest = 0;
  const beat = () => {
    const now = performance.now();
    longest = Math.max(longest, now - last);
    last = now;
  };
  const timer = setInterval(beat, 0);
  return () => {
    clearInterval(timer);
    beat();
    return longest;
  };
}

/** From the first packet to the last total. */
async function measureApp(): Promise<{time: number; longestBlock: number}> {
  Database.clearDatabase();
  const manager = new IntervalsManager(() => {});
  const now = Date.now();
  const bytes = [...HEADER, ...postures.map(posture => posture << 7)];
  const source = {finishOfflineDataProcess: async () => {}};
  const currentSync = {deviceCounter: COUNT * 10, appDate: now};
  const endHeartbeat = startHeartbeat();
  const start = performance.now();
  manager.handleOfflineSetup(
    {
      duration: 7,
      expectedAmount: bytes.length,
      expectedSessions: 1,
      currentTime: {
        lastSynced: {deviceCounter: 0, appDate: now - COUNT * 10 * SECOND},
        currentSync,
      },
      counterClean: true,
    },
    source,
  );
  for (let position = 0; position < bytes.length; position += PACKET_LENGTH) {
    const packet = Uint8Array.from(bytes.slice(position, position + PACKET_LENGTH));
    await manager.handleIncomingOfflineInterval(source, packet);
    if (position % PACKETS_AT_ONCE === 0) {
      await sleep(0);
    }
  }
  await manager.countAll();
  const time = performance.now() - start;
  const longestBlock = endHeartbeat();
  const days = Database.resolutions?.getAllDailyStats() ?? [];
  const seconds = days.reduce((sum, day) => sum + day.upTimeInSec + day.slouchTimeInSec, 0);
  if (seconds !== COUNT * 10) {
    throw new Error(`${seconds} s were counted`);
  }
  return {time, longestBlock};
}

/** Writes the same rows and sums them up by hour, day, week and month. */
async function measurePlain(): Promise<number> {
  const sqlite = await loadSqlite({locateFile: () => wasm});
  const database = new sqlite.Database();
  database.run(`CREATE TABLE Intervals (
    startDate INTEGER PRIMARY KEY, postureState, vibrationCounter, movementStatus, status)`);
  const first = Date.now();
  const start = performance.now();
  database.run('BEGIN');
  const insert = database.prepare('INSERT INTO Intervals VALUES (?, ?, 0, 0, 0)');
  for (const [index, posture] of postures.entries()) {
    insert.run([first + index * 10 * SECOND, posture]);
  }
  insert.free();
  database.run('COMMIT');
  for (const hours of [1, 24, 168, 720]) {
    database.exec(`SELECT startDate / ${hours * 3600 * SECOND} AS period, sum(postureState), count(*)
      FROM Intervals GROUP BY period`);
  }
  const time = performance.now() - start;
  database.close();
  return time;
}

/** In browsers a timer of 0 ms takes 4, which phones don't know and nobody works in. */
function skipWaitsOfBrowser(): void {
  if (typeof document === 'undefined') {
    return;
  }
  const {port1, port2} = new MessageChannel();
  const due: (() => void)[] = [];
  port1.onmessage = () => due.shift()?.();
  const wait = window.setTimeout.bind(window);
  window.setTimeout = ((next: () => void, ms?: number) => {
    if (ms) {
      return wait(next, ms);
    }
    due.push(next);
    port2.postMessage(null);
    return 0;
  }) as typeof window.setTimeout;
}

export async function measurePosture(): Promise<PostureSpeed> {
  skipWaitsOfBrowser();
  await Database.openLocalConnection();
  const fastest = {
    app: Number.POSITIVE_INFINITY,
    plain: Number.POSITIVE_INFINITY,
    longestBlock: Number.POSITIVE_INFINITY,
  };
  for (let round = 0; round < ROUNDS; round += 1) {
    const {time, longestBlock} = await measureApp();
    fastest.app = Math.min(fastest.app, time);
    fastest.longestBlock = Math.min(fastest.longestBlock, longestBlock);
    fastest.plain = Math.min(fastest.plain, await measurePlain());
  }
  return fastest;
}
