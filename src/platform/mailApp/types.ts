export interface MailApp {
  /** Leaves for the user's mail. Fails when the phone has no app for it. */
  openInbox(): Promise<void>;
}
