import {tenths, toBytes} from './bytes.ts';
import {Memory} from './Memory.ts';
import type {PostureMeter} from './PostureMeter.ts';

/** Seconds by the code in the general settings. */
const INTERVALS: Record<number, number> = {1: 1, 5: 5, 7: 10, 10: 30, 11: 60};

/** How long before now the clock of a sensor in use began to count, in ms. */
const TIME_IN_USE = 100_000_000;

/** Cuts the sensor's time into intervals, and stores those that no phone hears. */
export class Recorder {
  readonly memory = new Memory();
  /** Whether a phone knows since when the clock counts. */
  isClockClean: boolean;
  intervalCode = 7;
  private readonly meter: PostureMeter;
  private startedAt = Date.now() - TIME_IN_USE;
  private intervalStart = Date.now();

  constructor(meter: PostureMeter, isClockClean: boolean) {
    this.meter = meter;
    this.isClockClean = isClockClean;
  }

  get clock(): number[] {
    return [this.clockState, ...toBytes(this.countSeconds(Date.now()), 4)];
  }

  get intervalEnd(): number {
    return this.intervalStart + (INTERVALS[this.intervalCode] ?? 10) * 1000;
  }

  /** Intervals count from here, and the next one to be stored gets a header of its own. */
  startSession(): void {
    this.intervalStart = Date.now();
    this.memory.endSession();
  }

  /** The clock begins anew, as after an empty battery. No phone knows when that was. */
  restartClock(): void {
    this.startedAt = Date.now();
    this.isClockClean = false;
    this.startSession();
  }

  /** Returns the intervals that have ended since the last time. */
  finishIntervals(isStored: boolean): number[] {
    const finished: number[] = [];
    while (this.intervalEnd <= Date.now()) {
      const interval = this.meter.measureInterval(this.intervalStart, this.intervalEnd);
      if (isStored) {
        this.memory.add(interval, () => this.createSessionHeader());
      } else {
        // The next one to be stored does not follow the last one.
        this.memory.endSession();
      }
      finished.push(interval);
      this.intervalStart = this.intervalEnd;
    }
    return finished;
  }

  private get clockState(): number {
    return this.isClockClean ? 7 : 15;
  }

  private countSeconds(moment: number): number {
    return Math.floor((moment - this.startedAt) / 1000);
  }

  private createSessionHeader(): number[] {
    const [range = 0, delayLow = 0, delayHigh = 0, pattern = 0] = this.meter.alertSettings;
    return [
      (this.intervalCode << 4) | this.clockState,
      ...toBytes(this.countSeconds(this.intervalStart), 4),
      delayLow,
      delayHigh,
      (pattern << 4) | range,
      ...tenths(this.meter.calibration?.pitch ?? 0),
    ];
  }
}
