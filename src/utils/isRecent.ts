/**
 * Whether a moment lies less than so many ms back. One that is still to come does not count: the phone's
 * clock was set back since.
 */
export function isRecent(moment: number, ms: number): boolean {
  const age = Date.now() - moment;
  return age >= 0 && age < ms;
}
