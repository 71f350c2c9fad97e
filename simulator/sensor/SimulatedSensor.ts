import * as v from 'valibot';
import {Listeners} from '../../src/utils/Listeners.ts';
import {Application, type Program} from './Application.ts';
import {Bootloader} from './Bootloader.ts';
import {ActivitySchema, PostureSchema, RaiseSchema} from './body.ts';
import {toBytes, toHex} from './bytes.ts';
import {isApplication} from './firmwareImages.ts';
import {PROFILE} from './profile.ts';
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

const CHARGER_CODES = {none: 0, charging: 1, charged: 2};

/** By code, for the last shutdown. */
const SHUTDOWN_REASONS = {regular: 0, emptyBattery: 3, sleep: 5, erasedForUpdate: 6, update: 7};
/** By position in the error report. */
const SOFT_RESET = 2;

/** Longer than a phone needs to hear that its command arrived, in ms. */
const RESTART_DELAY = 100;

/** Values that are told again and again, changed or not. */
const STREAMS = ['bac4', 'bac6'];

/** A posture sensor, down to its bytes. */
export class SimulatedSensor {
  readonly log = new SensorLog();
  readonly faults = new SensorFaults();
  readonly macAddress: string;
  /** Told when phones may see or reach the sensor otherwise than before. */
  readonly changes = new Listeners();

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
  private readonly application: Application;
  /** The application, or the bootloader. */
  private program: Program;
  private shutdownReason = SHUTDOWN_REASONS.regular;
  private resetReasons = 0;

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
    this.application = new Application({
      serialNumber: `TV${macAddress.replaceAll(':', '')}`,
      version: firmware,
      isCalibrated,
      isClockClean,
      notify: (characteristic, bytes) => this.notify(characteristic, bytes),
      onChange: () => this.update(),
    });
    this.program = this.application;
    this.turn(switches);
  }

  get switches(): SensorSwitches {
    return this.current;
  }

  get firmware(): string {
    return this.application.version;
  }

  /** What it advertises. */
  get name(): string {
    return this.isInBootloader ? BOOTLOADER_NAME : this.modelName;
  }

  /** By which phones tell it apart. The bootloader has an address of its own, the next one. */
  get id(): string {
    const [last = 0, ...others] = this.addressFromItsEnd;
    return this.isInBootloader
      ? [...others.reverse(), (last + 1) & 0xff].map(byte => toHex([byte]).toUpperCase()).join(':')
      : this.macAddress;
  }

  get services(): readonly string[] {
    return this.program.services;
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
    const wasOn = this.current.isOn;
    this.current = {...this.current, ...changes};
    const {place, battery, isTaken, posture, activity} = this.current;
    this.application.meter.move({posture, activity});
    if (battery === 0) {
      this.current.isOn = false;
    }
    const {isOn} = this.current;
    if (wasOn && !isOn) {
      this.shutdownReason =
        battery === 0 ? SHUTDOWN_REASONS.emptyBattery : SHUTDOWN_REASONS.regular;
    } else if (!wasOn && isOn) {
      this.application.restart();
    }
    if (place === 'away' || !isOn || isTaken) {
      this.link?.lose('The sensor is gone');
    }
    this.changes.tell();
    this.follow();
  }

  /** The wearer raises the limb that carries the sensor. */
  raise(raise: v.InferInput<typeof RaiseSchema> = {}): void {
    this.catchUp();
    this.application.meter.raise(v.parse(RaiseSchema, raise));
    this.follow();
  }

  connect(link: Link): void {
    this.catchUp();
    this.link = link;
    this.application.startSession();
    this.log.add('connect');
    this.changes.tell();
    this.follow();
  }

  disconnect(reason?: string): void {
    this.catchUp();
    this.link = null;
    this.subscriptions.clear();
    this.told.clear();
    clearTimeout(this.wakeTimer);
    this.application.startSession();
    this.log.add('disconnect', reason);
    this.changes.tell();
  }

  has(service: string, characteristic: string): boolean {
    return (
      PROFILE[characteristic]?.service === service &&
      this.services.includes(service) &&
      (characteristic !== 'bac6' || this.application.knowsSitting)
    );
  }

  read(characteristic: string): number[] {
    this.catchUp();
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
    if (characteristic === 'bad4') {
      this.commandPower(bytes[0]);
    } else {
      this.program.write(characteristic, bytes);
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

  /** Brings the sensor up to the present time. */
  update(): void {
    this.catchUp();
    this.follow();
  }

  /** Does what the sensor would have done by itself since the last time. */
  private catchUp(): void {
    const {isOn, charger} = this.current;
    const hasFinished = this.application.finishIntervals({
      isWorn: isOn && charger === 'none' && !this.isInBootloader,
      isHeard: this.isConnected,
    });
    if (hasFinished) {
      for (const characteristic of STREAMS) {
        this.told.delete(characteristic);
      }
    }
  }

  /** Tells the phone what has changed, and wakes up when something will change by itself. */
  private follow(): void {
    this.application.meter.follow();
    clearTimeout(this.wakeTimer);
    for (const characteristic of this.subscriptions) {
      const bytes = this.getValue(characteristic);
      if (bytes && this.told.get(characteristic) !== String(bytes)) {
        this.told.set(characteristic, String(bytes));
        this.notify(characteristic, bytes);
      }
    }
    if (this.link) {
      const delay = Math.max(this.application.nextChange - Date.now(), 0);
      this.wakeTimer = setTimeout(() => this.update(), delay);
    }
  }

  private notify(characteristic: string, bytes: readonly number[]): void {
    if (this.link && this.subscriptions.has(characteristic)) {
      this.log.addExchange('notify', characteristic, bytes);
      this.link.deliver(characteristic, bytes);
    }
  }

  private get isInBootloader(): boolean {
    return this.program !== this.application;
  }

  private get addressFromItsEnd(): number[] {
    return this.macAddress
      .split(':')
      .map(pair => Number.parseInt(pair, 16))
      .reverse();
  }

  /** Battery, charger and errors, or what the program knows. */
  private getValue(characteristic: string): number[] | undefined {
    const {battery, charger, errors} = this.current;
    switch (characteristic) {
      case 'bad1':
        return [battery === null ? 0 : battery < 5 ? 1 : Math.floor(battery / 10) + 2, 0, 0, 0, 0];
      case 'bad2':
        return [CHARGER_CODES[charger]];
      case 'bad3': {
        const bits = errors.reduce((sum, position) => sum + 2 ** position, 0);
        const isBroken = errors.length > 0 ? 1 : 0;
        return [
          ...toBytes(bits, 2),
          ...[0, 0, isBroken, this.shutdownReason, 0, this.resetReasons, 0, 0],
        ];
      }
      default:
        return this.program.getValue(characteristic);
    }
  }

  private commandPower(command = 0): void {
    switch (command) {
      case 0:
        break;
      case 1:
        this.restartInto(this.createBootloader(), SHUTDOWN_REASONS.update);
        break;
      case 2:
        this.application.eraseMemory();
        this.restartInto(this.createBootloader(), SHUTDOWN_REASONS.erasedForUpdate);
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

  private createBootloader(): Bootloader {
    return new Bootloader(firstLine => {
      if (isApplication(firstLine)) {
        this.application.version = firstLine;
        this.restartInto(this.application, SHUTDOWN_REASONS.update);
      } else {
        this.restartInto(this.createBootloader(), SHUTDOWN_REASONS.update);
      }
    });
  }

  private restartInto(program: Program, reason: number): void {
    setTimeout(() => {
      this.catchUp();
      this.link?.lose('The sensor restarts');
      this.program = program;
      this.shutdownReason = reason;
      this.resetReasons = 1 << SOFT_RESET;
      this.application.restart();
      this.changes.tell();
    }, RESTART_DELAY);
  }
}
