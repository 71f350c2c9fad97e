import type {Locale} from 'date-fns';
import {format} from 'date-fns/format';
import {getWeek} from 'date-fns/getWeek';
import {getWeekYear} from 'date-fns/getWeekYear';
import {enUS} from 'date-fns/locale/en-US';
import {parseISO} from 'date-fns/parseISO';
import {setDay} from 'date-fns/setDay';
import {subMonths} from 'date-fns/subMonths';
import {subYears} from 'date-fns/subYears';
import {type AppLanguage, localeEnum} from './languages';

declare const isDay: unique symbol;

/**
 * A day of the user's calendar: the UTC midnight of that date, in ms, in whatever zone the user lives.
 * It is no moment; read as one, it falls on the day before everywhere west of Greenwich. So moments
 * are `Date` objects here, and only this file turns one into the other.
 */
export type DayId = number & {readonly [isDay]: true};

/** A day, a moment, or one of them in writing. */
export type DayOrMoment = DayId | Date | string;

export interface WeeksRange {
  /** A Monday. */
  startDate: DayId;
  /** A Sunday. */
  endDate: DayId;
}

/** One day of the date strip above the statistics. */
export interface StatsDatePickerDay {
  type: 'FL_ITEM';
  values: {dayId: DayId};
}

export const MS_IN_DAY = 86_400_000;
const MS_IN_HOUR = 3_600_000;

/** For numbers that are days by agreement: from a file, a server or a record's keys. */
export const asDayId = (ms: number): DayId => ms as DayId;

/** The day of a moment; without one, today. */
export const getStartOfDay = (moment = new Date()): DayId =>
  asDayId(Date.UTC(moment.getFullYear(), moment.getMonth(), moment.getDate()));

/** The last millisecond that belongs to the day when its records are looked up by dayId. */
export const getEndOfDay = (moment?: Date): number => getStartOfDay(moment) + MS_IN_DAY - 1;

/** The day of whatever is handed over. Servers write days as "2024-05-03" or as its midnight in UTC. */
export const toDayId = (value: DayOrMoment): DayId =>
  typeof value === 'number' ? value : getStartOfDay(toLocalDate(value));

/** A date object whose local reading is right: a moment as it is, a day as its local midnight. */
export function toLocalDate(value: DayOrMoment): Date {
  if (typeof value === 'string') {
    return parseISO(value.replace(/T00:00:00(\.0+)?Z$/, ''));
  }
  if (value instanceof Date) {
    return value;
  }
  const date = new Date(value);
  return new Date(date.getUTCFullYear(), date.getUTCMonth(), date.getUTCDate());
}

export const addDays = (day: DayId, days: number): DayId => asDayId(day + days * MS_IN_DAY);

// These three are days as date objects, to be written down by `toISOString` and read by `toDayId`.
// Everything else would take such an object for a moment.

export const getStartOfDayDate = (moment?: Date): Date => new Date(getStartOfDay(moment));

// Public; the app itself doesn't use it.
export const getEndOfDayDate = (moment?: Date): Date => new Date(getEndOfDay(moment));

// Public; the app itself doesn't use it.
/** The day that lies so many calendar days before the moment's. */
export const getSubstractedDate = (moment: Date | undefined, days: number): Date =>
  new Date(addDays(getStartOfDay(moment), -days));

/** The Monday on or before a day. */
const getMonday = (day: DayId): DayId => addDays(day, -((new Date(day).getUTCDay() + 6) % 7));

/**
 * The week's number and the year that it is counted in. Weeks run from Monday to Sunday, and the first
 * one holds 1 January: its days in December belong to the coming year.
 */
export function getWeekOfYear(moment: Date): {weekId: number; year: number} {
  const rule = {weekStartsOn: 1, firstWeekContainsDate: 1} as const;
  return {weekId: getWeek(moment, rule), year: getWeekYear(moment, rule)};
}

/** The current week and the ones before it. */
export function getWeeksRange(weeks = 3): WeeksRange {
  const monday = getMonday(getStartOfDay());
  return {startDate: addDays(monday, (1 - weeks) * 7), endDate: addDays(monday, 6)};
}

export function getStatsDatePickerDays(weeks = 3): StatsDatePickerDay[] {
  const {startDate} = getWeeksRange(weeks);
  return Array.from({length: weeks * 7}, (_, day) => ({
    type: 'FL_ITEM',
    values: {dayId: addDays(startDate, day)},
  }));
}

// Public; the app itself doesn't use it.
export const areDatesSameDay = (a: Date, b: Date): boolean => getStartOfDay(a) === getStartOfDay(b);

// Public; the app itself doesn't use it.
/** Weeks run from Monday to Sunday. */
export const areDatesSameWeek = (a: Date, b: Date): boolean =>
  getMonday(getStartOfDay(a)) === getMonday(getStartOfDay(b));

export const wasItThisDay = (day: DayId): boolean => day === getStartOfDay();

export const wasItThisWeek = (day: DayId): boolean => getMonday(day) === getMonday(getStartOfDay());

/** True for days to come, too, and false for a date that can't be read. */
export const isDateWithinNDays = (day: DayId, days: number): boolean =>
  (getStartOfDay() - day) / MS_IN_DAY < days;

/** True for moments to come, too, and false for a date that can't be read. */
export const isDateWithinNHours = (moment: Date, hours: number): boolean =>
  Math.trunc((Date.now() - moment.getTime()) / MS_IN_HOUR) < hours;

/** Every word starts with a capital letter, also where the language writes "mayo". */
export function getFormattedDate(date: Date, pattern: string, locale: Locale = enUS): string {
  return format(date, pattern, {locale})
    .split(' ')
    .map(word => word.charAt(0).toUpperCase() + word.slice(1))
    .join(' ');
}

export const parseDate = (value: DayOrMoment, pattern: string, language?: AppLanguage): string =>
  getFormattedDate(toLocalDate(value), pattern, language && localeEnum[language]);

/** For example 2024-05-03. */
export const formatLocalDate = (value: DayOrMoment): string => parseDate(value, 'yyyy-MM-dd');

/** For example 2024-05-03T14:05:09.120+02:00. */
export const formatTimestamp = (moment: Date | number): string =>
  format(moment, "yyyy-MM-dd'T'HH:mm:ss.SSSXXX");

/** For example 03-May-2024, in every language. */
export const parseAssessmentDate = (value: DayOrMoment): string => parseDate(value, 'dd-MMM-yyyy');

/** The latest birth date of a user who is old enough: the Monday of that week. */
export const getDate17Years11MonthsAgo = (): Date =>
  setDay(subMonths(subYears(new Date(), 17), 11), 1, {weekStartsOn: 0});
