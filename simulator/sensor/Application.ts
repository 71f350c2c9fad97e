import {fromText, readNumber, tenths, toBytes} from './bytes.ts';
import {Download} from './Download.ts';
import {PostureMeter} from './PostureMeter.ts';
import {SENSOR_SERVICES} from './profile.ts';
import {Recorder} from './Recorder.ts';

/** What runs on the sensor: its application, or the bootloader. */
export interface Program {
  readonly services: readonly string[];
  /** Undefined for what can't be read. */
  getValue(characteristic: string): number[] | undefined;
  write(characteristic: string, bytes: readonly number[]): void;
}

export interface ApplicationSetup {
  serialNumber: string;
  /** The letter of its image and the version. */
  version: string;
  isCalibrated: boolean;
  isClockClean: boolean;
  /** Tells the phone something that can't be read. */
  notify: (characteristic: string, bytes: readonly number[]) => void;
  /** A value has changed by itself. */
  onChange: () => void;
}

const FIRST_VERSION_WITH_SITTING = [2, 6, 8];

const CALIBRATION_CODES = {none: 0, running: 1, done: 2};
/** ms */
const CALIBRATION_TIME = 1000;

/** The working mode in the general settings, during exercises. */
const EXERCISES = 3;

/** Codes of vibration patterns from here on play the pattern once. */
const FIRST_DEMONSTRATION = 128;

/** Measures, records and answers phones. Its settings and its memory outlive a restart. */
export class Application implements Program {
  readonly services = SENSOR_SERVICES;
  readonly meter = new PostureMeter();
  version: string;

  private readonly serialNumber: string;
  private readonly notify: ApplicationSetup['notify'];
  private readonly onChange: () => void;
  private readonly recorder: Recorder;
  private readonly download = new Download(packet => this.notify('baa4', packet));
  private generalSettings = [7, 0, 0, 1, 1, 1, 1, 8, 0, 255, 255, 30, 30, 1];
  private vibrationState = [0, 0];
  private calibrationState: keyof typeof CALIBRATION_CODES = 'none';
  private calibrationTimer: ReturnType<typeof setTimeout> | undefined;

  constructor(setup: ApplicationSetup) {
    this.serialNumber = setup.serialNumber;
    this.version = setup.version;
    this.notify = setup.notify;
    this.onChange = setup.onChange;
    this.recorder = new Recorder(this.meter, setup.isClockClean);
    if (setup.isCalibrated) {
      this.finishCalibration();
    }
  }

  /** Whether it tells sitting from standing. */
  get knowsSitting(): boolean {
    const [image, version = ''] = this.version.split(' ');
    const [major = 0, minor = 0, patch = 0] = version.split('.').map(Number);
    const [a = 0, b = 0, c = 0] = FIRST_VERSION_WITH_SITTING;
    return image === 'B' && (major - a || minor - b || patch - c) >= 0;
  }

  /** The next moment at which something changes by itself. */
  get nextChange(): number {
    return Math.min(this.recorder.intervalEnd, this.meter.nextChange);
  }

  /** Measures the intervals that have ended since the last time. Says whether there were any. */
  finishIntervals({isWorn, isHeard}: {isWorn: boolean; isHeard: boolean}): boolean {
    // Without a calibration the sensor knows no posture.
    const isMeasuring = isWorn && this.calibrationState === 'done';
    const savesWhileHeard = this.generalSettings[1] !== 0;
    const intervals = this.recorder.finishIntervals(isMeasuring && (!isHeard || savesWhileHeard));
    if (isMeasuring) {
      for (const interval of intervals) {
        this.notify('baa5', [interval]);
      }
    }
    return intervals.length > 0;
  }

  /** A phone comes or goes. */
  startSession(): void {
    this.download.stop();
    this.recorder.startSession();
  }

  restart(): void {
    this.recorder.restartClock();
    this.meter.restartSitting();
  }

  eraseMemory(): void {
    this.download.stop();
    this.recorder.memory.erase();
  }

  getValue(characteristic: string): number[] | undefined {
    const {angle, posture, isVibrating} = this.meter;
    const {memory, clock} = this.recorder;
    switch (characteristic) {
      case '2a25':
        return fromText(this.serialNumber);
      case '2a26':
        return fromText(this.version);
      case '2a27':
        return fromText('2.0');
      case 'baa1':
        return [...toBytes(memory.byteCount, 3), ...toBytes(memory.sessionCount, 1)];
      case 'baa3':
        return toBytes(this.download.packetNumber, 2);
      case 'baa6':
        return clock;
      case 'bab3':
        return this.generalSettings.slice(0, this.knowsSitting ? 14 : 9);
      case 'bab5':
        return this.vibrationState;
      case 'bac2':
        return this.calibrationReport;
      case 'bac3':
        return [0, posture, isVibrating ? 1 : 0];
      case 'bac4':
        return [...tenths(angle.pitch), ...tenths(angle.roll), ...tenths(angle.yaw)];
      case 'bac6':
        return this.knowsSitting ? this.sittingReport : undefined;
      default:
        return undefined;
    }
  }

  write(characteristic: string, bytes: readonly number[]): void {
    const [first = 0] = bytes;
    switch (characteristic) {
      case 'baa2':
        this.commandData(first);
        break;
      case 'bab2':
        this.writeAlertSettings(bytes);
        break;
      case 'bab3':
        this.writeGeneralSettings(bytes);
        break;
      case 'bab5':
        this.vibrationState = [...bytes];
        this.meter.vibrates = first === 0;
        break;
      case 'bac1':
        this.commandCalibration(first);
        break;
      case 'bae3':
        // Vibrates for the factory's test.
        break;
      default:
        throw new Error(`${characteristic} can't be written`);
    }
  }

  private get calibrationReport(): number[] {
    const {calibration, thresholdAngle, backwardThresholdAngle} = this.meter;
    return [
      CALIBRATION_CODES[this.calibrationState],
      ...tenths(calibration?.pitch ?? 0),
      ...tenths(calibration ? thresholdAngle : 0),
      ...tenths(calibration ? backwardThresholdAngle : 0),
      0,
      ...tenths(calibration?.roll ?? 0),
      ...tenths(calibration?.yaw ?? 0),
    ];
  }

  private get sittingReport(): number[] {
    const {body, sittingSeconds, activeSeconds, isVibrating, posture} = this.meter;
    const isActive = body.activity === 'walking';
    return [
      isActive ? 1 : 0,
      // Hundredths of the average motion, then how sure the sensor is.
      ...toBytes(isActive ? 120 : 3, 2),
      100,
      ...toBytes(sittingSeconds, 4),
      this.generalSettings[11] ?? 0,
      isVibrating ? 1 : 0,
      posture === 0 ? 100 : 0,
      ...toBytes(activeSeconds, 4),
    ];
  }

  private commandData(command: number): void {
    const {memory} = this.recorder;
    switch (command) {
      case 0:
      case 1:
        this.download.start(memory.toPackets(), command === 0);
        break;
      case 2:
        this.eraseMemory();
        break;
      case 3:
        this.download.sendNext();
        break;
      case 4:
        this.download.sendAgain();
        break;
      case 5:
      case 6:
        this.recorder.isClockClean = command === 5;
        memory.endSession();
        break;
      default:
        throw new Error(`Unknown data command ${command}`);
    }
  }

  private writeAlertSettings(bytes: readonly number[]): void {
    const written = [...bytes];
    const [, , , pattern = 0] = written;
    if (pattern >= FIRST_DEMONSTRATION) {
      written[3] = this.meter.alertSettings[3] ?? 0;
    }
    this.meter.alertSettings = written;
    this.recorder.memory.endSession();
  }

  private writeGeneralSettings(bytes: readonly number[]): void {
    this.generalSettings = [...bytes, ...this.generalSettings.slice(bytes.length)];
    this.meter.activeResetSeconds = this.generalSettings[12] ?? 0;
    if (bytes.length > 9 && readNumber(bytes, 9, 2) === 0) {
      this.meter.restartSitting();
    }
    const [intervalCode = 0] = bytes;
    if (intervalCode !== this.recorder.intervalCode) {
      this.recorder.intervalCode = intervalCode;
      this.recorder.startSession();
    }
  }

  private commandCalibration(command: number): void {
    clearTimeout(this.calibrationTimer);
    this.meter.calibration = null;
    this.calibrationState = 'none';
    if (command !== 1) {
      if (this.generalSettings[3] !== EXERCISES) {
        // As the app asks its user to. After a workout they would still be at it.
        this.meter.holdStill();
      }
      this.calibrationState = 'running';
      this.calibrationTimer = setTimeout(() => {
        this.finishCalibration();
        this.onChange();
      }, CALIBRATION_TIME);
    }
  }

  private finishCalibration(): void {
    this.meter.calibration = this.meter.angle;
    this.calibrationState = 'done';
    this.recorder.startSession();
  }
}
