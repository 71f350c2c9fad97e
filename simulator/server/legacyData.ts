import {getWeek} from 'date-fns/getWeek';
import {DAY} from './durations.ts';

const DAYS = 21;
export const WORKING_HOURS = [9, 10, 11, 12, 13, 14, 15, 16];
const DAILY_GOAL = 120;

export interface Totals {
  upTimeInSec: number;
  slouchTimeInSec: number;
}

export const sum = (records: readonly Totals[]): Totals => ({
  upTimeInSec: records.reduce((total, {upTimeInSec}) => total + upTimeInSec, 0),
  slouchTimeInSec: records.reduce((total, {slouchTimeInSec}) => total + slouchTimeInSec, 0),
});

/** Better in the morning than after lunch, and a little better every day of the first three weeks. */
const createHour = (day: number, hour: number): Totals => {
  const upTimeInSec = 600 + 40 * Math.min(day, DAYS) + (hour < 12 ? 600 : 0);
  return {upTimeInSec, slouchTimeInSec: 2400 - upTimeInSec};
};

const totalBy = <Key extends string>(
  name: Key,
  days: readonly (Totals & {year: number} & Record<Key, number>)[],
) =>
  [...new Set(days.map(day => day[name]))].map(id => {
    const members = days.filter(day => day[name] === id);
    return {[name]: id, year: members[0]?.year, ...sum(members)};
  });

/** Three weeks of somebody's posture, as the brand's former app kept it. */
export const createLegacyData = () => {
  // A day is named by the UTC midnight of its date.
  const today = Math.floor(Date.now() / DAY) * DAY;
  const days = Array.from({length: DAYS}, (_, index) => {
    const dayId = today - (DAYS - index) * DAY;
    const date = new Date(dayId);
    const localDate = new Date(date.getUTCFullYear(), date.getUTCMonth(), date.getUTCDate());
    const intervals = WORKING_HOURS.map(hour => [hour, createHour(index, hour)] as const);
    return {
      dayId,
      intervals: Object.fromEntries(intervals),
      ...sum(intervals.map(([, totals]) => totals)),
      weekId: getWeek(localDate, {weekStartsOn: 1, firstWeekContainsDate: 1}),
      monthId: localDate.getMonth(),
      year: localDate.getFullYear(),
    };
  });
  return {
    hour: days.map(({dayId, intervals}) => ({dayId, intervals})),
    day: days.map(({dayId, upTimeInSec, slouchTimeInSec}) => ({
      dayId,
      upTimeInSec,
      slouchTimeInSec,
    })),
    week: totalBy('weekId', days),
    month: totalBy('monthId', days),
    // The former app had set one for today, too.
    goals: [...days, {dayId: today}].map(({dayId}) => ({
      date: new Date(dayId).toISOString().slice(0, 10),
      goal: DAILY_GOAL,
    })),
  };
};
