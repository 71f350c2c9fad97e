/** Android shows its question within this time, in ms. A pause that comes later is the user's. */
const LIMIT = 2000;

let askedAt: number | undefined;

/**
 * Around every call that makes the system ask the user something. Android pauses the app under its
 * question, which the toolkit reports as "background" though the user has not left.
 */
export async function askThroughSystem<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  const startedAt = performance.now();
  askedAt = startedAt;
  try {
    return await ask();
  } finally {
    if (askedAt === startedAt) {
      askedAt = undefined;
    }
  }
}

export const isSystemAsking = (): boolean =>
  askedAt !== undefined && performance.now() - askedAt < LIMIT;
