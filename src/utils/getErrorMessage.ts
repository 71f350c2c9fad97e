/** Anything can be thrown; this is its text. */
export const getErrorMessage = (error: unknown): string =>
  error instanceof Error ? error.message : String(error);
