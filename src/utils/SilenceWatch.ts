/** ms */
const INTERVAL = 1000;

/**
 * Calls back when no sign of life has come for longer than `limit` ms. The ticks of a timer are
 * counted, so that the time for which the app is suspended doesn't count.
 */
export class SilenceWatch {
  private silence = 0;
  private timer: ReturnType<typeof setInterval> | undefined;

  constructor(
    private readonly limit: number,
    private readonly onSilence: () => void,
  ) {}

  start(): void {
    this.timer = setInterval(() => {
      this.silence += INTERVAL;
      if (this.silence > this.limit) {
        this.stop();
        this.onSilence();
      }
    }, INTERVAL);
  }

  readonly noteSign = (): void => {
    this.silence = 0;
  };

  stop(): void {
    clearInterval(this.timer);
  }
}
