// Public; the app itself doesn't use it.
/** Whether one of the records holds a null, for example a battery level that is not known yet. */
export const checkForNullValues = (records?: readonly object[]): boolean =>
  (records ?? []).some(record => Object.values(record).includes(null));
