/*
 * Runs the Resolutions store against a test database that is opened anew for each test, so no
 * totals carry over. Some tests hand it totals directly, as a counting pass, the cloud or the
 * former app would; others feed it single intervals and read back the day, hour, week and month
 * they land in. The expectations rest on whether a write adds to what is stored or replaces it, so
 * several tests write the same period twice.
 */
import {openTestDatabase} from '@simulator/testing/openTestDatabase';
import {MovementStatus, PostureState} from '@/device/sensorCodes';
import {asDayId, type DayId, getStartOfDay, getWeekOfYear} from '@/utils/dateUtils';
import type {IntervalData} from './intervalData';
import {Resolutions} from './Resolutions';

// These tests run in UTC and in New York.

const day = (date: string): DayId => asDayId(Date.parse(`${date}T00:00:00.000Z`));

/**
 * The order is upright, slouching, vibrations, idle, moving, and what is left out is 0: `data(100,
 * 7)` means 100 s upright and 7 s slouching.
 */
const data = (
  upTimeInSec = 0,
  slouchTimeInSec = 0,
  vibrationCounter = 0,
  idleTimeInSec = 0,
  movingTimeInSec = 0,
): IntervalData => ({
  upTimeInSec,
  slouchTimeInSec,
  vibrationCounter,
  idleTimeInSec,
  movingTimeInSec,
});

/**
 * A date and time without a zone is read as local time, so 21:30 falls into hour 21 in both time
 * zones. `changes` comes last and overrides the defaults.
 */
const intervalAt = (time: string, changes = {}) => ({
  startDate: new Date(time).getTime(),
  postureState: PostureState.Straight,
  vibrationCounter: 0,
  movementStatus: MovementStatus.UNKNOWN,
  ...changes,
});

let resolutions: Resolutions;

beforeEach(async () => {
  resolutions = new Resolutions(await openTestDatabase());
});

describe('a counting pass', () => {
  const dayId = day('2024-05-03');

  it('adds to the hours that are stored, whatever form they have', () => {
    // The text has no idle or moving time, which then counts as 0. Hour 7 thus becomes 20 + 10
    // upright, 5 + 10 slouching, 1 + 1 vibrations and 0 + 20 idle.
    const text = JSON.stringify({upTimeInSec: 20, slouchTimeInSec: 5, vibrationCounter: 1});
    resolutions.syncHours([{dayId, intervals: {6: 'kept', 7: text, 8: data(100)}}]);

    // Hour 7 is stored as text, hour 8 as an object and hour 9 not at all. The pass leaves out
    // hour 6, so its text stays although it holds no totals.
    resolutions.insertIntohourly({
      [dayId]: {dayId, ...data(), intervals: {7: data(10, 10, 1, 20), 8: data(1), 9: data(2)}},
    });
    expect(resolutions.getHours()).toEqual([
      {
        dayId,
        intervals: {
          6: 'kept',
          7: JSON.stringify(data(30, 15, 2, 20)),
          8: JSON.stringify(data(101)),
          9: JSON.stringify(data(2)),
        },
      },
    ]);
    expect(resolutions.hourlyResolution.getHourlyIntervals(dayId, 9)).toHaveLength(1);
    // An hour without a record gives an empty list, not undefined or an error.
    expect(resolutions.hourlyResolution.getHourlyIntervals(dayId, 10)).toEqual([]);
  });

  it('adds to days, and to weeks and months of the same year', () => {
    resolutions.insertIntoDaily({[dayId]: {dayId, intervals: {}, ...data(300, 1, 2, 3, 4)}});
    // The second pass adds to the same day, field by field: 300 + 120 upright, 1 + 1 slouching, up
    // to 4 + 1 moving.
    resolutions.insertIntoDaily({[dayId]: {dayId, intervals: {}, ...data(120, 1, 1, 1, 1)}});
    expect(resolutions.getAllDailyStats()).toEqual([{dayId, ...data(420, 2, 3, 4, 5)}]);

    // Week 18 of 2024 takes the place of week 18 of 2023, and only the third round adds to it:
    // 100, then 100 anew, then 200. Adding across years would give 300. The months behave alike.
    for (const year of [2023, 2024, 2024]) {
      resolutions.insertIntoWeekly({18: {weekId: 18, year, ...data(100)}});
      resolutions.insertIntoMonthly({4: {monthId: 4, year, ...data(100)}});
    }
    expect(resolutions.getWeeklyStats()).toEqual([{weekId: 18, year: 2024, ...data(200)}]);
    expect(resolutions.getMonthlyStats()).toEqual([{monthId: 4, year: 2024, ...data(200)}]);
  });
});

// 28 December 2025 is a Sunday and ends week 52; the Monday after it begins week 1 of 2026. That
// week gets 10 s from December and 10 s from January, while the months still split by calendar: 20
// s for December, 10 s for January.
it('the days around the new year share one week, which belongs to the coming year', () => {
  resolutions.updateStats(intervalAt('2025-12-28T23:59:50'));
  resolutions.updateStats(intervalAt('2025-12-29T00:00:00'));
  resolutions.updateStats(intervalAt('2026-01-02T23:59:50'));

  expect(resolutions.getWeeklyStats()).toEqual([
    {weekId: 1, year: 2026, ...data(20)},
    {weekId: 52, year: 2025, ...data(10)},
  ]);
  expect(resolutions.getMonthlyStats()).toEqual([
    {monthId: 0, year: 2026, ...data(10)},
    {monthId: 11, year: 2025, ...data(20)},
  ]);
});

// With the movement unknown, as in the slouching case, neither idle nor moving time grows. Five
// vibrations within one interval raise the counter by 1.
it.each([
  ['upright and still', {movementStatus: MovementStatus.IDLE}, data(10, 0, 0, 10)],
  ['on the move', {movementStatus: MovementStatus.MOVING}, data(10, 0, 0, 0, 10)],
  ['slouching, with five vibrations', {postureState: 1, vibrationCounter: 5}, data(0, 10, 1)],
])('an interval %s counts for ten seconds', (_, changes, counted) => {
  // The duration of 60 has no influence: an interval counts for ten seconds whatever it says.
  const interval = intervalAt('2024-05-02T21:30:00', {...changes, duration: 60});
  expect(resolutions.updateStats(interval)).toBe(true);
  const dayId = day('2024-05-02');
  expect(resolutions.getAllDailyStats()).toEqual([{dayId, ...counted}]);
  expect(resolutions.getHours()).toEqual([{dayId, intervals: {21: JSON.stringify(counted)}}]);
});

it('what the cloud has takes the place of what is stored', () => {
  const dayId = day('2024-05-03');
  resolutions.insertIntoDaily({[dayId]: {dayId, intervals: {}, ...data(300, 1, 2, 3, 4)}});

  // The cloud's day lacks vibrations, idle and moving time. They become 0 instead of keeping the
  // stored 2, 3 and 4, since the whole record is replaced.
  resolutions.syncDaily([{dayId, upTimeInSec: 100, slouchTimeInSec: 7}]);
  // A week number has room for one year, so of these two records for week 5 only that of 2024 is
  // left.
  resolutions.syncWeekly([
    {weekId: 5, year: 2023, ...data(1)},
    {weekId: 5, year: 2024, ...data(2)},
  ]);
  expect(resolutions.getAllDailyStats()).toEqual([{dayId, ...data(100, 7)}]);
  expect(resolutions.getWeeklyStats()).toEqual([{weekId: 5, year: 2024, ...data(2)}]);
});

describe("the history of the brand's former app", () => {
  const dayId = day('2024-05-03');
  // Covers the forms the import has to accept: lists and keyed records, a dayId as text, and 30.4
  // seconds, which are rounded to 30.
  const history = {
    hourlyRecords: [{dayId: String(dayId), intervals: {9: {upTimeInSec: 60}}}],
    dailyRecords: {a: {dayId: String(dayId), upTimeInSec: 60, slouchTimeInSec: 30.4}},
    weeklyRecords: [{weekId: 18, year: 2024, upTimeInSec: 60, slouchTimeInSec: 30}],
    monthlyRecords: [{monthId: 4, year: 2024, upTimeInSec: 60, slouchTimeInSec: 30}],
  };

  it('is taken over, record by record', async () => {
    // Record b has no readable day and no totals, and c has a day but no totals. They make the
    // result false without a rejection.
    const damaged = {...history.dailyRecords, b: {dayId: 'soon'}, c: {dayId: String(dayId)}};
    expect(await resolutions.migrateOrvelloToRealm({...history, dailyRecords: damaged})).toBe(
      false,
    );
    // Importing the same day once more leaves 60 and 30 rather than 120 and 60: the import
    // replaces records, so it can be repeated after a partial failure.
    expect(await resolutions.migrateOrvelloToRealm(history)).toBe(true);

    // The hour's text stays as short as it came; missing totals are filled in when it is read, not
    // here.
    expect(resolutions.getHours()).toEqual([{dayId, intervals: {9: '{"upTimeInSec":60}'}}]);
    expect(resolutions.getAllDailyStats()).toEqual([{dayId, ...data(60, 30)}]);
    expect(resolutions.getWeeklyStats()).toEqual([{weekId: 18, year: 2024, ...data(60, 30)}]);
    expect(resolutions.getMonthlyStats()).toEqual([{monthId: 4, year: 2024, ...data(60, 30)}]);
  });

  it('is refused without one of its parts', async () => {
    const {weeklyRecords: _, ...rest} = history;
    // The round trip through JSON yields an untyped value, which lets the test pass an incomplete
    // history. The daily records are intact, yet none may be stored when a whole part is absent.
    await expect(
      resolutions.migrateOrvelloToRealm(JSON.parse(JSON.stringify(rest))),
    ).rejects.toThrow();
    expect(resolutions.getAllDailyStats()).toEqual([]);
  });
});

it('testers can make up the same day again', () => {
  const dayId = day('2024-05-01');
  const input = {
    startDate: dayId,
    upTimeInSec: 20,
    slouchTimeInSec: 10,
    vibrationCounter: 0,
    goal: 60,
  };
  // These add up to what `input` claims: two upright intervals make 20 s in hour 0, one slouching
  // interval 10 s in hour 1.
  const made = [
    intervalAt('2024-05-01T00:00:00'),
    intervalAt('2024-05-01T00:00:10'),
    intervalAt('2024-05-01T01:00:00', {postureState: PostureState.Slouch}),
  ];
  // Monday, 29 April, lies in the same week as Wednesday, 1 May, but in another month. Its 5 s go
  // into the daily totals alone, so the week below shows 20 and not 25.
  const monday = getStartOfDay(new Date('2024-04-29T12:00:00'));
  resolutions.insertIntoDaily({[monday]: {dayId: monday, intervals: {}, ...data(5)}});

  // The first round clears a day that has no records yet. The second must take the day out of its
  // week and month too, or these would end at 40 and 20.
  for (const _ of [1, 2]) {
    resolutions.clearDayFromStats(dayId);
    resolutions.saveQaStats(made, input);
  }
  expect(resolutions.getHours()).toEqual([
    {dayId, intervals: {0: JSON.stringify(data(20)), 1: JSON.stringify(data(0, 10))}},
  ]);
  // Both ends of the range are included.
  expect(resolutions.getDailyStats({startDate: monday, endDate: dayId})).toEqual([
    {dayId: monday, ...data(5)},
    {dayId, ...data(20, 10)},
  ]);
  const week = getWeekOfYear(new Date('2024-05-01T12:00:00'));
  expect(resolutions.getWeeklyStats()).toEqual([{...week, ...data(20, 10)}]);
  expect(resolutions.getMonthlyStats()).toEqual([{monthId: 4, year: 2024, ...data(20, 10)}]);
});
