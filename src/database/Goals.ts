export interface LegacyGoalRecord {
  date: string;
  /** Minutes. */
  goal: number;
}

/** The goal of each day. The phone has no place for them yet. */
export class Goals {
  /** True once every record is written. Until then the import stays due. */
  migrateOrvelloToRealm({goalRecords}: {goalRecords: readonly LegacyGoalRecord[]}): boolean {
    return goalRecords.length === 0;
  }
}
