import type {SqliteDatabase, SqliteValue} from '@/platform/sqlite';
import {getWeekOfYear, toLocalDate} from '@/utils/dateUtils';
import {DatabaseNames} from '../DBError';
import type {NewInterval} from '../Intervals';
import {
  getContribution,
  getDataFromQAInterval,
  type QaStatsInput,
  type WeekTotals,
} from './intervalData';
import {PeriodTotals, POSTURE, TOTALS_SCHEMA} from './PeriodTotals';

export class WeeklyResolution extends PeriodTotals<WeekTotals> {
  static readonly schema = `
    CREATE TABLE IF NOT EXISTS WeeklyResolution (
      weekId INTEGER NOT NULL PRIMARY KEY,
      year INTEGER NOT NULL,
      ${TOTALS_SCHEMA}
    ) STRICT, WITHOUT ROWID`;

  constructor(database: SqliteDatabase) {
    const names = {table: 'WeeklyResolution', key: 'weekId', store: DatabaseNames.weekly} as const;
    super(database, names, ['weekId', 'year', ...POSTURE]);
  }

  save(record: NewInterval | QaStatsInput): void {
    const isMadeUp = 'goal' in record;
    const week = getWeekOfYear(
      isMadeUp ? toLocalDate(record.startDate) : new Date(record.startDate),
    );
    const data = isMadeUp ? getDataFromQAInterval(record) : getContribution(record);
    this.BulkInsertUpdate({[week.weekId]: {...week, ...data}});
  }

  get(keys?: readonly SqliteValue[]): WeekTotals[] {
    return this.rows.getAll(keys);
  }

  /** The record of the week with a moment's number. */
  getWeek(moment: Date): WeekTotals[] {
    return this.rows.select('WHERE weekId = ?', getWeekOfYear(moment).weekId);
  }
}
