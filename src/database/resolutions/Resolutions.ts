import {type GenericSchema, type InferOutput, parse} from 'valibot';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import type {SqliteDatabase} from '@/platform/sqlite';
import {Logger} from '@/services/logger/Logger';
import {type DayId, toLocalDate} from '@/utils/dateUtils';
import {getErrorMessage} from '@/utils/getErrorMessage';
import type {NewInterval, StoredInterval} from '../Intervals';
import {writeEach} from '../writeEach';
import {type DailyRecord, DailyResolution, type DayRange} from './DailyResolution';
import {type HourlyRecord, HourlyResolution} from './HourlyResolution';
import {
  addData,
  type DayTotals,
  getWithdrawal,
  type IntervalData,
  type MonthTotals,
  NO_DATA,
  type QaStatsInput,
  type WeekTotals,
} from './intervalData';
import {
  LegacyDay,
  LegacyHours,
  LegacyMonth,
  type LegacyResolutionRecords,
  LegacyWeek,
} from './legacyRecords';
import {MonthlyResolution} from './MonthlyResolution';
import {type PassTotals, sumUpAll} from './sumUpIntervals';
import {WeeklyResolution} from './WeeklyResolution';

/** A record of the cloud; older ones lack some totals. */
type CloudRecord<Totals extends IntervalData> = Omit<Totals, keyof IntervalData> &
  Partial<IntervalData>;

/** The posture totals per hour, day, week and month. */
export class Resolutions {
  static readonly schema = [
    HourlyResolution.schema,
    DailyResolution.schema,
    WeeklyResolution.schema,
    MonthlyResolution.schema,
  ];

  readonly hourlyResolution: HourlyResolution;
  readonly dailyResolution: DailyResolution;
  readonly weeklyResolution: WeeklyResolution;
  readonly monthlyResolution: MonthlyResolution;

  constructor(private readonly database: SqliteDatabase) {
    this.hourlyResolution = new HourlyResolution(database);
    this.dailyResolution = new DailyResolution(database);
    this.weeklyResolution = new WeeklyResolution(database);
    this.monthlyResolution = new MonthlyResolution(database);
  }

  // A counting pass adds its sums. A table that fails stays as it was and stops no other.

  insertIntohourly(days: Readonly<Record<number, DayTotals>>): false | undefined {
    return logged(() => this.hourlyResolution.BulkInsertUpdate(days));
  }

  insertIntoDaily(days: Readonly<Record<number, DayTotals>>): false | undefined {
    return logged(() => this.dailyResolution.BulkInsertUpdate(days));
  }

  insertIntoWeekly(weeks: Readonly<Record<number, WeekTotals>>): false | undefined {
    return logged(() => this.weeklyResolution.BulkInsertUpdate(weeks));
  }

  insertIntoMonthly(months: Readonly<Record<number, MonthTotals>>): false | undefined {
    return logged(() => this.monthlyResolution.BulkInsertUpdate(months));
  }

  /** All or nothing. */
  add({days, weeks, months}: PassTotals): void {
    this.database.transaction(() => {
      this.hourlyResolution.BulkInsertUpdate(days);
      this.dailyResolution.BulkInsertUpdate(days);
      this.weeklyResolution.BulkInsertUpdate(weeks);
      this.monthlyResolution.BulkInsertUpdate(months);
    });
  }

  /** Lets others take the place of stored totals. These intervals, which they lack, are part of both. */
  replace<Result>(intervals: readonly StoredInterval[], replace: () => Result): Result {
    return this.database.transaction(() => {
      this.add(sumUpAll(intervals, getWithdrawal));
      const result = replace();
      this.add(sumUpAll(intervals));
      return result;
    });
  }

  // Public; the app itself doesn't use it.
  /** Adds one interval to all totals. */
  updateStats(interval: NewInterval): boolean {
    const failure = logged(() => {
      this.hourlyResolution.save(interval);
      this.dailyResolution.save(interval);
      this.weeklyResolution.save(interval);
      this.monthlyResolution.save(interval);
    });
    return failure ?? true;
  }

  getHours(): HourlyRecord[] {
    return this.hourlyResolution.getHours();
  }

  getDailyStats(range: DayRange): DailyRecord[] {
    return this.dailyResolution.get(range);
  }

  getAllDailyStats(): DailyRecord[] {
    return this.dailyResolution.getAllData();
  }

  getWeeklyStats(): WeekTotals[] {
    return this.weeklyResolution.get();
  }

  getMonthlyStats(): MonthTotals[] {
    return this.monthlyResolution.get();
  }

  // What comes from the cloud takes the place of what is stored.

  syncHours(records: readonly HourlyRecord[]): void {
    this.hourlyResolution.replace(records);
  }

  syncDaily(records: readonly CloudRecord<DailyRecord>[]): void {
    this.dailyResolution.replace(records.map(fillUp));
  }

  syncWeekly(records: readonly CloudRecord<WeekTotals>[]): void {
    this.weeklyResolution.replace(records.map(fillUp));
  }

  syncMonthly(records: readonly CloudRecord<MonthTotals>[]): void {
    this.monthlyResolution.replace(records.map(fillUp));
  }

  /**
   * Takes over what the brand's former app kept; true when that was possible for every record. Rejects
   * when one of the four kinds is missing.
   */
  async migrateOrvelloToRealm({
    hourlyRecords,
    dailyRecords,
    weeklyRecords,
    monthlyRecords,
  }: LegacyResolutionRecords): Promise<boolean> {
    const writes = [
      ...prepareImport(hourlyRecords, LegacyHours, this.hourlyResolution),
      ...prepareImport(dailyRecords, LegacyDay, this.dailyResolution),
      ...prepareImport(weeklyRecords, LegacyWeek, this.weeklyResolution),
      ...prepareImport(monthlyRecords, LegacyMonth, this.monthlyResolution),
    ];
    return writeEach(this.database, writes);
  }

  // For testers, who make up a day.

  saveQaStats(intervals: readonly NewInterval[], input: QaStatsInput): void {
    this.hourlyResolution.saveQAIntervals(intervals);
    this.dailyResolution.saveQaIntervals(input);
    this.weeklyResolution.save(input);
    this.monthlyResolution.saveQaIntervals(input);
  }

  /** The day's week and month lose all their totals. */
  clearDayFromStats(day: DayId): void {
    const moment = toLocalDate(day);
    this.clearHourly([{dayId: day}]);
    this.clearDaily(this.getDailyStats({startDate: day, endDate: day}));
    this.clearWeekly(this.weeklyResolution.getWeek(moment));
    this.clearMonthly(this.monthlyResolution.getMonth(moment));
  }

  clearHourly(records: readonly Pick<HourlyRecord, 'dayId'>[]): void {
    this.hourlyResolution.clear(records);
  }

  clearDaily(records: readonly DailyRecord[]): void {
    this.dailyResolution.clear(records);
  }

  clearWeekly(records: readonly WeekTotals[]): void {
    this.weeklyResolution.clear(records);
  }

  clearMonthly(records: readonly MonthTotals[]): void {
    this.monthlyResolution.clear(records);
  }

  // Public; the app itself doesn't use it.
  clearAllDaily(): false | undefined {
    return logged(() => this.dailyResolution.clearAllData());
  }
}

const fillUp = <Stored extends Partial<IntervalData>>(record: Stored): Stored & IntervalData => ({
  ...record,
  ...addData(record, NO_DATA),
});

const prepareImport = <Schema extends GenericSchema>(
  records: object,
  schema: Schema,
  store: {injectData(record: InferOutput<Schema>): boolean},
) => Object.values(records).map(record => () => store.injectData(parse(schema, record)));

/** Logs a failure and returns false after one. */
function logged(work: () => void): false | undefined {
  try {
    work();
  } catch (error) {
    const message = getErrorMessage(error);
    Logger.log(LogSeverity.ERROR, LogTag.STATS, QAEvents.STATS_INSERTION_ERROR, message);
    return false;
  }
}
