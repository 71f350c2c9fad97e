import {
  addDays,
  areDatesSameDay,
  areDatesSameWeek,
  asDayId,
  formatLocalDate,
  formatTimestamp,
  getDate17Years11MonthsAgo,
  getEndOfDay,
  getStartOfDay,
  getStatsDatePickerDays,
  getSubstractedDate,
  getWeeksRange,
  isDateWithinNDays,
  isDateWithinNHours,
  MS_IN_DAY,
  parseAssessmentDate,
  parseDate,
  toDayId,
  wasItThisDay,
  wasItThisWeek,
} from './dateUtils';
import {validDate} from './validDate';

// These tests run in UTC and in New York.
const isNewYork = new Date(2024, 0, 1).getTimezoneOffset() === 300;

const dayId = (date: string) => asDayId(Date.parse(`${date}T00:00:00.000Z`));
const localTime = (date: string, time: string) => new Date(`${date}T${time}`);

const setNow = (now: Date) => jest.useFakeTimers({now});
afterEach(() => jest.useRealTimers());

it('runs in the zone that its project names', () => {
  expect(Intl.DateTimeFormat().resolvedOptions().timeZone).toBe(
    isNewYork ? 'America/New_York' : 'UTC',
  );
});

describe('the day of a moment', () => {
  it.each([
    ['early on a day', '2024-05-03', '00:30:00'],
    ['late in the evening, when UTC has the next date', '2024-05-02', '23:30:00'],
    ['in the first hour of the UTC day', '2024-05-02', '20:30:00'],
    ['on a leap day', '2024-02-29', '21:00:00'],
    ['on the day when summer time begins', '2024-03-10', '23:59:59'],
    ['on the day when summer time ends', '2024-11-03', '00:00:01'],
    ['on the last day of the year', '2024-12-31', '22:00:00'],
  ])('%s is the local date', (_, date, time) => {
    const moment = localTime(date, time);

    expect(getStartOfDay(moment)).toBe(dayId(date));
    expect(getEndOfDay(moment)).toBe(dayId(date) + MS_IN_DAY - 1);
    expect(formatLocalDate(moment)).toBe(date);
    setNow(moment);
    expect(getStartOfDay()).toBe(dayId(date));
  });

  it('is the local date even at the very moment of midnight in UTC', () => {
    const midnight = new Date('2024-05-03T00:00:00.000Z');
    const localDate = isNewYork ? '2024-05-02' : '2024-05-03';

    setNow(midnight);
    expect(getStartOfDay()).toBe(dayId(localDate));
    expect(toDayId(midnight)).toBe(dayId(localDate));
    expect(formatLocalDate(midnight)).toBe(localDate);
    expect(areDatesSameDay(midnight, localTime(localDate, '12:00:00'))).toBe(true);
  });
});

it.each([dayId('2024-05-03'), '2024-05-03', '2024-05-03T00:00:00.000Z'])(
  'reads %p as the day that it names',
  day => {
    expect(toDayId(day)).toBe(dayId('2024-05-03'));
    expect(formatLocalDate(day)).toBe('2024-05-03');
    expect(parseAssessmentDate(day)).toBe('03-May-2024');
  },
);

describe('days are counted by the calendar', () => {
  it.each([
    ['over the hour that summer time skips', '2024-03-09', 2, '2024-03-11', '00:30:00'],
    ['over the hour that winter time repeats', '2024-11-02', 2, '2024-11-04', '23:30:00'],
    ['over a leap day', '2024-02-28', 2, '2024-03-01', '21:00:00'],
    ['past the end of February', '2023-02-28', 1, '2023-03-01', '21:00:00'],
    ['over the new year', '2024-12-30', 3, '2025-01-02', '21:00:00'],
  ])('%s', (_, earlier, days, today, time) => {
    const now = localTime(today, time);
    setNow(now);

    expect(getSubstractedDate(now, days)).toEqual(new Date(dayId(earlier)));
    expect(isDateWithinNDays(dayId(earlier), days)).toBe(false);
    expect(isDateWithinNDays(dayId(earlier), days + 1)).toBe(true);
  });
});

describe('weeks', () => {
  it.each([
    ['a Monday', '2024-05-06', '2024-04-22', '2024-05-12'],
    ['a Sunday', '2024-05-12', '2024-04-22', '2024-05-12'],
    ['the week of the new year', '2025-01-01', '2024-12-16', '2025-01-05'],
    ['the week in which summer time begins', '2024-03-10', '2024-02-19', '2024-03-10'],
  ])('run from Monday to Sunday: %s', (_, today, monday, sunday) => {
    setNow(localTime(today, '21:30:00'));

    expect(getWeeksRange()).toEqual({startDate: dayId(monday), endDate: dayId(sunday)});
    const days = getStatsDatePickerDays().map(day => day.values.dayId);
    expect(days).toHaveLength(21);
    expect([days[0], days[20]]).toEqual([dayId(monday), dayId(sunday)]);
    expect(days).toContain(dayId(today));
  });

  it('end with their Sunday', () => {
    setNow(localTime('2024-05-06', '08:00:00'));

    expect(wasItThisWeek(dayId('2024-05-05'))).toBe(false);
    expect(wasItThisWeek(dayId('2024-05-12'))).toBe(true);
    const sunday = localTime('2024-05-05', '23:00:00');
    expect(areDatesSameWeek(sunday, localTime('2024-04-29', '00:30:00'))).toBe(true);
    expect(areDatesSameWeek(sunday, localTime('2024-05-06', '00:30:00'))).toBe(false);
  });
});

it('knows today and counts whole days back to a day', () => {
  setNow(localTime('2024-05-10', '20:30:00'));
  const today = getStartOfDay();

  expect(wasItThisDay(today)).toBe(true);
  expect(wasItThisDay(addDays(today, -1))).toBe(false);
  expect(isDateWithinNDays(today, 1)).toBe(true);
  expect(isDateWithinNDays(dayId('2024-05-03'), 7)).toBe(false);
  expect(isDateWithinNDays(dayId('2024-05-03'), 8)).toBe(true);
  expect(isDateWithinNDays(dayId('2024-05-20'), 1)).toBe(true);
  expect(isDateWithinNDays(toDayId('yesterday'), 8)).toBe(false);
});

it('counts whole hours back to a moment', () => {
  setNow(localTime('2024-05-10', '20:30:00'));

  expect(isDateWithinNHours(localTime('2024-05-09', '20:30:01'), 24)).toBe(true);
  expect(isDateWithinNHours(localTime('2024-05-09', '20:30:00'), 24)).toBe(false);
});

it('writes dates in the language of the user', () => {
  const birthday = dayId('1990-05-05');

  expect(parseDate(birthday, 'd MMMM yyyy', 'es')).toBe('5 Mayo 1990');
  expect(parseDate(birthday, 'EEEE, MMM d, yyyy', 'en')).toBe('Saturday, May 5, 1990');
  expect(parseDate(birthday, 'iii')).toBe('Sat');
});

it('writes a moment with the offset of the phone', () => {
  expect(formatTimestamp(Date.parse('2024-05-03T00:00:00.120Z'))).toBe(
    isNewYork ? '2024-05-02T20:00:00.120-04:00' : '2024-05-03T00:00:00.120Z',
  );
});

describe('a birthday text', () => {
  it.each(['1990-05-05', '5 May 1990', '1990-05-05T00:00:00', '1990-05-05T00:00:00.000Z'])(
    '%s is read as the start of that day',
    text => {
      expect(validDate(text)).toEqual(new Date(1990, 4, 5));
    },
  );

  it('may be missing or unreadable', () => {
    expect(validDate('')).toBeNull();
    expect(validDate('soon')).toBe(false);
  });
});

it.each([
  // A Sunday moves on to its Monday, other days back.
  ['2024-04-02', '2006-05-01'],
  ['2024-03-30', '2006-05-01'],
])('on %s the youngest user was born on %s', (today, birthday) => {
  setNow(localTime(today, '21:00:00'));

  expect(formatLocalDate(getDate17Years11MonthsAgo())).toBe(birthday);
});
