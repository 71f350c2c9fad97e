/** Android shows its question within this time, in ms. A pause that comes later is the user's. */
const LIMIT = 2000;

let askedAt: number | undefined;

export const noteQuestion = (): void => {
  askedAt = performance.now();
};

export const noteAnswer = (): void => {
  askedAt = undefined;
};

/** Android pauses the app under its question, which the toolkit reports as if the user had left. */
export const isSystemAsking = (): boolean =>
  askedAt !== undefined && performance.now() - askedAt < LIMIT;
