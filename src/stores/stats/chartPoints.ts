import {DEFAULT_GOAL} from '@/constants/postureConstants';
import {NO_DATA_THRESHOLD} from '@/constants/statsConstants';
import type {PostureGoalTraining} from '@/database/UserConfigs';
import {secToMinutes} from '@/device/sensorHelpers';
import {t} from '@/i18n/i18n';
import {type DayId, getStartOfDay, parseDate, type StatsDatePickerDay} from '@/utils/dateUtils';
import type {AppLanguage} from '@/utils/languages';
import {getUptimePercentage} from './baselines';
import type {ChartRow, StatsByDay} from './StatsStore';

export interface ChartPoint {
  x: number;
  /** Percent. */
  y: number;
}

/** A day of the date strip, with its goal ring. */
export interface DayStripEntry {
  dayId: DayId;
  /** Minutes. */
  goal: number;
  upTimeInMin: number;
}

const DAY_PATTERN = 'MMM dd ’ yy';

export const checkHasData = (day: {upTimeInMin: number; slouchTimeInMin: number}): boolean =>
  day.upTimeInMin >= NO_DATA_THRESHOLD || day.slouchTimeInMin >= NO_DATA_THRESHOLD;

/** The share of upright time. Today's comes from the live record, which is ahead of the totals. */
export function formatStatsData(
  rows: readonly ChartRow[],
  live: Pick<PostureGoalTraining, 'upTimeInSec' | 'slouchTimeInSec'>,
): ChartPoint[] {
  const today = getStartOfDay();
  return rows.map((row, x) => {
    const {upTimeInSec, slouchTimeInSec} = 'dayId' in row && row.dayId === today ? live : row;
    return {x, y: getUptimePercentage(upTimeInSec, slouchTimeInSec)};
  });
}

/** What stands below the two ends of a chart. */
export function getDayLabel(
  firstDay: DayId,
  lastDay: DayId,
  isSinglePoint: boolean,
  language: AppLanguage = 'en',
): {dayOfFirstTraining: string; dayOfLastTraining: string} {
  const today = getStartOfDay();
  if (firstDay === today) {
    return {dayOfFirstTraining: t('today'), dayOfLastTraining: ''};
  }
  const endsEarlier = !isSinglePoint && lastDay !== today;
  return {
    dayOfFirstTraining: parseDate(firstDay, DAY_PATTERN, language),
    dayOfLastTraining: endsEarlier ? parseDate(lastDay, DAY_PATTERN, language) : t('today'),
  };
}

/** By dayId. A day without a goal of its own has that of the day before. */
export function createExtraDataForStats(
  days: readonly StatsDatePickerDay[],
  stats: StatsByDay,
  liveGoal: number,
): Record<number, DayStripEntry> {
  const today = getStartOfDay();
  const entries: Record<number, DayStripEntry> = {};
  let lastGoal = DEFAULT_GOAL;
  for (const {dayId} of days.map(({values}) => values)) {
    const {goal, upTimeInSec} = stats[dayId] ?? {};
    if (dayId < today) {
      lastGoal = goal ?? lastGoal;
    }
    const goalUntilToday = dayId === today ? liveGoal : lastGoal;
    entries[dayId] = {
      dayId,
      goal: dayId > today ? 0 : goalUntilToday,
      upTimeInMin: secToMinutes(upTimeInSec),
    };
  }
  return entries;
}
