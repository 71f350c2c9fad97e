/** The time of day, to the second. */
export const formatTime = (ms: number): string => new Date(ms).toLocaleTimeString('en-GB');
