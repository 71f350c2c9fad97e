/** The posture totals that the brand's former app kept, by time scale. */
export interface LegacyResolutionRecords {
  hourlyRecords: readonly object[];
  dailyRecords: readonly object[];
  weeklyRecords: readonly object[];
  monthlyRecords: readonly object[];
}

/** Posture totals per hour, day, week and month. The phone has no place for them yet. */
export class Resolutions {
  /** True once every record is written. Until then the import stays due. */
  async migrateOrvelloToRealm(records: LegacyResolutionRecords): Promise<boolean> {
    return Object.values(records).every(list => list.length === 0);
  }
}
