import type {Program} from './Application.ts';
import {readNumber, toText} from './bytes.ts';
import {BOOTLOADER_SERVICES} from './profile.ts';

const BEGIN = 1;
const FINISH = 2;

/** Takes new firmware, part by part. */
export class Bootloader implements Program {
  readonly services = BOOTLOADER_SERVICES;
  private readonly install: (firstLine: string) => void;
  private expectedLength = 0;
  private received: number[] = [];

  /** A whole part is installed. Its first line says what it is. */
  constructor(install: (firstLine: string) => void) {
    this.install = install;
  }

  getValue(): undefined {}

  write(characteristic: string, bytes: readonly number[]): void {
    if (characteristic === 'f002') {
      this.received.push(...bytes);
    } else {
      this.command(bytes);
    }
  }

  /** Begins a part, or finishes it: then the sum of its bytes has to be right. */
  private command([code, ...argument]: readonly number[]): void {
    const value = readNumber(argument, 0, 4);
    if (code === BEGIN) {
      this.expectedLength = value;
      this.received = [];
      return;
    }
    const sum = this.received.reduce((total, byte) => total + byte, 0);
    if (code !== FINISH || this.received.length !== this.expectedLength || sum !== value) {
      throw new Error('The firmware is damaged');
    }
    this.install(toText(this.received).split('\n')[0] ?? '');
  }
}
