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
  private current: Play | undefined;
  private startedAt = 0;
  /** ms that the play had gone on when it was paused. */
  private pausedAfter: number | undefined;

  constructor(
    private readonly draw: (frame: number) => void,
    private readonly onFinish: (isCancelled: boolean) => void,
  ) {}

  play(play: Play): void {
    this.cancel();
    this.current = play;
    this.startedAt = Date.now();
    this.moveTo(play.from);
    this.request = requestAnimationFrame(this.step);
  }

  pause(): void {
    if (this.request !== undefined) {
      this.stop();
      this.pausedAfter = Date.now() - this.startedAt;
    }
  }

  /** Goes on with what was paused. */
  resume(): void {
    if (this.pausedAfter !== undefined) {
      this.startedAt = Date.now() - this.pausedAfter;
      this.pausedAfter = undefined;
      this.request = requestAnimationFrame(this.step);
    }
  }

  /** Stands still at the frame. */
  show(frame: number): void {
    this.cancel();
    this.moveTo(frame);
  }

  /** Ends without a report, also what is paused. */
  stop(): void {
    this.pausedAfter = undefined;
    if (this.request !== undefined) {
      cancelAnimationFrame(this.request);
      this.request = undefined;
    }
  }

  private readonly step = (): void => {
    if (!this.current) {
      return;
    }
    const {from, to, framesPerMs, isLoop} = this.current;
    const length = Math.abs(to - from);
    const passed = (Date.now() - this.startedAt) * framesPerMs;
    if (passed < length || (isLoop && length > 0)) {
      this.startedAt += passed < length ? 0 : length / framesPerMs;
      this.moveTo(from + Math.sign(to - from) * (passed % length));
      this.request = requestAnimationFrame(this.step);
    } else {
      this.request = undefined;
      this.moveTo(to);
      this.onFinish(false);
    }
  };

  private cancel(): void {
    const isUnderWay = this.request !== undefined || this.pausedAfter !== undefined;
    this.stop();
    if (isUnderWay) {
      this.onFinish(true);
    }
  }

  private moveTo(frame: number): void {
    this.frame = frame;
    this.draw(frame);
  }
}
