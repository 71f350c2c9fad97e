import * as v from 'valibot';
import {Listeners} from '../../src/utils/Listeners.ts';
import {Bootloader} from './Bootloader.ts';
import {ActivitySchema, PostureSchema, RaiseSchema} from './body.ts';
import {fromText, readNumber, tenths, toBytes, toHex} from './bytes.ts';
import {Download} from './Download.ts';
import {isApplication} from './firmwareImages.ts';
import {Memory} from './Memory.ts';
import {PostureMeter} from './PostureMeter.ts';
import {BOOTLOADER_SERVICES, PROFILE, SENSOR_SERVICES} from './profile.ts';
import {SensorFaults} from './SensorFaults.ts';
import {SensorLog} from './SensorLog.ts';

/** What happens to the sensor from outside. Tests and the control panel turn the same ones. */
export const SensorSwitchesSchema = v.object({
  place: v.picklist(['near', 'away']),
  isOn: v.boolean(),
  /** Percent; null while the sensor can't tell. */
  battery: v.nullable(v.number()),
  charger: v.picklist(['none', 'charging', 'charged']),
  posture: PostureSchema,
  activity: ActivitySchema,
  /** Positions in the error report, such as 2 for a full memory. */
  errors: v.array(v.number()),
  /** Connected to a phone that isn't simulated: no other one sees it. */
  isTaken: v.boolean(),
});
export type SensorSwitches = v.InferOutput<typeof SensorSwitchesSchema>;

/** What a sensor is made or found with. */
export interface SensorSetup extends Partial<SensorSwitches> {
  name?: 'OrvelloTAVO2' | 'OrvelloTAVOS';
  macAddress?: string;
  /** The letter of its image and the version. */
  firmware?: string;
  /** Sensors in use are; new ones are not. */
  isCalibrated?: boolean;
  /** False after the battery was empty: the clock began anew at a time that nobody knows. */
  isClockClean?: boolean;
}

/** A connected phone. */
export interface Link {
  deliver(characteristic: string, bytes: readonly number[]): void;
  lose(reason: string): void;
}

const BOOTLOADER_NAME = 'OrvelloTavo2DFU';
const FIRST_VERSION_WITH_SITTING = [2, 6, 8];

/** Seconds by the code in the general settings. */
const INTERVALS: Record<number, number> = {1: 1, 5: 5, 7: 10, 10: 30, 11: 60};

const CALIBRATION_CODES = {none: 0, running: 1, done: 2};
const CHARGER_CODES = {none: 0, charging: 1, charged: 2};

/** By code, for the last shutdown. */
const SHUTDOWN_REASONS = {regular: 0, emptyBattery: 3, sleep: 5, erasedForUpdate: 6, update: 7};
/** By position in the error report. */
const SOFT_RESET = 2;

/** Longer than a phone needs to hear that its command arrived, in ms. */
const RESTART_DELAY = 100;
const CALIBRATION_TIME = 1000;

/** Values that are told again and again, changed or not. */
const STREAMS = ['bac4', 'bac6'];

/** How long before now the clock of a sensor in use began to count, in ms. */
const TIME_IN_USE = 100_000_000;

/** A posture sensor, down to its bytes. */
export class SimulatedSensor {
  readonly log = new SensorLog();
  readonly faults = new SensorFaults();
  readonly macAddress: string;
  /** Told when phones may see or reach the sensor otherwise than before. */
  readonly changes = new Listeners();
  firmware: string;

  private readonly modelName: string;
  private current: SensorSwitches = {
    place: 'near',
    isOn: true,
    battery: 80,
    charger: 'none',
    posture: 'upright',
    activity: 'sitting',
    errors: [],
    isTaken: false,
  };
  private bootloader: Bootloader | null = null;
  private shutdownReason = SHUTDOWN_REASONS.regular;
  private resetReasons = 0;
  private generalSettings = [7, 0, 0, 1, 1, 1, 1, 8, 0, 255, 255, 30, 30, 1];
  private vibrationState = [0, 0];

  private readonly meter = new PostureMeter();
  private calibrationState: keyof typeof CALIBRATION_CODES = 'none';
  private calibrationTimer: ReturnType<typeof setTimeout> | undefined;

  /** When the clock began to count. */
  private startedAt = Date.now() - TIME_IN_USE;
  private isClockClean: boolean;
  private intervalStart = Date.now();
  private readonly memory = new Memory();
  private readonly download = new Download(packet => this.notify('baa4', packet));

  private link: Link | null = null;
  private readonly subscriptions = new Set<string>();
  /** What the phone knows of each value that it follows. */
  private readonly told = new Map<string, string>();
  private wakeTimer: ReturnType<typeof setTimeout> | undefined;

  constructor({
    name = 'OrvelloTAVO2',
    macAddress = '02:00:00:00:00:01',
    firmware = 'B 2.6.8',
    isCalibrated = true,
    isClockClean = true,
    ...switches
  }: SensorSetup = {}) {
    this.modelName = name;
    this.macAddress = macAddress;
    this.firmware = firmware;
    this.isClockClean = isClockClean;
    if (isCalibrated) {
      this.finishCalibration();
    }
    this.turn(switches);
  }

  get switches(): SensorSwitches {
    return this.current;
  }

  /** What it advertises. */
  get name(): string {
    return this.bootloader ? BOOTLOADER_NAME : this.modelName;
  }

  /** By which phones tell it apart. The bootloader has an address of its own, the next one. */
  get id(): string {
    const [last = 0, ...others] = this.addressFromItsEnd;
    return this.bootloader
      ? [...others.reverse(), (last + 1) & 0xff].map(byte => toHex([byte]).toUpperCase()).join(':')
      : this.macAddress;
  }

  get services(): readonly string[] {
    return this.bootloader ? BOOTLOADER_SERVICES : SENSOR_SERVICES;
  }

  /** The maker's number, then the MAC address from its end. */
  get manufacturerData(): number[] {
    return [0x35, 0x07, ...this.addressFromItsEnd];
  }

  /** Whether a phone could connect now. */
  get isFree(): boolean {
    const {place, isOn, isTaken} = this.current;
    return place === 'near' && isOn && !isTaken && !this.link;
  }

  get isConnected(): boolean {
    return this.link !== null;
  }

  turn(changes: Partial<SensorSwitches>): void {
    this.catchUp();
    const before = this.current;
    this.current = {...before, ...changes};
    const {place, isOn, battery, isTaken, posture, activity} = this.current;
    this.meter.move({posture, activity});
    if (before.isOn && !isOn) {
      this.shutdownReason = SHUTDOWN_REASONS.regular;
    }
    if (battery === 0 && isOn) {
      this.current = {...this.current, isOn: false};
      this.shutdownReason = SHUTDOWN_REASONS.emptyBattery;
    }
    if (!before.isOn && this.current.isOn) {
      this.restartClock();
    }
    if (place === 'away' || !this.current.isOn || isTaken) {
      this.link?.lose('The sensor is gone');
    }
    this.changes.tell();
    this.follow();
  }

  /** The wearer raises the limb that carries the sensor. */
  raise(raise: v.InferInput<typeof RaiseSchema> = {}): void {
    this.catchUp();
    this.meter.raise(v.parse(RaiseSchema, raise));
    this.follow();
  }

  connect(link: Link): void {
    this.catchUp();
    this.link = link;
    this.startSession();
    this.log.add('connect');
    this.changes.tell();
    this.follow();
  }

  disconnect(reason?: string): void {
    this.catchUp();
    this.link = null;
    this.subscriptions.clear();
    this.told.clear();
    this.download.stop();
    clearTimeout(this.wakeTimer);
    this.startSession();
    this.log.add('disconnect', reason);
    this.changes.tell();
  }

  read(characteristic: string): number[] {
    const bytes = this.getValue(characteristic);
    if (!bytes) {
      throw new Error(`${characteristic} can't be read`);
    }
    this.told.set(characteristic, String(bytes));
    this.log.addExchange('read', characteristic, bytes);
    return bytes;
  }

  write(characteristic: string, bytes: readonly number[]): void {
    this.catchUp();
    this.log.addExchange('write', characteristic, bytes);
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
      case 'bad4':
        this.commandPower(first);
        break;
      case 'bae3':
        break;
      case 'f001':
        this.commandBootloader(bytes);
        break;
      case 'f002':
        this.bootloader?.take(bytes);
        break;
      default:
        throw new Error(`${characteristic} can't be written`);
    }
    this.follow();
  }

  subscribe(characteristic: string): void {
    const bytes = this.getValue(characteristic);
    this.log.addExchange('subscribe', characteristic);
    this.subscriptions.add(characteristic);
    if (bytes && !STREAMS.includes(characteristic)) {
      this.told.set(characteristic, String(bytes));
    }
    this.follow();
  }

  unsubscribe(characteristic: string): void {
    this.log.addExchange('unsubscribe', characteristic);
    this.subscriptions.delete(characteristic);
  }

  has(service: string, characteristic: string): boolean {
    return (
      PROFILE[characteristic]?.service === service &&
      (this.bootloader !== null) === BOOTLOADER_SERVICES.includes(service) &&
      (characteristic !== 'bac6' || this.knowsSitting)
    );
  }

  /** Lives until now. */
  update(): void {
    this.catchUp();
    this.follow();
  }

  /** Measures all the intervals that have ended since the last time. */
  private catchUp(): void {
    const length = (INTERVALS[this.intervalCode] ?? 10) * 1000;
    while (this.intervalStart + length <= Date.now()) {
      const end = this.intervalStart + length;
      if (this.isWorn) {
        this.finishInterval(this.meter.measureInterval(this.intervalStart, end));
      }
      this.intervalStart = end;
    }
  }

  private get addressFromItsEnd(): number[] {
    return this.macAddress
      .split(':')
      .map(pair => Number.parseInt(pair, 16))
      .reverse();
  }

  private get intervalCode(): number {
    return this.generalSettings[0] ?? 0;
  }

  /** Without a calibration the sensor knows no posture. */
  private get isWorn(): boolean {
    const {isOn, charger} = this.current;
    return isOn && charger === 'none' && !this.bootloader && this.calibrationState === 'done';
  }

  private get knowsSitting(): boolean {
    const [image, version = ''] = this.firmware.split(' ');
    const [major = 0, minor = 0, patch = 0] = version.split('.').map(Number);
    const [a = 0, b = 0, c = 0] = FIRST_VERSION_WITH_SITTING;
    return image === 'B' && (major - a || minor - b || patch - c) >= 0;
  }

  private get seconds(): number {
    return Math.floor((Date.now() - this.startedAt) / 1000);
  }

  private get clockState(): number {
    return this.isClockClean ? 7 : 15;
  }

  /** What a phone reads or is told; undefined for what holds no value. */
  private getValue(characteristic: string): number[] | undefined {
    const {battery, charger, errors} = this.current;
    const {angle, calibration, thresholdAngle, backwardThresholdAngle} = this.meter;
    switch (characteristic) {
      case '2a25':
        return fromText(`TV${this.macAddress.replaceAll(':', '')}`);
      case '2a26':
        return fromText(this.firmware);
      case '2a27':
        return fromText('2.0');
      case 'baa1':
        return [...toBytes(this.memory.byteCount, 3), ...toBytes(this.memory.sessionCount, 1)];
      case 'baa3':
        return toBytes(this.download.packetNumber, 2);
      case 'baa6':
        return [this.clockState, ...toBytes(this.seconds, 4)];
      case 'bab3':
        return this.generalSettings.slice(0, this.knowsSitting ? 14 : 9);
      case 'bab5':
        return this.vibrationState;
      case 'bac2':
        return [
          CALIBRATION_CODES[this.calibrationState],
          ...tenths(calibration?.pitch ?? 0),
          ...tenths(calibration ? thresholdAngle : 0),
          ...tenths(calibration ? backwardThresholdAngle : 0),
          0,
          ...tenths(calibration?.roll ?? 0),
          ...tenths(calibration?.yaw ?? 0),
        ];
      case 'bac3':
        return [0, this.meter.posture, this.meter.isVibrating ? 1 : 0];
      case 'bac4':
        return [...tenths(angle.pitch), ...tenths(angle.roll), ...tenths(angle.yaw)];
      case 'bac6':
        return this.sittingReport;
      case 'bad1':
        return [battery === null ? 0 : battery < 5 ? 1 : Math.floor(battery / 10) + 2, 0, 0, 0, 0];
      case 'bad2':
        return [CHARGER_CODES[charger]];
      case 'bad3':
        return [
          ...toBytes(
            errors.reduce((bits, position) => bits | (1 << position), 0),
            2,
          ),
          ...[0, 0, errors.length > 0 ? 1 : 0, this.shutdownReason, 0, this.resetReasons, 0, 0],
        ];
      default:
        return undefined;
    }
  }

  private get sittingReport(): number[] {
    const isActive = this.current.activity === 'walking';
    return [
      isActive ? 1 : 0,
      ...toBytes(isActive ? 120 : 3, 2),
      100,
      ...toBytes(this.meter.sittingSeconds, 4),
      this.generalSettings[11] ?? 0,
      this.meter.isVibrating ? 1 : 0,
      this.meter.posture === 0 ? 100 : 0,
      ...toBytes(this.meter.activeSeconds, 4),
    ];
  }

  private finishInterval(interval: number): void {
    const savesWhileConnected = this.generalSettings[1] !== 0;
    if (!this.link || savesWhileConnected) {
      const start = Math.floor((this.intervalStart - this.startedAt) / 1000);
      this.memory.add(interval, () => this.createSessionHeader(start));
    }
    this.notify('baa5', [interval]);
    for (const characteristic of STREAMS) {
      this.told.delete(characteristic);
    }
  }

  private createSessionHeader(start: number): number[] {
    const [range = 0, delayLow = 0, delayHigh = 0, pattern = 0] = this.meter.alertSettings;
    return [
      (this.intervalCode << 4) | this.clockState,
      ...toBytes(start, 4),
      delayLow,
      delayHigh,
      (pattern << 4) | range,
      ...tenths(this.meter.calibration?.pitch ?? 0),
    ];
  }

  /** Intervals count from here, and the next one to be stored gets a header of its own. */
  private startSession(): void {
    this.intervalStart = Date.now();
    this.memory.endSession();
  }

  private restartClock(): void {
    this.startedAt = Date.now();
    this.isClockClean = false;
    this.meter.restartSitting();
    this.startSession();
  }

  /** Tells the phone what has changed, and wakes up when something will change by itself. */
  private follow(): void {
    this.meter.follow();
    clearTimeout(this.wakeTimer);
    if (!this.link) {
      return;
    }
    for (const characteristic of this.subscriptions) {
      const bytes = this.getValue(characteristic);
      if (bytes && this.told.get(characteristic) !== String(bytes)) {
        this.told.set(characteristic, String(bytes));
        this.notify(characteristic, bytes);
      }
    }
    const intervalEnd = this.intervalStart + (INTERVALS[this.intervalCode] ?? 10) * 1000;
    const next = Math.min(intervalEnd, this.meter.nextChange);
    this.wakeTimer = setTimeout(() => this.update(), next - Date.now());
  }

  private notify(characteristic: string, bytes: readonly number[]): void {
    if (this.link && this.subscriptions.has(characteristic)) {
      this.log.addExchange('notify', characteristic, bytes);
      this.link.deliver(characteristic, bytes);
    }
  }

  private commandData(command: number): void {
    switch (command) {
      case 0:
      case 1:
        this.download.start(this.memory.toPackets(), command === 0);
        break;
      case 2:
        this.download.stop();
        this.memory.erase();
        break;
      case 3:
        this.download.sendNext();
        break;
      case 4:
        this.download.sendAgain();
        break;
      case 5:
      case 6:
        this.isClockClean = command === 5;
        this.memory.endSession();
        break;
      default:
        throw new Error(`Unknown data command ${command}`);
    }
  }

  private writeAlertSettings(bytes: readonly number[]): void {
    const written = [...bytes];
    const pattern = written[3] ?? 0;
    if (pattern >= 128) {
      // Plays the pattern once; the chosen one stays.
      written[3] = this.meter.alertSettings[3] ?? 0;
    }
    this.meter.alertSettings = written;
    this.memory.endSession();
  }

  private writeGeneralSettings(bytes: readonly number[]): void {
    const intervalCode = this.intervalCode;
    this.generalSettings = [...bytes, ...this.generalSettings.slice(bytes.length)];
    this.meter.activeResetSeconds = this.generalSettings[12] ?? 0;
    if (bytes.length > 9 && readNumber(bytes, 9, 2) === 0) {
      this.meter.restartSitting();
    }
    if (this.intervalCode !== intervalCode) {
      this.startSession();
    }
  }

  private commandCalibration(command: number): void {
    clearTimeout(this.calibrationTimer);
    this.meter.calibration = null;
    this.calibrationState = 'none';
    if (command !== 1) {
      this.calibrationState = 'running';
      this.calibrationTimer = setTimeout(() => {
        this.finishCalibration();
        this.follow();
      }, CALIBRATION_TIME);
    }
  }

  private finishCalibration(): void {
    this.meter.calibration = this.meter.angle;
    this.calibrationState = 'done';
    this.startSession();
  }

  private commandPower(command: number): void {
    switch (command) {
      case 0:
        break;
      case 1:
        this.restartInto(new Bootloader(), SHUTDOWN_REASONS.update);
        break;
      case 2:
        this.memory.erase();
        this.restartInto(new Bootloader(), SHUTDOWN_REASONS.erasedForUpdate);
        break;
      case 8:
      case 9:
        setTimeout(() => {
          this.turn({isOn: false});
          this.shutdownReason = SHUTDOWN_REASONS.sleep;
        }, RESTART_DELAY);
        break;
      default:
        throw new Error(`Unknown power command ${command}`);
    }
  }

  private commandBootloader(bytes: readonly number[]): void {
    const installed = this.bootloader?.command(bytes);
    if (!installed) {
      return;
    }
    if (isApplication(installed)) {
      this.firmware = installed;
      this.restartInto(null, SHUTDOWN_REASONS.update);
    } else {
      this.restartInto(new Bootloader(), SHUTDOWN_REASONS.update);
    }
  }

  private restartInto(bootloader: Bootloader | null, reason: number): void {
    setTimeout(() => {
      this.catchUp();
      this.link?.lose('The sensor restarts');
      this.bootloader = bootloader;
      this.shutdownReason = reason;
      this.resetReasons = 1 << SOFT_RESET;
      this.restartClock();
      this.changes.tell();
    }, RESTART_DELAY);
  }
}
