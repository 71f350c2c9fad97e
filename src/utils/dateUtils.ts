import type {Locale} from 'date-fns';
import {format} from 'date-fns/format';
import {enUS} from 'date-fns/locale/en-US';
import {parseISO} from 'date-fns/parseISO';
import {setDay} from 'date-fns/setDay';
import {subMonths} from 'date-fns/subMonths';
import {subYears} from 'date-fns/subYears';
import {type AppLanguage, localeEnum} from './languages';

/*
 * A `dayId` names a day of the user's calendar: it is the UTC midnight of that date, in ms, in
 * whatever zone the user lives. It is no moment; read as one, it falls on the day before everywhere
 * west of Greenwich. Days are therefore counted on dayIds, and every value goes through
 * `toLocalDate` before its local date is read.
 */

/** A moment or a dayId, as a date object, in ms or as ISO text. A text without a time is a day. */
export type DateInput = Date | number | string;

export interface WeeksRange {
  /** The dayId of a Monday. */
  startDate: number;
  /** The dayId of a Sunday. */
  endDate: number;
}

/** One day of the date strip above the statistics. */
export interface StatsDatePickerDay {
  type: 'FL_ITEM';
  values: {dayId: number};
}

export const MS_IN_DAY = 86_400_000;
const MS_IN_HOUR = 3_600_000;

/** The value as a date whose local reading is right: a dayId becomes the local start of its day. */
export function toLocalDate(value: DateInput): Date {
  const date = typeof value === 'string' ? parseISO(value) : new Date(value);
  return date.getTime() % MS_IN_DAY === 0
    ? new Date(date.getUTCFullYear(), date.getUTCMonth(), date.getUTCDate())
    : date;
}

/** The dayId of the value's local date; without a value, today's. */
export function getStartOfDay(value?: DateInput): number {
  const date = value === undefined ? new Date() : toLocalDate(value);
  return Date.UTC(date.getFullYear(), date.getMonth(), date.getDate());
}

export const getStartOfDayDate = (value?: DateInput): Date => new Date(getStartOfDay(value));

/** The last millisecond that belongs to the day when its records are looked up by dayId. */
export const getEndOfDay = (value?: DateInput): number => getStartOfDay(value) + MS_IN_DAY - 1;

export const getEndOfDayDate = (value?: DateInput): Date => new Date(getEndOfDay(value));

/** The day that lies so many calendar days before the value's. */
export const getSubstractedDate = (value: DateInput | undefined, days: number): Date =>
  new Date(getStartOfDay(value) - days * MS_IN_DAY);

/** The dayId of the Monday on or before a day. */
function getMonday(dayId: number): number {
  const daysSinceMonday = (new Date(dayId).getUTCDay() + 6) % 7;
  return dayId - daysSinceMonday * MS_IN_DAY;
}

/** The current week and the ones before it. */
export function getWeeksRange(weeks = 3): WeeksRange {
  const monday = getMonday(getStartOfDay());
  return {startDate: monday - (weeks - 1) * 7 * MS_IN_DAY, endDate: monday + 6 * MS_IN_DAY};
}

export function getStatsDatePickerDays(weeks = 3): StatsDatePickerDay[] {
  const {startDate} = getWeeksRange(weeks);
  return Array.from({length: weeks * 7}, (_, day) => ({
    type: 'FL_ITEM',
    values: {dayId: startDate + day * MS_IN_DAY},
  }));
}

export const areDatesSameDay = (a: DateInput, b: DateInput): boolean =>
  getStartOfDay(a) === getStartOfDay(b);

/** Weeks run from Monday to Sunday. */
export const areDatesSameWeek = (a: DateInput, b: DateInput): boolean =>
  getMonday(getStartOfDay(a)) === getMonday(getStartOfDay(b));

export const wasItThisDay = (value: DateInput): boolean => getStartOfDay(value) === getStartOfDay();

export const wasItThisWeek = (value: DateInput): boolean =>
  getMonday(getStartOfDay(value)) === getMonday(getStartOfDay());

/** True for days to come, too, and false for a date that can't be read. */
export const isDateWithinNDays = (value: DateInput, days: number): boolean =>
  (getStartOfDay() - getStartOfDay(value)) / MS_IN_DAY < days;

/** True for moments to come, too, and false for a date that can't be read. */
export const isDateWithinNHours = (value: DateInput, hours: number): boolean =>
  Math.trunc((Date.now() - toLocalDate(value).getTime()) / MS_IN_HOUR) < hours;

/** Every word starts with a capital letter, also where the language writes "mayo". */
export function getFormattedDate(date: Date, pattern: string, locale: Locale = enUS): string {
  return format(date, pattern, {locale})
    .split(' ')
    .map(word => word.charAt(0).toUpperCase() + word.slice(1))
    .join(' ');
}

export const parseDate = (value: DateInput, pattern: string, language?: AppLanguage): string =>
  getFormattedDate(toLocalDate(value), pattern, language && localeEnum[language]);

/** For example 2024-05-03. */
export const formatLocalDate = (value: DateInput): string => parseDate(value, 'yyyy-MM-dd');

/** For example 2024-05-03T14:05:09.120+02:00. */
export const formatTimestamp = (moment: Date | number): string =>
  format(moment, "yyyy-MM-dd'T'HH:mm:ss.SSSXXX");

/** For example 03-May-2024, in every language. */
export const parseAssessmentDate = (value: DateInput): string => parseDate(value, 'dd-MMM-yyyy');

/** The latest birth date of a user who is old enough: the Monday of that week. */
export const getDate17Years11MonthsAgo = (): Date =>
  setDay(subMonths(subYears(new Date(), 17), 11), 1, {weekStartsOn: 0});
