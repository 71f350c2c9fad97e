/** Periods in ms. */
export enum TimerIntervals {
  ONE_MINUTE = 60_000,
  TEN_MINUTES = 600_000,
  ONE_HOUR = 3_600_000,
}

/** The work that goes on in the background, each kind at most once. */
export enum BackgroundTimerAction {
  SyncIntervals,
  OnSyncUserConfig,
}
