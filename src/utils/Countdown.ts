/**
 * ms. A timer that fires so late was held up with the whole app, which the phone had frozen. What came
 * meanwhile reaches the app after its overdue timers, so it gets as much time again.
 */
const GRACE = 1000;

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
    this.timer ??= this.wait(this.duration);
  };

  /** Begins anew, also while it runs. */
  readonly restart = (): void => {
    this.stop();
    this.start();
  };

  readonly stop = (): void => {
    clearTimeout(this.timer);
    this.timer = undefined;
  };

  private wait(ms: number): ReturnType<typeof setTimeout> {
    const latest = performance.now() + ms + GRACE;
    return setTimeout(() => {
      if (performance.now() > latest) {
        this.timer = this.wait(GRACE);
        return;
      }
      this.timer = undefined;
      this.onEnd();
    }, ms);
  }
}
