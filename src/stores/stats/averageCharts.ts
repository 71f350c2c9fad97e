import {
  BAR_BOTTOM_MARGIN,
  BAR_SHOWN_THRESHOLD,
  BAR_SIZE_MULTIPLIER,
  DAYS_LENGTH,
  MINS_FOR_TWO_DIGITS,
  SIXTY_MINUTES,
  SIXTY_SECONDS,
  TWELVE_HOURS_THRESHOLD,
  TWELVE_HOURS_TRESHOULD_MULTIPLIER,
} from '@/constants/statsConstants';
import type {DailyRecord} from '@/database/resolutions/DailyResolution';
import {secToMinutes} from '@/device/sensorHelpers';
import {addDays, type DayId, getStartOfDay, parseDate} from '@/utils/dateUtils';
import {calcHeight} from '@/utils/sizeUtils';

export interface AverageBar {
  /** Hours. */
  formattedUpTime: string;
  isBarShown: boolean;
  barHeight: number;
  /** The best day. */
  isMax: boolean;
  /** One letter. */
  dayOfWeekName: string;
}

/** The seven days up to a chosen one, and their average. */
export interface AverageChartState {
  /** Oldest first. */
  formattedStats: AverageBar[];
  formattedAverageTime: string;
  averageLineHeight: number;
  hasData: boolean;
}

type DaySeconds = Pick<DailyRecord, 'dayId'> & {seconds: number};

export const getHoursAndMinutes = (minutes: number): {hours: number; minutes: number} => ({
  hours: Math.floor(minutes / SIXTY_MINUTES),
  minutes: Math.floor(minutes % SIXTY_MINUTES),
});

/** 75.6 minutes are "1h 15m". */
export function formatAverageTime(time: number): string {
  const {hours, minutes} = getHoursAndMinutes(time);
  return `${hours}h ${minutes}m`;
}

/** 90 minutes are "1.5". */
export const formatBarUpTime = (minutes: number): string =>
  minutes === 0 ? '' : (minutes / SIXTY_MINUTES).toFixed(minutes < MINS_FOR_TWO_DIGITS ? 2 : 1);

function createAverageChart(days: readonly DaySeconds[], lastDay: DayId): AverageChartState {
  const best = days.reduce<DaySeconds | undefined>(
    (most, day) => (most && most.seconds >= day.seconds ? most : day),
    undefined,
  );
  const scale = (best?.seconds ?? 0) > TWELVE_HOURS_THRESHOLD ? 'MORE' : 'LESS';
  const getHeight = (minutes: number) =>
    minutes * BAR_SIZE_MULTIPLIER * TWELVE_HOURS_TRESHOULD_MULTIPLIER[scale];

  const bars = Array.from({length: DAYS_LENGTH}, (_, index) => {
    const dayId = addDays(lastDay, index + 1 - DAYS_LENGTH);
    const day = days.find(other => other.dayId === dayId);
    return {dayId, hasRow: day !== undefined, minutes: secToMinutes(day?.seconds)};
  });
  const sum = bars.reduce((total, {minutes}) => total + minutes, 0);
  const average = sum / (bars.filter(({hasRow}) => hasRow).length || 1);
  return {
    formattedStats: bars.map(({dayId, minutes}) => ({
      formattedUpTime: formatBarUpTime(minutes),
      isBarShown: minutes >= BAR_SHOWN_THRESHOLD[scale],
      barHeight: calcHeight(getHeight(minutes)),
      isMax: dayId === best?.dayId,
      dayOfWeekName: parseDate(dayId, 'EEEEE'),
    })),
    formattedAverageTime: formatAverageTime(average),
    averageLineHeight: calcHeight(getHeight(average) + BAR_BOTTOM_MARGIN),
    hasData: days.some(({seconds}) => seconds >= SIXTY_SECONDS),
  };
}

/** The minutes upright are those of the chosen day; today's row may lag behind them. */
export function getDailyAverageState(
  days: readonly DailyRecord[],
  chosenDay: DayId,
  uprightMinutes: number,
): AverageChartState {
  const today = getStartOfDay();
  const rows = days.map(({dayId, upTimeInSec}) => ({
    dayId,
    seconds: (dayId === today && uprightMinutes * SIXTY_SECONDS) || upTimeInSec,
  }));
  return createAverageChart(rows, chosenDay);
}

/** The same for the minutes in which the user moved. */
export function getMovementAverageState(
  days: readonly DailyRecord[],
  chosenDay: DayId,
  movingMinutes?: number,
): AverageChartState {
  const today = getStartOfDay();
  const rows = days.map(({dayId, movingTimeInSec}) => ({
    dayId,
    seconds:
      dayId === today && movingMinutes !== undefined
        ? movingMinutes * SIXTY_SECONDS
        : movingTimeInSec,
  }));
  return createAverageChart(rows, chosenDay);
}
