import {Database} from '@/database/Database';
import type {DailyRecord} from '@/database/resolutions/DailyResolution';
import {addDays, type DayId, getStartOfDay, getStatsDatePickerDays} from '@/utils/dateUtils';
import {formatBarUpTime, getDailyAverageState, getMovementAverageState} from './averageCharts';
import {generateChartBaseLine, generateMovementBaseLine, getUptimePercentage} from './baselines';
import {createExtraDataForStats, formatStatsData, getDayLabel} from './chartPoints';
import {filterMonthlyStats} from './chartResolution';
import {StatsStore} from './StatsStore';

// These tests run in UTC and in New York.

const HOUR = 3600;
let today: DayId;

beforeEach(async () => {
  // A Wednesday evening, when the day in UTC is another one than in New York.
  jest.useFakeTimers({now: new Date('2027-03-17T21:30:00'), advanceTimers: true});
  today = getStartOfDay();
  await Database.openLocalConnection();
  Database.clearDatabase();
});
afterEach(() => jest.useRealTimers());

const row = (daysAgo: number, upTimeInSec: number, movingTimeInSec = 0): DailyRecord => ({
  dayId: addDays(today, -daysAgo),
  upTimeInSec,
  slouchTimeInSec: 0,
  vibrationCounter: 0,
  idleTimeInSec: 0,
  movingTimeInSec,
});

test.each([
  {name: 'an hour on each of eight days', seconds: Array(8).fill(HOUR), average: '1h 0m', bars: 7},
  {name: 'one day of two', seconds: [3 * HOUR, 0], average: '1h 30m', bars: 1},
  {name: 'twelve hours', seconds: [12 * HOUR, HOUR], average: '6h 30m', bars: 2},
  {name: 'more than twelve hours', seconds: [13 * HOUR, HOUR], average: '7h 0m', bars: 1},
  {
    name: 'only the day before the bars',
    seconds: [0, 0, 0, 0, 0, 0, 0, 60],
    average: '0h 0m',
    bars: 0,
  },
])('the average of seven days: $name', ({seconds, average, bars}) => {
  const days = seconds.map((upright, daysAgo) => row(daysAgo, upright, upright));
  for (const chart of [
    getDailyAverageState(days, today, 0),
    getMovementAverageState(days, today, undefined),
  ]) {
    expect(chart).toMatchObject({formattedAverageTime: average, hasData: true});
    expect(chart.formattedStats.filter(({isBarShown}) => isBarShown)).toHaveLength(bars);
    expect(chart.formattedStats.map(({dayOfWeekName}) => dayOfWeekName).join('')).toBe('TFSSMTW');
  }
});

test('bars are labelled in hours, and today counts as the screen knows it', () => {
  expect([0, 5, 6, 59, 90].map(formatBarUpTime)).toEqual(['', '0.08', '0.1', '1.0', '1.5']);
  const {formattedStats} = getDailyAverageState([row(0, HOUR)], today, 90);
  expect(formattedStats.at(-1)).toMatchObject({formattedUpTime: '1.5', isMax: true});
});

test.each([
  {first: 20, rows: ['day']},
  {first: 40, rows: ['week 52 of 2026', 'week 2 of 2027', 'week 11 of 2027']},
  {first: 100, rows: ['month 7 of 2026', 'month 10 of 2026', 'month 1 of 2027']},
  {first: 200, rows: ['month 10 of 2026', 'month 1 of 2027']},
])('a first day $first days ago makes a chart of $rows', ({first, rows}) => {
  const totals = {upTimeInSec: 10};
  // As the cloud hands them over: by the text of their names.
  Database.resolutions?.syncWeekly(
    [
      [11, 2027],
      [2, 2027],
      [52, 2026],
    ].map(([weekId = 0, year = 0]) => ({weekId, year, ...totals})),
  );
  Database.resolutions?.syncMonthly(
    [
      [1, 2027],
      [10, 2026],
      [7, 2026],
    ].map(([monthId = 0, year = 0]) => ({monthId, year, ...totals})),
  );
  Database.resolutions?.syncDaily([row(first, 10)]);
  const store = new StatsStore();
  store.refreshChartStats();
  const {stats, firstTrainingDayId, firstTrainingBeforeSixMonths} = store.chartStats;
  expect(
    stats.map(each => {
      if ('dayId' in each) {
        return 'day';
      }
      return 'weekId' in each
        ? `week ${each.weekId} of ${each.year}`
        : `month ${each.monthId} of ${each.year}`;
    }),
  ).toEqual(rows);
  expect([firstTrainingDayId, firstTrainingBeforeSixMonths]).toEqual([
    addDays(today, -first),
    first === 200,
  ]);
});

test('on 29 February the chart of half a year begins with August', () => {
  jest.setSystemTime(new Date('2028-02-29T12:00:00'));
  const months = [6, 7, 8].map(monthId => ({...row(0, HOUR), monthId, year: 2027}));
  const shown = filterMonthlyStats(months, getStartOfDay()).map(({monthId}) => monthId);
  expect(shown).toEqual([7, 8]);
});

test.each([
  {hours: [[3000, 600]], percent: 0},
  {hours: [[3000, 610]], percent: 83},
  {
    hours: [
      [3000, 700],
      [0, 3600],
    ],
    percent: 81,
  },
  {
    hours: [
      [1800, 0],
      [0, 1810],
    ],
    percent: 50,
  },
])('the user began at $percent % with $hours', ({hours, percent}) => {
  const intervals = Object.fromEntries(
    // Hour 10 comes after hour 9, whatever their texts say.
    hours.map(([good = 0, bad = 0], index) => [
      String(index + 9),
      JSON.stringify({
        upTimeInSec: good,
        slouchTimeInSec: bad,
        movingTimeInSec: good,
        idleTimeInSec: bad,
        vibrationCounter: 2,
      }),
    ]),
  );
  const days = [
    {dayId: today, intervals: {8: '{}'}},
    {dayId: addDays(today, -1), intervals},
  ];
  expect(generateChartBaseLine(days, HOUR).calculatedPercentage).toBe(percent);
  expect(generateMovementBaseLine(days, HOUR).calculatedPercentage).toBe(percent);
});

test('the points of the improvement chart take today from the live record', () => {
  expect(
    [
      [0, 0],
      [1, 2],
      [2, 1],
      [1, 1],
    ].map(([a = 0, b = 0]) => getUptimePercentage(a, b)),
  ).toEqual([0, 33, 67, 50]);
  const rows = [row(1, 10), row(0, 10)];
  expect(formatStatsData(rows, {upTimeInSec: 10, slouchTimeInSec: 30})).toEqual([
    {x: 0, y: 100},
    {x: 1, y: 25},
  ]);
});

test.each([
  {first: 0, last: 0, single: true, labels: ['Today', '']},
  {first: 9, last: 0, single: false, labels: ['Mar 08 ’ 27', 'Today']},
  {first: 9, last: 2, single: false, labels: ['Mar 08 ’ 27', 'Mar 15 ’ 27']},
  {first: 9, last: 9, single: true, labels: ['Mar 08 ’ 27', 'Today']},
])('a chart from $first to $last days ago reads $labels', ({first, last, single, labels}) => {
  const texts = getDayLabel(addDays(today, -first), addDays(today, -last), single);
  expect([texts.dayOfFirstTraining, texts.dayOfLastTraining]).toEqual(labels);
});

test('the date strip carries each goal on to the days without one', () => {
  const stats = {
    [addDays(today, -10)]: {goal: 90, upTimeInSec: 125},
    [addDays(today, -3)]: {goal: 120},
  };
  const entries = createExtraDataForStats(getStatsDatePickerDays(), stats, 300);
  const goals = [-11, -10, -4, -3, -1, 0, 1].map(days => entries[addDays(today, days)]?.goal);
  expect(goals).toEqual([60, 90, 90, 120, 120, 300, 0]);
  expect(entries[addDays(today, -10)]?.upTimeInMin).toBe(2);
});
