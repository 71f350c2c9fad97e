import {subMonths} from 'date-fns/subMonths';
import {ResolutionTypes} from '@/constants/resolutionConstants';
import type {MonthTotals} from '@/database/resolutions/intervalData';
import {type DayId, getStartOfDay, toLocalDate} from '@/utils/dateUtils';

/** The last day of a month that is too short takes the place of the day that it lacks. */
export const subtractMonths = (day: DayId, months: number): DayId =>
  getStartOfDay(subMonths(toLocalDate(day), months));

export function getStatsResolution(firstDay: DayId, today: DayId): ResolutionTypes {
  if (firstDay > subtractMonths(today, 1)) {
    return ResolutionTypes.Daily;
  }
  return firstDay > subtractMonths(today, 3) ? ResolutionTypes.Weekly : ResolutionTypes.Monthly;
}

/** The months of the last half year. */
export function filterMonthlyStats(months: readonly MonthTotals[], today: DayId): MonthTotals[] {
  const start = toLocalDate(subtractMonths(today, 6));
  const now = new Date();
  return months.filter(({year, monthId}) => {
    const sameDay = new Date(now);
    sameDay.setFullYear(year, monthId);
    return sameDay > start;
  });
}
