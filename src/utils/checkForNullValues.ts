// Public; the app itself doesn't use it.
/** Whether one of the records holds a null, as battery levels do that no sensor has told yet. */
export const checkForNullValues = (records?: readonly object[]): boolean =>
  (records ?? []).some(record => Object.values(record).includes(null));
