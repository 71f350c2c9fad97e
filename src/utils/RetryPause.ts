/** ms */
const LONGEST_PAUSE = 3_600_000;

/** The time between attempts: it doubles with each failure, up to an hour. */
export class RetryPause {
  private pause = 0;
  /** On the clock of `performance.now`, which nobody can set back. */
  private end = 0;

  /** The pause after a first failure, in ms. */
  constructor(private readonly firstPause: number) {}

  get isOver(): boolean {
    return performance.now() >= this.end;
  }

  /** After each attempt. */
  settle(isAccepted: boolean): void {
    this.pause = isAccepted ? 0 : Math.min(this.pause * 2 || this.firstPause, LONGEST_PAUSE);
    this.end = performance.now() + this.pause;
  }
}
