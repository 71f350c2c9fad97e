export interface LocalNotifications {
  /** Asks the user for the right to show alerts, badges and sounds. True when they agree. */
  requestPermission(): Promise<boolean>;
}
