import * as v from 'valibot';
import type {Exchange} from './SensorLog.ts';

const FaultEffectSchema = v.picklist([
  'refuse',
  /** Answers after five seconds. */
  'delay',
  'never answer',
  'drop the link',
  /** Only the first half of the value arrives. */
  'halve',
  /** The sensor ends the notifications of this value by itself. */
  'fall silent',
]);
export type FaultEffect = v.InferOutput<typeof FaultEffectSchema>;

export const SensorFaultSchema = v.object({
  effect: FaultEffectSchema,
  /** Any without one. */
  exchange: v.optional(
    v.picklist(['connect', 'read', 'write', 'subscribe', 'unsubscribe', 'notify']),
  ),
  /** Its 16-bit UUID; any without one. */
  characteristic: v.optional(v.string()),
  /** So many of these go well first. */
  after: v.optional(v.number()),
  /** Else it happens once. */
  isLasting: v.optional(v.boolean()),
});
export type SensorFault = v.InferOutput<typeof SensorFaultSchema>;

/** What goes wrong between the sensor and phones, in the order in which it was ordered. */
export class SensorFaults {
  list: SensorFault[] = [];

  add(fault: SensorFault): void {
    this.list = [...this.list, fault];
  }

  clear(): void {
    this.list = [];
  }

  /** The effect on this exchange, if there is one. */
  take(exchange: Exchange | 'connect', characteristic?: string): FaultEffect | undefined {
    const fault = this.list.find(
      ({exchange: wanted = exchange, characteristic: place = characteristic}) =>
        wanted === exchange && place === characteristic,
    );
    if (!fault) {
      return undefined;
    }
    const {after = 0, isLasting = false} = fault;
    if (after > 0) {
      this.replace(fault, {...fault, after: after - 1});
      return undefined;
    }
    if (!isLasting) {
      this.replace(fault);
    }
    return fault.effect;
  }

  private replace(fault: SensorFault, ...by: SensorFault[]): void {
    this.list = this.list.flatMap(other => (other === fault ? by : [other]));
  }
}
