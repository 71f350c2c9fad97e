/** What the user did with an item of the playlist. */
export const EventType = {
  skip: 'skip',
  pause: 'pause',
  complete: 'complete',
  start: 'start',
} as const;
export type EventType = (typeof EventType)[keyof typeof EventType];
