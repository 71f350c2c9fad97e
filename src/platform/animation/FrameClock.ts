interface Play {
  from: number;
  to: number;
  framesPerMs: number;
  isLoop: boolean;
}

/** Says which frame an animation stands at, and reports the end of each play. */
export class FrameClock {
  frame = 0;
  /** The pending next step of a play. */
  private request: number | undefined;

  constructor(
    private readonly draw: (frame: number) => void,
    private readonly onFinish: (isCancelled: boolean) => void,
  ) {}

  play({from, to, framesPerMs, isLoop}: Play): void {
    this.cancel();
    const length = Math.abs(to - from);
    const direction = Math.sign(to - from);
    let startedAt = Date.now();

    const step = () => {
      const passed = (Date.now() - startedAt) * framesPerMs;
      if (passed < length || (isLoop && length > 0)) {
        startedAt += passed < length ? 0 : length / framesPerMs;
        this.moveTo(from + direction * (passed % length));
        this.request = requestAnimationFrame(step);
      } else {
        this.request = undefined;
        this.moveTo(to);
        this.onFinish(false);
      }
    };
    this.moveTo(from);
    this.request = requestAnimationFrame(step);
  }

  /** Stands still at the frame. */
  show(frame: number): void {
    this.cancel();
    this.moveTo(frame);
  }

  /** Ends without a report. */
  stop(): void {
    if (this.request !== undefined) {
      cancelAnimationFrame(this.request);
      this.request = undefined;
    }
  }

  private cancel(): void {
    if (this.request !== undefined) {
      this.stop();
      this.onFinish(true);
    }
  }

  private moveTo(frame: number): void {
    this.frame = frame;
    this.draw(frame);
  }
}
