import type {SqliteDatabase, SqliteValue} from '@/platform/sqlite';
import {Table, type TableNames} from '../Table';
import {addData, type IntervalData} from './intervalData';

/** SQL of the five totals. */
export const TOTALS_SCHEMA = `
  upTimeInSec INTEGER NOT NULL DEFAULT 0,
  slouchTimeInSec INTEGER NOT NULL DEFAULT 0,
  vibrationCounter INTEGER NOT NULL DEFAULT 0,
  idleTimeInSec INTEGER NOT NULL DEFAULT 0,
  movingTimeInSec INTEGER NOT NULL DEFAULT 0`;

export const POSTURE = ['upTimeInSec', 'slouchTimeInSec', 'vibrationCounter'] as const;
const MOVEMENT = ['idleTimeInSec', 'movingTimeInSec'] as const;

type WithoutMovement<Row> = Exclude<keyof Row & string, (typeof MOVEMENT)[number]>;

/** Weeks and months are found by their number alone and know their year. */
type TotalsRow<Row> = IntervalData & {year?: number} & Record<keyof Row, SqliteValue>;

/** The totals of days, weeks or months. */
export abstract class PeriodTotals<Row extends TotalsRow<Row>> {
  protected readonly rows: Table<Row>;

  constructor(
    database: SqliteDatabase,
    private readonly names: TableNames<Row>,
    private readonly columns: readonly WithoutMovement<Row>[],
  ) {
    this.rows = new Table(database, names);
  }

  /** Adds to what is stored. A week or month of another year begins anew. */
  BulkInsertUpdate(periods: Readonly<Record<number, Row>>): void {
    const sums = Object.values(periods).map(more => {
      const stored = this.rows.find(more[this.names.key]);
      return {...more, ...addData(stored?.year === more.year ? stored : undefined, more)};
    });
    this.replace(sums);
  }

  /** Takes the place of what is stored. */
  replace(records: readonly Row[]): void {
    this.rows.createOrUpdate([...this.columns, ...MOVEMENT], records);
  }

  /** The same for a record that knows nothing of movement. */
  injectData(record: Pick<Row, WithoutMovement<Row>>): boolean {
    this.rows.createOrUpdate(this.columns, [record]);
    return true;
  }

  clear(records: readonly Row[]): void {
    this.rows.remove(records.map(record => record[this.names.key]));
  }
}
