import {MovementStatus, PostureState} from '@/device/sensorCodes';
import {getStartOfDay, getWeekOfYear} from '@/utils/dateUtils';
import {createDateRanges, findDateRange} from './dateRanges';
import {sumUpIntervals} from './sumUpIntervals';

// These tests run in UTC and in New York.

const TEN_MINUTES = 600_000;

afterEach(() => jest.useRealTimers());

test.each([
  ['the clocks go forward', '2027-03-19T09:00:00'],
  ['the clocks go back', '2027-11-12T23:50:00'],
  ['a year ends', '2027-12-30T12:00:00'],
  ['a year begins', '2028-01-05T00:10:00'],
  ['a February has 29 days', '2028-03-04T12:00:00'],
])('when %s, every measurement counts for its own hour, day, week and month', (_, today) => {
  jest.useFakeTimers({now: new Date(today)});
  const dateRanges = createDateRanges();
  const count = 10 * 24 * 6;
  const intervals = Array.from({length: count}, (__, index) => ({
    startDate: Date.now() - (count - 1 - index) * TEN_MINUTES,
    postureState: PostureState.Straight,
    vibrationCounter: 0,
    movementStatus: MovementStatus.IDLE,
  }));
  const {days, weeks, months} = sumUpIntervals(intervals, moment =>
    findDateRange(dateRanges, moment),
  );

  const expected: Record<string, number> = {};
  for (const {startDate} of intervals) {
    const moment = new Date(startDate);
    const {weekId, year} = getWeekOfYear(moment);
    for (const name of [
      `day ${getStartOfDay(moment)}, hour ${moment.getHours()}`,
      `week ${weekId} of ${year}`,
      `month ${moment.getMonth()} of ${moment.getFullYear()}`,
    ]) {
      expected[name] = (expected[name] ?? 0) + 10;
    }
  }
  const hours = Object.values(days).flatMap(({dayId, intervals: ofDay}) =>
    Object.entries(ofDay).map(([hour, data]) => [`day ${dayId}, hour ${hour}`, data] as const),
  );
  const periods = [
    ...hours,
    ...Object.values(weeks).map(data => [`week ${data.weekId} of ${data.year}`, data] as const),
    ...Object.values(months).map(data => [`month ${data.monthId} of ${data.year}`, data] as const),
  ];
  const counted = Object.fromEntries(periods.map(([name, data]) => [name, data.upTimeInSec]));
  expect(counted).toEqual(expected);
});

test('an evening in New York stays part of its day wherever the phone is later', () => {
  jest.useFakeTimers({now: new Date('2027-01-05T12:00:00')});
  const dateRanges = createDateRanges();
  const evening = {
    startDate: Date.UTC(2027, 0, 5, 0, 30),
    minutesBehindUtc: 300,
    postureState: PostureState.Straight,
    vibrationCounter: 0,
    movementStatus: MovementStatus.IDLE,
  };
  const {days} = sumUpIntervals([evening], moment => findDateRange(dateRanges, moment));
  expect(Object.values(days)).toMatchObject([
    {dayId: Date.UTC(2027, 0, 4), intervals: {19: {upTimeInSec: 10}}},
  ]);
});
