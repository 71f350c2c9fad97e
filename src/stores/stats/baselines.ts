import type {HourlyRecord} from '@/database/resolutions/HourlyResolution';
import {readHour} from '@/database/resolutions/hourShape';
import type {IntervalData} from '@/database/resolutions/intervalData';

export interface BaselineSums {
  /** Seconds, as the next two. */
  total: number;
  upTimeInSec: number;
  slouchTimeInSec: number;
  /** Vibrations. */
  avgVibrationCounter: number;
  /** 0 until there is enough data. */
  calculatedPercentage: number;
}

export interface MovementBaselineSums
  extends Omit<BaselineSums, 'upTimeInSec' | 'slouchTimeInSec'> {
  movingTimeInSec: number;
  idleTimeInSec: number;
}

/** The share of a in all of it, in whole percent. */
export const getUptimePercentage = (a: number, b: number): number =>
  Math.round((a / (a + b || 1)) * 100);

/** The user's first hours, oldest first. */
function* walkHours(days: readonly HourlyRecord[]): Generator<Partial<IntervalData>> {
  for (const {intervals} of [...days].sort((a, b) => a.dayId - b.dayId)) {
    for (const [, hour] of Object.entries(intervals).sort(([a], [b]) => Number(a) - Number(b))) {
      yield readHour(hour) ?? {};
    }
  }
}

/** Sums up hours until they hold more than so many seconds. */
function sumUpFirstHours(
  days: readonly HourlyRecord[],
  limit: number,
  read: (hour: Partial<IntervalData>) => {good: number; bad: number; vibrations: number},
) {
  const sums = {total: 0, good: 0, bad: 0, vibrations: 0, percent: 0};
  for (const hour of walkHours(days)) {
    const {good, bad, vibrations} = read(hour);
    sums.good += good;
    sums.bad += bad;
    sums.vibrations += vibrations;
    sums.total += good + bad;
    if (sums.total > limit) {
      sums.percent = getUptimePercentage(sums.good, sums.bad);
      break;
    }
  }
  return sums;
}

/** How upright the user sat when they began. */
export function generateChartBaseLine(days: readonly HourlyRecord[], limit = 0): BaselineSums {
  const {total, good, bad, vibrations, percent} = sumUpFirstHours(days, limit, hour => ({
    good: hour.upTimeInSec ?? 0,
    bad: hour.slouchTimeInSec ?? 0,
    vibrations: hour.vibrationCounter ?? 0,
  }));
  return {
    total,
    upTimeInSec: good,
    slouchTimeInSec: bad,
    avgVibrationCounter: vibrations,
    calculatedPercentage: percent,
  };
}

/** How much the user moved when they began. */
export function generateMovementBaseLine(
  days: readonly HourlyRecord[],
  limit = 0,
): MovementBaselineSums {
  const {total, good, bad, vibrations, percent} = sumUpFirstHours(days, limit, hour => ({
    good: hour.movingTimeInSec ?? 0,
    bad: hour.idleTimeInSec ?? 0,
    vibrations: 0,
  }));
  return {
    total,
    movingTimeInSec: good,
    idleTimeInSec: bad,
    avgVibrationCounter: vibrations,
    calculatedPercentage: percent,
  };
}
