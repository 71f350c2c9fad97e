/** For work that must not overlap: each piece waits until the one before it is over. */
export class Turns {
  private last: Promise<void> = Promise.resolve();

  /** A failure reaches only whoever asked for this piece; the next one begins all the same. */
  take<Result>(work: () => Promise<Result>): Promise<Result> {
    const turn = this.last.then(work);
    this.last = turn.then(
      () => {},
      () => {},
    );
    return turn;
  }

  /** Resolves when everything that was asked for so far is over, whether it worked or not. */
  whenOver(): Promise<void> {
    return this.last;
  }
}
