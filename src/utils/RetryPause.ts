/** ms. A service that refuses is spared; one that gave no answer may be back in a moment. */
const LONGEST_PAUSE = {refused: 3_600_000, unanswered: 240_000};

/** The time between attempts, which doubles with each failure. */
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
  settle(result: 'accepted' | keyof typeof LONGEST_PAUSE): void {
    this.pause =
      result === 'accepted'
        ? 0
        : Math.min(this.pause * 2 || this.firstPause, LONGEST_PAUSE[result]);
    this.end = performance.now() + this.pause;
  }
}
