import type {NewInterval} from '../Intervals';
import type {DateRangeInformation} from './dateRanges';
import {
  addData,
  type DayTotals,
  getContribution,
  type IntervalData,
  type MonthTotals,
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

/** Takes intervals oldest first. Those of days that `locate` doesn't know add nothing. */
export function sumUpIntervals(
  intervals: readonly NewInterval[],
  locate: (moment: number) => DateRangeInformation | undefined,
  getShare: (interval: NewInterval) => IntervalData = getContribution,
): PassTotals {
  const totals: PassTotals = {days: {}, weeks: {}, months: {}};
  const {days, weeks, months} = totals;
  for (const interval of intervals) {
    const place = locate(interval.startDate);
    if (place) {
      const {dayId, hourId, weekId, monthId, year} = place;
      const data = getShare(interval);
      const day = days[dayId];
      const hours = day?.intervals ?? {};
      hours[hourId] = addData(hours[hourId], data);
      days[dayId] = {dayId, intervals: hours, ...addData(day, data)};
      weeks[weekId] = {weekId, year: getYearOfWeek(place), ...addData(weeks[weekId], data)};
      months[monthId] = {monthId, year, ...addData(months[monthId], data)};
    }
  }
  return totals;
}
