import {toHex} from './bytes.ts';
import {PROFILE} from './profile.ts';

export type Exchange = 'read' | 'write' | 'subscribe' | 'unsubscribe' | 'notify';

/** One thing that happened to the sensor, as the control panel lists it. */
export interface SensorLogEntry {
  id: number;
  /** ms */
  at: number;
  /** For example "read firmware version". */
  title: string;
  /** What the value says, or what went wrong. */
  note: string;
  /** Hexadecimal. */
  bytes: string;
}

const KEPT_ENTRIES = 2000;
/** Many of them follow each other, so a run of them makes one entry. */
const FLOODS = ['notify angle', 'write firmware data'];

/** All that went over the sensor's radio, oldest first. */
export class SensorLog {
  entries: SensorLogEntry[] = [];
  private count = 0;

  /** What happened in order, without the values. */
  get titles(): string[] {
    return this.entries.map(({title}) => title);
  }

  add(title: string, note = '', bytes: readonly number[] = []): void {
    this.count += 1;
    const entry = {id: this.count, at: Date.now(), title, note, bytes: toHex(bytes)};
    const replacesLast = FLOODS.includes(title) && this.entries.at(-1)?.title === title;
    this.entries = [...this.entries.slice(-KEPT_ENTRIES, replacesLast ? -1 : undefined), entry];
  }

  addExchange(exchange: Exchange, characteristic: string, bytes: readonly number[] = []): void {
    const {name = characteristic, describe = String} = PROFILE[characteristic] ?? {};
    this.add(`${exchange} ${name}`, bytes.length > 0 ? describe(bytes) : '', bytes);
  }
}
