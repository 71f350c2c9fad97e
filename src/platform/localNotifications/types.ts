/** What a notification carries besides its text. */
export type NotificationData = Record<string, unknown>;

export interface LocalNotifications {
  /** Asks the user for the right to show alerts, badges and sounds. True when they agree. */
  requestPermission(): Promise<boolean>;
  /** How many of the app's notifications stand in the system's list. */
  countDelivered(): Promise<number>;
  removeDelivered(): Promise<void>;
  /** Reports each notification that the user taps, the one that started the app first. */
  onTap(listener: (data: NotificationData) => void): () => void;
}
