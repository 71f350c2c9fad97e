import {openTestDatabase} from '@simulator/testing/openTestDatabase';
import {MS_IN_DAY} from '@/utils/dateUtils';
import {DBErrorType} from './DBError';
import {IntervalStatus, Intervals} from './Intervals';

const at = (startDate: number, changes = {}) => ({
  startDate,
  postureState: 0,
  vibrationCounter: 0,
  movementStatus: 2,
  ...changes,
});
const starts = (list: readonly {startDate: number}[]) => list.map(({startDate}) => startDate);

let intervals: Intervals;

beforeEach(async () => {
  intervals = new Intervals(await openTestDatabase());
});

it('a download that comes again adds only what is new and leaves alone what was counted', () => {
  intervals.saveInterval2([at(20, {vibrationCounter: 3, onlineData: false}), at(10)]);
  intervals.markIntervalsAsSynced([at(10)]);
  intervals.saveInterval2([at(10, {postureState: 1}), at(20), at(30)]);

  expect(intervals.getIntervals()).toMatchObject([
    at(10, {status: IntervalStatus.SYNC_PENDING}),
    at(20, {status: IntervalStatus.NOT_SYNCED, vibrationCounter: 3}),
    at(30, {status: IntervalStatus.NOT_SYNCED}),
  ]);
  expect(starts(intervals.getUnsyncedIntervals())).toEqual([20, 30]);
  expect(intervals.saveInterval(at(30))).toBe(false);
  expect(intervals.saveInterval(at(40))).toBe(true);
});

it('six hours are counted at once, the oldest first', () => {
  const backlog = Array.from({length: 2161}, (_, index) => at(5000 - index));
  intervals.saveInterval2(backlog);

  const batch = intervals.getUnsyncedIntervals();
  expect(batch).toHaveLength(2160);
  expect(batch[0]?.startDate).toBe(2840);
  intervals.markIntervalsAsSynced(batch);
  expect(starts(intervals.getUnsyncedIntervals())).toEqual([5000]);
});

it('a made-up day is stored whole or not at all, as counted where it says so', () => {
  const counted = {status: IntervalStatus.SYNC_PENDING};
  intervals.saveIntervals([at(10, counted), at(20)]);
  expect(() => intervals.saveIntervals([at(30), at(20)])).toThrow(
    expect.objectContaining({dbName: 'intervals', errorType: DBErrorType.DatabaseInsertFailed}),
  );
  expect(starts(intervals.getIntervals())).toEqual([10, 20]);
  expect(starts(intervals.getUnsyncedIntervals())).toEqual([20]);
});

it('intervals go when they are a week old and in the cloud', () => {
  const now = Date.now();
  jest.spyOn(Date, 'now').mockReturnValue(now);
  const old = now - 7 * MS_IN_DAY - 1;
  intervals.saveIntervals([
    at(old, {status: IntervalStatus.SYNCED}),
    at(old - 1, {status: IntervalStatus.SYNC_PENDING}),
    at(old + 1, {status: IntervalStatus.SYNCED}),
  ]);
  intervals.deleteOldIntervals();
  expect(starts(intervals.getIntervals())).toEqual([old - 1, old + 1]);
  intervals.deleteAllIntervals();
  expect(intervals.getIntervals()).toEqual([]);
});
