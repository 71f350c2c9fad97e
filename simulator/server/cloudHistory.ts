/*
 * Invents the cloud documents of a sensor wearer, one calendar day after the other. Each day gets
 * a few working hours; their sum makes the day's document and also goes into its week and its
 * month, which are written after the last day. Nothing is random: the figures depend on a day's
 * place in the row, and the ids on today's date.
 */
import {getWeek} from 'date-fns/getWeek';
import {getWeekYear} from 'date-fns/getWeekYear';
import {DAY} from './durations.ts';
import type {Fields} from './http.ts';
import {sum, type Totals, WORKING_HOURS} from './legacyData.ts';

/**
 * getWeek and getWeekYear need the same options, or number and year of a week drift apart. Week 1
 * is the one with January 1 in it, so the last days of December can already belong to week 1 of
 * the next year.
 */
const WEEKS = {weekStartsOn: 1, firstWeekContainsDate: 1} as const;
const GOAL = 300;

/** What the sensor says about vibrations and movement, in proportion. */
const complete = ({upTimeInSec, slouchTimeInSec}: Totals) => ({
  upTimeInSec,
  slouchTimeInSec,
  vibrationCounter: Math.round(slouchTimeInSec / 100),
  idleTimeInSec: slouchTimeInSec + Math.round(0.75 * upTimeInSec),
  movingTimeInSec: Math.round(0.25 * upTimeInSec),
});

/** No day is like the one before, but with time the person sits better. */
function createHours(index: number, count: number): (readonly [hour: number, Totals])[] {
  // Runs through 0, 1, 4, 2, 2, 4, 1 and starts over, for three to seven hours a day. On day 0 of
  // 10 the share is 0.5 + 0 - 0.04 = 0.46, which gives 1104 and 1296 of the 2400 seconds.
  const chance = (index * index) % 7;
  const share = 0.5 + (0.35 * index) / count + (chance - 2) / 50;
  const upTimeInSec = Math.round(2400 * share);
  return WORKING_HOURS.slice(0, 3 + chance).map(hour => [
    hour,
    {upTimeInSec, slouchTimeInSec: 2400 - upTimeInSec},
  ]);
}

/** The documents, by path, of somebody who has worn their sensor for so many days until yesterday. */
export function createCloudHistory(userId: string, count: number): Record<string, Fields> {
  const documents: Record<string, Fields> = {
    [`migrations/${userId}`]: {realmToFirestoreMigrationCompleted: true},
  };
  const put = (collection: string, id: string | number, fields: Fields) => {
    documents[`users/${userId}/${collection}/${id}`] = fields;
  };
  const now = new Date();
  const periods = new Map<string, {key: Fields; days: Totals[]}>();
  for (let index = 0; index < count; index += 1) {
    // A day below 1 rolls back into the month before; the last index gives yesterday.
    const date = new Date(now.getFullYear(), now.getMonth(), now.getDate() - count + index);
    const [year, monthId] = [date.getFullYear(), date.getMonth()];
    // Midnight in UTC of the local calendar day, so the id carries no time zone offset.
    const dayId = Date.UTC(year, monthId, date.getDate());
    const hours = createHours(index, count);
    const total = sum(hours.map(([, totals]) => totals));
    const texts = hours.map(([hour, totals]) => [hour, JSON.stringify(complete(totals))]);
    put('hourly_resolutions', dayId, {dayId, intervals: Object.fromEntries(texts)});
    put('daily_resolutions', dayId, {dayId, ...complete(total)});
    put('goals', dayId, {dayId, goal: Math.min(60 + 30 * index, GOAL)});
    const [weekId, weekYear] = [getWeek(date, WEEKS), getWeekYear(date, WEEKS)];
    for (const [name, key] of [
      [`weekly_resolutions/${weekId}_${weekYear}`, {weekId, year: weekYear}],
      [`monthly_resolutions/${monthId}_${year}`, {monthId, year}],
    ] as const) {
      // Collects the plain totals, because complete rounds and should do so once per period.
      const period = periods.get(name) ?? {key, days: []};
      periods.set(name, period);
      period.days.push(total);
    }
  }
  for (const [name, {key, days}] of periods) {
    documents[`users/${userId}/${name}`] = {...key, ...complete(sum(days))};
  }
  // Taking a day off in UTC avoids the hour that a clock change adds or removes, and toISOString
  // then yields the local date.
  const yesterday = new Date(Date.UTC(now.getFullYear(), now.getMonth(), now.getDate()) - DAY);
  const date = yesterday.toISOString().slice(0, 10);
  put('user_configs', 'current', {
    _id: '1',
    PostureGoalTraining: {
      goalInMin: GOAL,
      upTimeInSec: GOAL * 60 - 600,
      slouchTimeInSec: 3600,
      vibEnableInSec: 0,
      timeStampGoal: date,
      timeStampUptime: date,
      firstDailyGoalAchieved: true,
    },
    LastSyncedAt: String(yesterday.getTime()),
  });
  return documents;
}
