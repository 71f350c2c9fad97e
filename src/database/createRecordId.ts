let last = 0;

/** Texts that sort by the time at which they were made, also within a millisecond. */
export function createRecordId(): string {
  last = Math.max(last + 1, Date.now() * 1000);
  return String(last);
}
