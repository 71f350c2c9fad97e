import type {SqliteDatabase, SqliteValue} from '@/platform/sqlite';
import {toLocalDate} from '@/utils/dateUtils';
import {DatabaseNames} from '../DBError';
import type {NewInterval} from '../Intervals';
import {
  getContribution,
  getDataFromQAInterval,
  type IntervalData,
  type MonthTotals,
  type QaStatsInput,
} from './intervalData';
import {PeriodTotals, POSTURE, TOTALS_SCHEMA} from './PeriodTotals';

export class MonthlyResolution extends PeriodTotals<MonthTotals> {
  static readonly schema = `
    CREATE TABLE IF NOT EXISTS MonthlyResolution (
      monthId INTEGER NOT NULL PRIMARY KEY,
      year INTEGER NOT NULL,
      ${TOTALS_SCHEMA}
    ) STRICT, WITHOUT ROWID`;

  constructor(database: SqliteDatabase) {
    const names = {
      table: 'MonthlyResolution',
      key: 'monthId',
      store: DatabaseNames.monthly,
    } as const;
    super(database, names, ['monthId', 'year', ...POSTURE]);
  }

  save(interval: NewInterval): void {
    this.add(new Date(interval.startDate), getContribution(interval));
  }

  saveQaIntervals(input: QaStatsInput): void {
    this.add(toLocalDate(input.startDate), getDataFromQAInterval(input));
  }

  get(keys?: readonly SqliteValue[]): MonthTotals[] {
    return this.rows.getAll(keys);
  }

  /** The record of the month with a moment's number. */
  getMonth(moment: Date): MonthTotals[] {
    return this.rows.select('WHERE monthId = ?', moment.getMonth());
  }

  private add(moment: Date, data: IntervalData): void {
    const monthId = moment.getMonth();
    this.BulkInsertUpdate({[monthId]: {monthId, year: moment.getFullYear(), ...data}});
  }
}
