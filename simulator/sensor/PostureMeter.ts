import {type Angle, angleOf, type Body, isRaising, type Raise} from './body.ts';
import {readTenths} from './bytes.ts';

/** How far beyond the calibrated angle each step of the range reaches. */
const DEGREES_PER_RANGE = 5;
const BENT_DEGREES = 70;

/** As the posture status names them. */
const UPRIGHT = 0;
const SLOUCHING = 1;
const BENT = 3;
const SLOUCHING_BACK = 4;

/** ms */
const VIBRATION_TIME = 1000;
const MOVEMENT_STEP = 100;

const MOST_COUNTED_VIBRATIONS = 7;

const secondsSince = (moment: number, now: number): number => Math.floor((now - moment) / 1000);

/** What the sensor makes of its wearer's body. */
export class PostureMeter {
  body: Body = {posture: 'upright', activity: 'sitting', raise: null};
  /** The upright angle; null until the sensor is calibrated. */
  calibration: Angle | null = null;
  /** Range, delay, pattern and more, as phones write them. */
  alertSettings = [5, 150, 0, 4, 35, 2, 100, 0, 100, 0, 6];
  vibrates = true;
  /** Sitting begins anew after so much activity. */
  activeResetSeconds = 30;

  private slouchingSince: number | null = null;
  private activitySince = Date.now();
  /** Before the present activity began. */
  private satSeconds = 0;

  get thresholdAngle(): number {
    return (this.calibration?.pitch ?? 0) + this.range * DEGREES_PER_RANGE;
  }

  get backwardThresholdAngle(): number {
    return (this.calibration?.pitch ?? 0) - (this.alertSettings[10] ?? 0) * DEGREES_PER_RANGE;
  }

  move(changes: Partial<Omit<Body, 'raise'>>): void {
    const {activity = this.body.activity} = changes;
    if (activity !== this.body.activity) {
      this.satSeconds = this.sittingSeconds;
      this.activitySince = Date.now();
    }
    this.body = {...this.body, ...changes};
    this.follow();
  }

  raise(raise: Raise): void {
    this.body = {...this.body, raise: {...raise, startedAt: Date.now()}};
  }

  /** Ends the exercise. */
  holdStill(): void {
    this.body = {...this.body, raise: null};
  }

  /** Notices when slouching begins and ends. Has to be called after every change. */
  follow(): void {
    const isSlouching = this.posture !== UPRIGHT;
    this.slouchingSince = isSlouching ? (this.slouchingSince ?? Date.now()) : null;
  }

  get angle(): Angle {
    return angleOf(this.body, Date.now());
  }

  /** Its code in the posture status. */
  get posture(): number {
    const {pitch} = this.angle;
    if (!this.calibration || (pitch < this.thresholdAngle && pitch > this.backwardThresholdAngle)) {
      return UPRIGHT;
    }
    if (pitch <= this.backwardThresholdAngle) {
      return SLOUCHING_BACK;
    }
    return pitch - this.calibration.pitch < BENT_DEGREES ? SLOUCHING : BENT;
  }

  get isVibrating(): boolean {
    const now = Date.now();
    return this.countVibrations(now - VIBRATION_TIME, now) > 0;
  }

  /** The byte that stands for the time from a moment until now. */
  measureInterval(start: number, end: number): number {
    const vibrations = Math.min(this.countVibrations(start, end), MOST_COUNTED_VIBRATIONS);
    return (
      (this.posture === UPRIGHT ? 0 : 0x80) |
      (vibrations > 0 ? 0x40 : 0) |
      (this.body.activity === 'walking' ? 0x10 : 0) |
      vibrations
    );
  }

  /** The next moment at which something changes by itself. */
  get nextChange(): number {
    const now = Date.now();
    if (isRaising(this.body, now)) {
      return now + MOVEMENT_STEP;
    }
    if (this.slouchingSince === null || !this.vibrates) {
      return Number.POSITIVE_INFINITY;
    }
    const inDelay = (now - this.slouchingSince) % this.delay;
    const isInFirstDelay = now - this.slouchingSince < this.delay;
    return inDelay < VIBRATION_TIME && !isInFirstDelay
      ? now - inDelay + VIBRATION_TIME
      : now - inDelay + this.delay;
  }

  get sittingSeconds(): number {
    const seconds = secondsSince(this.activitySince, Date.now());
    if (this.body.activity === 'sitting') {
      return this.satSeconds + seconds;
    }
    return seconds < this.activeResetSeconds ? this.satSeconds : 0;
  }

  get activeSeconds(): number {
    return this.body.activity === 'walking' ? secondsSince(this.activitySince, Date.now()) : 0;
  }

  restartSitting(): void {
    this.satSeconds = 0;
    if (this.body.activity === 'sitting') {
      this.activitySince = Date.now();
    }
  }

  private get range(): number {
    return this.alertSettings[0] ?? 0;
  }

  /** How long a slouch lasts before each vibration, in ms. */
  private get delay(): number {
    return Math.max(1, readTenths(this.alertSettings, 1)) * 1000;
  }

  /** After the start, up to and including the end. */
  private countVibrations(start: number, end: number): number {
    if (this.slouchingSince === null || !this.vibrates) {
      return 0;
    }
    const until = (moment: number) =>
      Math.max(0, Math.floor((moment - (this.slouchingSince ?? 0)) / this.delay));
    return until(end) - until(start);
  }
}
