/**
 * Works on one value at a time. Of the values that arrive meanwhile only the newest waits; it takes
 * the place of the ones before it.
 */
export class NewestOnly<Value> {
  private waiting: {value: Value} | undefined;
  private current: Promise<void> | undefined;

  /** The work must not reject: nobody could tell for which value it did. */
  constructor(private readonly work: (value: Value) => Promise<void>) {}

  /** Resolves once nothing waits any more. */
  run(value: Value): Promise<void> {
    this.waiting = {value};
    this.current ??= this.workOff();
    return this.current;
  }

  private async workOff(): Promise<void> {
    while (this.waiting) {
      const {value} = this.waiting;
      this.waiting = undefined;
      await this.work(value);
    }
    this.current = undefined;
  }
}
