import {Refusal} from './http.ts';

/** Refuses what is tried too often within a time. */
export class Limit {
  private readonly most: number;
  private readonly period: number;
  private readonly tries = new Map<string, number[]>();

  constructor(most: number, period: number) {
    this.most = most;
    this.period = period;
  }

  /** Counts one try, or refuses it when the limit is reached. */
  count(key: string): void {
    this.check(key);
    this.tries.set(key, [...this.recent(key), Date.now()]);
  }

  check(key: string): void {
    if (this.recent(key).length >= this.most) {
      throw new Refusal(429, 'Too many attempts. Please try again in an hour.');
    }
  }

  forget(key: string): void {
    this.tries.delete(key);
  }

  private recent(key: string): number[] {
    return (this.tries.get(key) ?? []).filter(time => time > Date.now() - this.period);
  }
}
