import {crc32} from 'node:zlib';
import {readNumber, toText} from './bytes.ts';

const BEGIN = 1;
const FINISH = 2;

/** An image that the sensor runs by itself begins with its version: "B 2.6.8". */
const APPLICATION = /^[AB] \d[\d.]*$/;

/** Takes new firmware, part by part. */
export class Bootloader {
  private expected = 0;
  private received: number[] = [];

  /** Begins a part, or finishes it: then the checksum has to be right. Returns a whole part's first line. */
  command([command, ...rest]: readonly number[]): string | undefined {
    const argument = readNumber(rest, 0, 4);
    if (command === BEGIN) {
      this.expected = argument;
      this.received = [];
      return undefined;
    }
    if (
      command !== FINISH ||
      this.received.length !== this.expected ||
      crc32(Buffer.from(this.received)) !== argument
    ) {
      throw new Error('The firmware is damaged');
    }
    return toText(this.received.slice(0, this.received.indexOf(10)));
  }

  take(block: readonly number[]): void {
    this.received.push(...block);
  }
}

export const isApplication = (firstLine: string): boolean => APPLICATION.test(firstLine);
