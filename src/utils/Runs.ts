/** Tells the runs of something apart that can begin anew, so that an earlier one changes nothing. */
export class Runs {
  private count = 0;

  /** Ends the run before. The result tells later whether the new one is still on. */
  begin(): () => boolean {
    this.end();
    return this.track();
  }

  end(): void {
    this.count += 1;
  }

  /** Take it before a wait; afterwards it tells whether the same run is still on. */
  track(): () => boolean {
    const {count} = this;
    return () => count === this.count;
  }
}
