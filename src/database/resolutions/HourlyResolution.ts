import type {SqliteDatabase, SqliteValue} from '@/platform/sqlite';
import {type DayId, getStartOfDay} from '@/utils/dateUtils';
import {DatabaseNames} from '../DBError';
import type {NewInterval} from '../Intervals';
import {Table} from '../Table';
import {readHour} from './hourShape';
import {addData, type DayTotals, getContribution, type IntervalData} from './intervalData';

/** By hour of the local day, "0" to "23": the JSON text of the hour's totals or the totals themselves. */
export type Hours = Record<string, string | IntervalData>;

export interface HourlyRecord {
  dayId: DayId;
  intervals: Hours;
}

interface Row {
  dayId: DayId;
  /** JSON text of `Hours`. */
  intervals: string;
}

const readRecord = ({dayId, intervals}: Row): HourlyRecord => ({
  dayId,
  intervals: JSON.parse(intervals),
});

const addToHours = (stored: Hours, more: Readonly<Record<number, IntervalData>>): Hours => {
  const sums = Object.entries(more).map(([hour, data]) => {
    const sum = addData(readHour(stored[hour]), data);
    return [hour, JSON.stringify(sum)];
  });
  return {...stored, ...Object.fromEntries(sums)};
};

/** Each day's 24 hours. */
export class HourlyResolution {
  static readonly schema = `
    CREATE TABLE IF NOT EXISTS HourlyResolution (
      dayId INTEGER NOT NULL PRIMARY KEY,
      intervals TEXT NOT NULL
    ) STRICT, WITHOUT ROWID`;

  private readonly rows: Table<Row>;

  constructor(database: SqliteDatabase) {
    this.rows = new Table(database, {
      table: 'HourlyResolution',
      key: 'dayId',
      store: DatabaseNames.hourly,
    });
  }

  BulkInsertUpdate(days: Readonly<Record<number, Pick<DayTotals, 'dayId' | 'intervals'>>>): void {
    const sums = Object.values(days).map(({dayId, intervals}) => ({
      dayId,
      intervals: addToHours(this.get(dayId)?.intervals ?? {}, intervals),
    }));
    this.replace(sums);
  }

  /** Takes the place of what is stored. */
  replace(records: readonly HourlyRecord[]): void {
    const rows = records.map(({dayId, intervals}) => ({
      dayId,
      intervals: JSON.stringify(intervals),
    }));
    this.rows.createOrUpdate(['dayId', 'intervals'], rows);
  }

  injectData(record: HourlyRecord): boolean {
    this.replace([record]);
    return true;
  }

  save(interval: NewInterval): void {
    const start = new Date(interval.startDate);
    const dayId = getStartOfDay(start);
    this.BulkInsertUpdate({
      [dayId]: {dayId, intervals: {[start.getHours()]: getContribution(interval)}},
    });
  }

  /** Fails when the day of the first interval has a record. */
  saveQAIntervals(intervals: readonly NewInterval[]): void {
    const [first] = intervals;
    if (first) {
      const hours = intervals.reduce<Hours>((sums, interval) => {
        const hour = new Date(interval.startDate).getHours();
        return addToHours(sums, {[hour]: getContribution(interval)});
      }, {});
      const dayId = getStartOfDay(new Date(first.startDate));
      this.rows.create(['dayId', 'intervals'], [{dayId, intervals: JSON.stringify(hours)}]);
    }
  }

  getHours(keys?: readonly SqliteValue[]): HourlyRecord[] {
    return this.rows.getAll(keys).map(readRecord);
  }

  // Public; the app itself doesn't use it.
  /** The record of a day if it holds this hour. */
  getHourlyIntervals(dayId: DayId, hourId: number): HourlyRecord[] {
    const record = this.get(dayId);
    return record && hourId in record.intervals ? [record] : [];
  }

  clear(records: readonly Pick<HourlyRecord, 'dayId'>[]): void {
    this.rows.remove(records.map(({dayId}) => dayId));
  }

  private get(dayId: DayId): HourlyRecord | undefined {
    const row = this.rows.find(dayId);
    return row && readRecord(row);
  }
}
