/** What the user can choose from: after so many minutes of sitting the app reminds them to stand up. */
export const STANDUP_REMINDER_MINUTES = [15, 30, 45, 60] as const;
export const DEFAULT_STANDUP_REMINDER_MINUTES = 30;
