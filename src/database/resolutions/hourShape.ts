import {
  fallback,
  number,
  object,
  parseJson,
  pipe,
  safeParse,
  string,
  transform,
  union,
} from 'valibot';
import type {IntervalData} from './intervalData';

const total = fallback(pipe(number(), transform(Math.round)), 0);

/** Older records lack some totals. */
export const totalsShape = {
  upTimeInSec: total,
  slouchTimeInSec: total,
  vibrationCounter: total,
  idleTimeInSec: total,
  movingTimeInSec: total,
};

const hourShape = union([pipe(string(), parseJson(), object(totalsShape)), object(totalsShape)]);

/** An hour's totals, from their JSON text or as they are. Nothing when they are damaged. */
export function readHour(value: unknown): IntervalData | undefined {
  const {success, output} = safeParse(hourShape, value);
  return success ? output : undefined;
}
