import {MS_IN_MIN} from '@/constants/appConstants';
import type {NewInterval, StoredInterval} from '../Intervals';
import {createDateRanges, type DateRangeInformation, findDateRange} from './dateRanges';
import {
  type DayTotals,
  getContribution,
  type IntervalData,
  type MonthTotals,
  NO_DATA,
  type WeekTotals,
} from './intervalData';

const DECEMBER = 11;

/** What a counting pass adds to the stored totals, by dayId, weekId and monthId. */
export interface PassTotals {
  days: Record<number, DayTotals>;
  weeks: Record<number, WeekTotals>;
  months: Record<number, MonthTotals>;
}

/** The last days of December may lie in the first week of the coming year. */
const getYearOfWeek = ({weekId, monthId, year}: DateRangeInformation): number =>
  weekId === 1 && monthId === DECEMBER ? year + 1 : year;

/** In place: a pass has thousands of intervals, and the screen waits for it. */
function increase(sum: IntervalData, data: IntervalData): void {
  sum.upTimeInSec += data.upTimeInSec;
  sum.slouchTimeInSec += data.slouchTimeInSec;
  sum.vibrationCounter += data.vibrationCounter;
  sum.idleTimeInSec += data.idleTimeInSec;
  sum.movingTimeInSec += data.movingTimeInSec;
}

type CountedInterval = NewInterval & Partial<Pick<StoredInterval, 'minutesBehindUtc'>>;

/** When the clocks here show what the phone showed where it was measured. */
export function getLocalStart({startDate, minutesBehindUtc}: CountedInterval): number {
  const minutesHere = new Date(startDate).getTimezoneOffset();
  return startDate + (minutesHere - (minutesBehindUtc ?? minutesHere)) * MS_IN_MIN;
}

type GetShare = (interval: NewInterval) => IntervalData;

/** Takes intervals oldest first. Those of days that `locate` doesn't know add nothing. */
export function sumUpIntervals(
  intervals: readonly CountedInterval[],
  locate: (moment: number) => DateRangeInformation | undefined,
  getShare: GetShare = getContribution,
): PassTotals {
  const totals: PassTotals = {days: {}, weeks: {}, months: {}};
  const {days, weeks, months} = totals;
  for (const interval of intervals) {
    const place = locate(getLocalStart(interval));
    if (place) {
      const {dayId, hourId, weekId, monthId, year} = place;
      const data = getShare(interval);
      const day = days[dayId] ?? {dayId, intervals: {}, ...NO_DATA};
      const hour = day.intervals[hourId] ?? {...NO_DATA};
      const week = weeks[weekId] ?? {weekId, year, ...NO_DATA};
      const month = months[monthId] ?? {monthId, year, ...NO_DATA};
      week.year = getYearOfWeek(place);
      month.year = year;
      for (const sum of [hour, day, week, month]) {
        increase(sum, data);
      }
      day.intervals[hourId] = hour;
      days[dayId] = day;
      weeks[weekId] = week;
      months[monthId] = month;
    }
  }
  return totals;
}

/** Takes intervals oldest first, however old they are. */
export function sumUpAll(intervals: readonly CountedInterval[], getShare?: GetShare): PassTotals {
  const [oldest] = intervals;
  const dateRanges = createDateRanges(oldest && getLocalStart(oldest));
  return sumUpIntervals(intervals, moment => findDateRange(dateRanges, moment), getShare);
}
