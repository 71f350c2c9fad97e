export interface TimeZone {
  /** The phone's, for example "Europe/Madrid". */
  readonly current: string;
  /** The one in which the app was loaded. JavaScript's dates keep it until the next start. */
  readonly ofDates: string;
}
