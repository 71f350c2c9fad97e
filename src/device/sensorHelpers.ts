import {SEC_IN_MIN} from '@/constants/appConstants';
import {decodeUintByteArray, toHex} from '@/utils/base64';
import type {GattCommand} from './gattProfile';

/** For logs: the command, and the bytes that went with it. */
export const parseCommand = (
  {id, service, characteristic}: GattCommand,
  value?: string | null,
): string =>
  JSON.stringify({
    id,
    service,
    characteristic,
    command: value ? toHex(decodeUintByteArray(value), ' ') : 'no value',
  });

/** Whole minutes. */
export const secToMinutes = (seconds?: number | null): number =>
  Math.floor((seconds ?? 0) / SEC_IN_MIN);

/** Both ends belong to the range. */
export const inRange = (value: number, [low, high]: readonly [number, number]): boolean =>
  low <= value && value <= high;

/** The nearest value within the range. */
export const inRangeValue = (value: number, low: number, high: number): number =>
  Math.max(low, Math.min(high, value));

/** The binary digits of a byte, bit 0 first. */
export const toBites = (value: number): string =>
  [...value.toString(2).padStart(8, '0')].reverse().join('');
