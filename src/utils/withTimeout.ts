import {Countdown} from './Countdown';

export class TimeoutError extends Error {
  override readonly name = 'TimeoutError';
}

/** Rejects when the work has not settled after so many ms. What it brings later is dropped. */
export async function withTimeout<Result>(
  work: Promise<Result>,
  ms: number,
  what: string,
): Promise<Result> {
  let limit: Countdown | undefined;
  const timeout = new Promise<never>((_, reject) => {
    limit = new Countdown(ms, () => reject(new TimeoutError(`${what} took longer than ${ms} ms`)));
    limit.start();
  });
  try {
    return await Promise.race([work, timeout]);
  } finally {
    limit?.stop();
  }
}
