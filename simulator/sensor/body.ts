import * as v from 'valibot';

/** Degrees. */
export interface Angle {
  pitch: number;
  roll: number;
  yaw: number;
}

export const PostureSchema = v.picklist(['upright', 'slouching', 'leaning back']);
export type Posture = v.InferOutput<typeof PostureSchema>;

export const ActivitySchema = v.picklist(['sitting', 'walking']);
export type Activity = v.InferOutput<typeof ActivitySchema>;

/** An exercise: the sensor's limb goes up through an angle and down again. */
export const RaiseSchema = v.object({
  axis: v.optional(v.picklist(['pitch', 'roll', 'yaw']), 'pitch'),
  degrees: v.optional(v.number(), 90),
  times: v.optional(v.number(), 1),
  /** How long one way takes. */
  seconds: v.optional(v.number(), 1.5),
  /** How long it stays up. */
  heldSeconds: v.optional(v.number(), 0),
});
export type Raise = v.InferOutput<typeof RaiseSchema>;

/** What the wearer's body does from a moment on. */
export interface Body {
  posture: Posture;
  activity: Activity;
  raise: (Raise & {startedAt: number}) | null;
}

const PITCH: Record<Posture, number> = {upright: 15, slouching: 47, 'leaning back': -25};

/** People rest for a moment between two repetitions. */
const REST_SECONDS = 0.5;

const periodOf = ({seconds, heldSeconds}: Raise) => 2 * seconds + heldSeconds + REST_SECONDS;

export const isRaising = ({raise}: Body, now: number): boolean =>
  raise !== null && now - raise.startedAt <= raise.times * periodOf(raise) * 1000;

/** How far up the limb is, from 0 to 1. */
const liftOf = (raise: Raise, second: number): number => {
  const {seconds, heldSeconds} = raise;
  const inPeriod = second % periodOf(raise);
  const down = inPeriod - seconds - heldSeconds;
  if (inPeriod < seconds) {
    return inPeriod / seconds;
  }
  return down < 0 ? 1 : Math.max(0, 1 - down / seconds);
};

export const angleOf = (body: Body, now: number): Angle => {
  const angle = {pitch: PITCH[body.posture], roll: 0, yaw: 0};
  if (body.raise && isRaising(body, now)) {
    const {axis, degrees, startedAt} = body.raise;
    angle[axis] += degrees * liftOf(body.raise, (now - startedAt) / 1000);
  }
  return angle;
};
