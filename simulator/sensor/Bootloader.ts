import {readNumber, toText} from './bytes.ts';

const BEGIN = 1;
const FINISH = 2;

/** Takes new firmware, part by part. */
export class Bootloader {
  private expectedLength = 0;
  private received: number[] = [];

  /** Begins a part, or finishes it. Then it returns the part's first line, which says what it is. */
  command([code, ...argument]: readonly number[]): string | null {
    const value = readNumber(argument, 0, 4);
    if (code === BEGIN) {
      this.expectedLength = value;
      this.received = [];
      return null;
    }
    const sum = this.received.reduce((total, byte) => total + byte, 0);
    if (code !== FINISH || this.received.length !== this.expectedLength || sum !== value) {
      throw new Error('The firmware is damaged');
    }
    return toText(this.received).split('\n')[0] ?? '';
  }

  take(block: readonly number[]): void {
    this.received.push(...block);
  }
}
