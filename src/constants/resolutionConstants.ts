/** The time scale of a statistics chart. */
export const ResolutionTypes = {
  Hourly: 'hourly',
  Daily: 'daily',
  Weekly: 'weekly',
  Monthly: 'montly',
} as const;
export type ResolutionTypes = (typeof ResolutionTypes)[keyof typeof ResolutionTypes];

/** Seconds that an interval stands for in the totals, however long it was. */
export const DEVICE_INTERVAL_INCREMENT = 10;

/** Percent; where the charts start for a user without enough data of their own. */
export const DEFAULT_CHART_BASELINE = 70;
export const DEFAULT_MOVEMENT_CHART_BASELINE = 20;
