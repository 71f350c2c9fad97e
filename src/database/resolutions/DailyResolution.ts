import type {SqliteDatabase, SqliteValue} from '@/platform/sqlite';
import {type DayId, getStartOfDay} from '@/utils/dateUtils';
import {DatabaseNames} from '../DBError';
import type {NewInterval} from '../Intervals';
import {
  getContribution,
  getDataFromQAInterval,
  type IntervalData,
  type QaStatsInput,
} from './intervalData';
import {PeriodTotals, POSTURE, TOTALS_SCHEMA} from './PeriodTotals';

export interface DailyRecord extends IntervalData {
  dayId: DayId;
}

/** Days from the first to the last, both included. */
export interface DayRange {
  startDate: DayId;
  endDate: DayId;
}

export class DailyResolution extends PeriodTotals<DailyRecord> {
  static readonly schema = `
    CREATE TABLE IF NOT EXISTS DailyResolution (
      dayId INTEGER NOT NULL PRIMARY KEY,
      ${TOTALS_SCHEMA}
    ) STRICT, WITHOUT ROWID`;

  constructor(database: SqliteDatabase) {
    const names = {table: 'DailyResolution', key: 'dayId', store: DatabaseNames.daily} as const;
    super(database, names, ['dayId', ...POSTURE]);
  }

  save(interval: NewInterval): void {
    const dayId = getStartOfDay(new Date(interval.startDate));
    this.BulkInsertUpdate({[dayId]: {dayId, ...getContribution(interval)}});
  }

  saveQaIntervals(input: QaStatsInput): void {
    this.injectData({dayId: input.startDate, ...getDataFromQAInterval(input)});
  }

  get({startDate, endDate}: DayRange): DailyRecord[] {
    return this.rows.select('WHERE dayId BETWEEN ? AND ?', startDate, endDate);
  }

  getAllData(keys?: readonly SqliteValue[]): DailyRecord[] {
    return this.rows.getAll(keys);
  }

  clearAllData(): void {
    this.rows.removeAll();
  }
}
