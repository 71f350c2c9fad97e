import type {SqliteDatabase, SqliteValue} from '@/platform/sqlite';
import {type DayId, toDayId} from '@/utils/dateUtils';
import {DatabaseNames} from './DBError';
import type {DayRange} from './resolutions/DailyResolution';
import {Table} from './Table';
import {writeEach} from './writeEach';

export interface GoalRecord {
  dayId: DayId;
  /** Minutes. */
  goal: number;
}

export interface LegacyGoalRecord {
  date: string;
  /** Minutes. */
  goal: number;
}

/** The goal of each day. */
export class Goals {
  static readonly schema = `
    CREATE TABLE IF NOT EXISTS Goals (
      dayId INTEGER NOT NULL PRIMARY KEY,
      goal INTEGER NOT NULL
    ) STRICT, WITHOUT ROWID`;

  private readonly goals: Table<GoalRecord>;

  constructor(private readonly database: SqliteDatabase) {
    this.goals = new Table(database, {table: 'Goals', key: 'dayId', store: DatabaseNames.goals});
  }

  save(goal: GoalRecord): boolean {
    this.fetchRemote([goal]);
    return true;
  }

  get({startDate, endDate}: DayRange): GoalRecord[] {
    return this.goals.select('WHERE dayId BETWEEN ? AND ?', startDate, endDate);
  }

  getAll(keys?: readonly SqliteValue[]): GoalRecord[] {
    return this.goals.getAll(keys);
  }

  /** Takes over what the cloud has. */
  fetchRemote(goals: readonly GoalRecord[]): void {
    this.goals.createOrUpdate(['dayId', 'goal'], goals);
  }

  clearDayFromGoals(day: DayId): void {
    this.goals.remove([day]);
  }

  /** Takes over the goals of the brand's former app; true when that was possible for every one. */
  migrateOrvelloToRealm({goalRecords = []}: {goalRecords?: readonly LegacyGoalRecord[]}): boolean {
    return writeEach(
      this.database,
      goalRecords.map(
        ({date, goal}) =>
          () =>
            this.save({dayId: toDayId(date), goal}),
      ),
    );
  }
}
