import {
  DEFAULT_CHART_BASELINE,
  DEFAULT_MOVEMENT_CHART_BASELINE,
  ResolutionTypes,
} from '@/constants/resolutionConstants';
import {Database} from '@/database/Database';
import type {GoalRecord} from '@/database/Goals';
import type {DailyRecord} from '@/database/resolutions/DailyResolution';
import type {HourlyRecord} from '@/database/resolutions/HourlyResolution';
import type {IntervalData, MonthTotals, WeekTotals} from '@/database/resolutions/intervalData';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {session} from '@/services/session';
import {addDays, asDayId, type DayId, getStartOfDay, getWeeksRange} from '@/utils/dateUtils';
import {makeReactive} from '@/utils/makeReactive';
import {generateChartBaseLine, generateMovementBaseLine} from './baselines';
import {filterMonthlyStats, getStatsResolution, subtractMonths} from './chartResolution';

/** Names of the rows that keep the user's own starting point for each chart. */
export const IConfigurationsNames = {
  chart_baseline: 'chart_baseline',
  average_vibration_counter: 'average_vibration_counter',
  movement_baseline: 'movement_baseline',
} as const;

/** One day as the statistics show it. A day may have a goal and no posture, or posture and no goal. */
export interface DayStats extends Partial<IntervalData> {
  /** Minutes. */
  goal?: number;
}

export type StatsByDay = Record<number, DayStats>;

export type ChartRow = DailyRecord | WeekTotals | MonthTotals;

export interface ChartStats {
  stats: readonly ChartRow[];
  /** 0 without any day. */
  firstTrainingDayId: DayId;
  lastTrainingDayId: DayId;
  lastTrainingDay: DailyRecord | undefined;
  firstTrainingBeforeSixMonths: boolean;
}

/** Where the user began: what the charts compare with. */
export interface ChartBaseline {
  chartBaselinePercent: number;
  /** Vibrations in the hours that made the baseline; unknown while it is the app's own. */
  avgVibrationCounter: number | undefined;
}

const NO_DAY = asDayId(0);
const MONTHS_SHOWN = 6;
const DAYS_BEFORE = 7;

const createChart = (day: DayId): ChartStats => ({
  stats: [],
  firstTrainingDayId: day,
  lastTrainingDayId: day,
  lastTrainingDay: undefined,
  firstTrainingBeforeSixMonths: false,
});

const DEFAULT_BASELINE: ChartBaseline = {
  chartBaselinePercent: DEFAULT_CHART_BASELINE,
  avgVibrationCounter: undefined,
};
const DEFAULT_MOVEMENT_BASELINE: ChartBaseline = {
  chartBaselinePercent: DEFAULT_MOVEMENT_CHART_BASELINE,
  avgVibrationCounter: 0,
};

/** The user's posture as the screens show it. It writes nothing but the baselines. */
export class StatsStore {
  /** The days of this week and the two before it, by dayId. */
  stats: StatsByDay = {};
  chartStats = createChart(getStartOfDay());
  movementChartStats = createChart(getStartOfDay());
  lastSevenDaysStats: readonly DailyRecord[] = [];
  chartBaseline = DEFAULT_BASELINE;
  movementBaseline = DEFAULT_MOVEMENT_BASELINE;

  constructor() {
    makeReactive(this, {
      byReference: store => [
        store.stats,
        store.chartStats,
        store.movementChartStats,
        store.lastSevenDaysStats,
        store.chartBaseline,
        store.movementBaseline,
      ],
    });
  }

  /** Returns what ends it. */
  start(): () => void {
    return session.onEnd(this.clearStats);
  }

  async getStats(callback?: (stats: StatsByDay) => void): Promise<void> {
    const stats: StatsByDay = {};
    for (const {dayId, goal} of this.getGoals()) {
      stats[dayId] = {goal};
    }
    for (const {dayId, ...totals} of this.getDailyStats()) {
      stats[dayId] = {...stats[dayId], ...totals};
    }
    this.setStats(stats);
    callback?.(stats);
  }

  clearStats(): void {
    this.stats = {};
    this.chartStats = createChart(getStartOfDay());
    this.movementChartStats = createChart(getStartOfDay());
    this.lastSevenDaysStats = [];
    this.chartBaseline = DEFAULT_BASELINE;
    this.movementBaseline = DEFAULT_MOVEMENT_BASELINE;
  }

  refreshChartStats(): void {
    this.chartStats = this.createChartStats(this.getDaysUntilToday());
  }

  refreshMovementChartStats(): void {
    const days = this.getDaysUntilToday().filter(({movingTimeInSec}) => movingTimeInSec > 0);
    this.movementChartStats = days.length > 0 ? this.createChartStats(days) : createChart(NO_DAY);
  }

  refreshLastSevenDaysStats(lastDay: DayId): void {
    this.lastSevenDaysStats = this.getLastSevenDaysStats(lastDay);
  }

  /** The longer ago the first day, the longer the time that one row stands for. */
  getResolutionStats(
    firstDay: DayId,
    today: DayId,
    days: readonly DailyRecord[],
  ): readonly ChartRow[] {
    switch (getStatsResolution(firstDay, today)) {
      case ResolutionTypes.Weekly:
        return this.getWeeklyStats().sort((a, b) => a.year - b.year || a.weekId - b.weekId);
      case ResolutionTypes.Monthly: {
        const months = this.getMonthlyStats().sort(
          (a, b) => a.year - b.year || a.monthId - b.monthId,
        );
        return firstDay < subtractMonths(today, MONTHS_SHOWN)
          ? filterMonthlyStats(months, today)
          : months;
      }
      default:
        return days;
    }
  }

  getChartBaseLine(): void {
    const {chart_baseline, average_vibration_counter} = IConfigurationsNames;
    const stored = readNumber(chart_baseline);
    if (stored !== undefined) {
      this.updateChartBaseLine(stored, readNumber(average_vibration_counter));
      return;
    }
    const {calculatedPercentage, avgVibrationCounter} = this.calculate(generateChartBaseLine);
    if (calculatedPercentage > 0) {
      storeNumber(chart_baseline, calculatedPercentage);
      storeNumber(average_vibration_counter, avgVibrationCounter);
      this.updateChartBaseLine(calculatedPercentage, avgVibrationCounter);
    } else {
      this.chartBaseline = DEFAULT_BASELINE;
    }
  }

  getMovementBaseLine(): void {
    const {movement_baseline} = IConfigurationsNames;
    const stored = readNumber(movement_baseline);
    const percent = stored ?? this.calculate(generateMovementBaseLine).calculatedPercentage;
    if (stored === undefined && percent > 0) {
      storeNumber(movement_baseline, percent);
    }
    this.movementBaseline =
      stored !== undefined || percent > 0
        ? {chartBaselinePercent: percent, avgVibrationCounter: 0}
        : DEFAULT_MOVEMENT_BASELINE;
  }

  updateChartBaseLine(chartBaselinePercent: number, avgVibrationCounter?: number): void {
    this.chartBaseline = {chartBaselinePercent, avgVibrationCounter};
  }

  // Before the database is open there is nothing to read.

  getGoals(): GoalRecord[] {
    return Database.goals?.get(getWeeksRange()) ?? [];
  }

  getDailyStats(): DailyRecord[] {
    return Database.resolutions?.getDailyStats(getWeeksRange()) ?? [];
  }

  /** The day and the seven before it. */
  getLastSevenDaysStats(lastDay: DayId): DailyRecord[] {
    const range = {startDate: addDays(lastDay, -DAYS_BEFORE), endDate: lastDay};
    return Database.resolutions?.getDailyStats(range) ?? [];
  }

  getAllHourlyStats(): HourlyRecord[] {
    return Database.resolutions?.getHours() ?? [];
  }

  getAllDailyStats(): DailyRecord[] {
    return Database.resolutions?.getAllDailyStats() ?? [];
  }

  getWeeklyStats(): WeekTotals[] {
    return Database.resolutions?.getWeeklyStats() ?? [];
  }

  getMonthlyStats(): MonthTotals[] {
    return Database.resolutions?.getMonthlyStats() ?? [];
  }

  private setStats(stats: StatsByDay): void {
    this.stats = stats;
  }

  /** Oldest first. */
  private getDaysUntilToday(): DailyRecord[] {
    const today = getStartOfDay();
    return this.getAllDailyStats()
      .filter(({dayId}) => dayId <= today)
      .sort((a, b) => a.dayId - b.dayId);
  }

  private createChartStats(days: readonly DailyRecord[]): ChartStats {
    const today = getStartOfDay();
    const firstTrainingDayId = days[0]?.dayId ?? NO_DAY;
    const lastTrainingDay = days.at(-1);
    return {
      stats: this.getResolutionStats(firstTrainingDayId, today, days),
      firstTrainingDayId,
      lastTrainingDayId: lastTrainingDay?.dayId ?? NO_DAY,
      lastTrainingDay,
      firstTrainingBeforeSixMonths: firstTrainingDayId < subtractMonths(today, MONTHS_SHOWN),
    };
  }

  private calculate<Sums>(generate: (hours: readonly HourlyRecord[], limit: number) => Sums): Sums {
    const {value} = FirebaseRCService.getFeature('chart_baseline_calculation_seconds');
    return generate(this.getAllHourlyStats(), Number(value));
  }
}

function readNumber(name: string): number | undefined {
  const text = Database.configurations?.get(name)?.value;
  const value = Number(text || Number.NaN);
  return Number.isNaN(value) ? undefined : value;
}

const storeNumber = (name: string, value: number): void => {
  Database.configurations?.save({name, value: String(value)});
};
