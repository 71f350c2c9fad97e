/** Calls back once, after its time. Started again while it runs, it goes on as before. */
export class Countdown {
  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor(
    /** ms */
    private readonly duration: number,
    private readonly onEnd: () => void,
  ) {}

  get isRunning(): boolean {
    return this.timer !== undefined;
  }

  readonly start = (): void => {
    this.timer ??= setTimeout(() => {
      this.timer = undefined;
      this.onEnd();
    }, this.duration);
  };

  readonly stop = (): void => {
    clearTimeout(this.timer);
    this.timer = undefined;
  };
}
