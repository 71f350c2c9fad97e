import {
  addDays,
  type DayId,
  getStartOfDay,
  getWeekOfYear,
  MS_IN_DAY,
  toLocalDate,
} from '@/utils/dateUtils';

const DAYS_BACK = 10;
const DAYS_AHEAD = 20;
const HOURS = 24;

/** Half open, in ms. */
interface TimeRange {
  rangeStart: number;
  rangeEnd: number;
}

export interface HourRange extends TimeRange {
  /** 0 to 23. */
  hourId: number;
}

/** One day of the user's calendar. */
export interface DateRange extends TimeRange {
  dayId: DayId;
  /** Weeks start on Monday, and week 1 holds 1 January. */
  weekId: number;
  /** 0 to 11. */
  monthId: number;
  year: number;
  hourly: HourRange[];
}

/** Where a moment belongs. */
export type DateRangeInformation = Pick<DateRange, 'dayId' | 'weekId' | 'monthId' | 'year'> &
  Pick<HourRange, 'hourId'>;

const contains = (moment: number, {rangeStart, rangeEnd}: TimeRange): boolean =>
  moment >= rangeStart && moment < rangeEnd;

/**
 * The days that measurements may belong to, which go back ten days or to the oldest measurement. When the
 * clocks change, a day has an hour that is missing or lasts twice as long.
 */
export function createDateRanges(oldest = Date.now()): DateRange[] {
  const today = getStartOfDay();
  const days = Math.max(DAYS_BACK, (today - getStartOfDay(new Date(oldest))) / MS_IN_DAY);
  return Array.from({length: days + 1 + DAYS_AHEAD}, (_, index) => {
    const dayId = addDays(today, index - days);
    const midnight = toLocalDate(dayId);
    const year = midnight.getFullYear();
    const monthId = midnight.getMonth();
    const getHour = (hour: number) => new Date(year, monthId, midnight.getDate(), hour).getTime();
    return {
      dayId,
      weekId: getWeekOfYear(midnight).weekId,
      monthId,
      year,
      rangeStart: getHour(0),
      rangeEnd: getHour(HOURS),
      hourly: Array.from({length: HOURS}, (__, hourId) => ({
        hourId,
        rangeStart: getHour(hourId),
        rangeEnd: getHour(hourId + 1),
      })),
    };
  });
}

export function findDateRange(
  dateRanges: readonly DateRange[],
  moment: number,
): DateRangeInformation | undefined {
  const day = dateRanges.find(range => contains(moment, range));
  const hour = day?.hourly.find(range => contains(moment, range));
  if (!day || !hour) {
    return undefined;
  }
  const {dayId, weekId, monthId, year} = day;
  return {hourId: hour.hourId, dayId, weekId, monthId, year};
}
