/** The posture totals that the brand's former app kept, by time scale: lists or keyed records. */
export interface LegacyResolutionRecords {
  hourlyRecords: object;
  dailyRecords: object;
  weeklyRecords: object;
  monthlyRecords: object;
}

/** Posture totals per hour, day, week and month. The phone has no place for them yet. */
export class Resolutions {
  /** True once every record is written. Until then the import stays due. */
  async migrateOrvelloToRealm(records: LegacyResolutionRecords): Promise<boolean> {
    return Object.values(records).every(group => Object.values(group).length === 0);
  }
}
