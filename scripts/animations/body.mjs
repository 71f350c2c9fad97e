// A grown person whose limbs keep their length while they move: the body of the exercises and of the
// assessment. 170 units tall, feet at 0. Directions are those of a clock's hand, in degrees: 0 is up,
// 90 to the right, 180 down.

export const TRUNK = 49;
/** From the shoulders to the middle of the head. */
export const NECK = 25;
export const UPPER_ARM = 30;
export const FOREARM = 24;
export const HAND = 7;
export const THIGH = 42;
export const SHIN = 41;
/** Above the ground. */
export const ANKLE = 6;

const toRadians = degrees => (degrees * Math.PI) / 180;
const step = ([x, y], direction, length) => [
  x + Math.sin(toRadians(direction)) * length,
  y - Math.cos(toRadians(direction)) * length,
];
export const distance = ([x, y], [toX, toY]) => Math.hypot(toX - x, toY - y);
export const directionTo = ([x, y], [toX, toY]) => (Math.atan2(toX - x, y - toY) * 180) / Math.PI;

/** Where elbow or knee is when hand or foot is at `end`: clockwise of the straight line for `bend` 1. */
function bendTowards(start, end, upper, lower, bend) {
  const reach = Math.min(distance(start, end), upper + lower - 0.01);
  const cosine = (upper ** 2 + reach ** 2 - lower ** 2) / (2 * upper * reach);
  const angle = (Math.acos(Math.min(Math.max(cosine, -1), 1)) * 180) / Math.PI;
  const direction = directionTo(start, end);
  return [step(start, direction + bend * angle, upper), step(start, direction, reach)];
}

/** Mixes two postures of the same shape. */
export function blend(from, to, share) {
  if (typeof from === 'number') {
    return from + (to - from) * share;
  }
  const mixed = Object.entries(from).map(([key, value]) => [key, blend(value, to[key], share)]);
  return Array.isArray(from) ? mixed.map(([, value]) => value) : Object.fromEntries(mixed);
}

/**
 * `upper` and `fore` are directions, and `visible` is the share of both that shows when they point at us;
 * or `hand` is a place.
 */
const toArm = (shoulder, {upper, fore, visible = [1, 1], hand, palm}) => {
  const straight = hand ? null : step(shoulder, upper, UPPER_ARM * visible[0]);
  const [elbow, wrist] = hand
    ? bendTowards(shoulder, hand, UPPER_ARM, FOREARM, 1)
    : [straight, step(straight, fore, FOREARM * visible[1])];
  return {
    upper: [shoulder, elbow],
    fore: [elbow, wrist],
    hand: [wrist, step(wrist, palm ?? directionTo(elbow, wrist), HAND * visible[1])],
  };
};

/** `foot` is the ankle's place and `toes` their direction; or `thigh` and `shin` are directions. */
const toLeg = (hip, {thigh, shin, foot, toes = 90}) => {
  const straight = foot ? null : step(hip, thigh, THIGH);
  const [knee, ankle] = foot
    ? bendTowards(hip, foot, THIGH, SHIN, -1)
    : [straight, step(straight, shin, SHIN)];
  return {thigh: [hip, knee], shin: [knee, ankle], foot: [ankle, step(ankle, toes, 1)]};
};

/** The trunk from hip to shoulder, which turns evenly from one direction into the other. */
function toSpine(hip, [low, high]) {
  const parts = 8;
  const directionAt = share => low + (high - low) * share;
  const points = [hip];
  for (let part = 0; part < parts; part += 1) {
    points.push(step(points.at(-1), directionAt((part + 0.5) / parts), TRUNK / parts));
  }
  /** A point of a curve, with handles for the parts before and after it. */
  const curveAt = (part, before, after) => {
    const handle = length => step([0, 0], directionAt(part / parts), (length * TRUNK) / parts / 3);
    return [...points[part], ...handle(-before), ...handle(after)];
  };
  return {
    shoulder: points[8],
    chest: [points[6], points[7]],
    shirt: [curveAt(2, 0, 3), curveAt(5, 3, 3), curveAt(8, 3, 0)],
  };
}

/**
 * Somebody seen from their right. `trunk` holds the spine's direction at the hip and at the shoulders,
 * `neck` that from the shoulders to the head, `face` by how much the head is turned down. `arm` and
 * `leg` are the right ones, the others lie behind.
 */
export function fromTheSide({hip, trunk, neck, face, arm, armBehind, leg, legBehind}) {
  const {shoulder, chest, shirt} = toSpine(hip, trunk);
  const head = step(shoulder, neck, NECK);
  return {
    hip,
    shirt,
    chest,
    neck: [shoulder, head],
    head: [head, step(head, face, 1)],
    arm: toArm(shoulder, arm),
    armBehind: toArm(shoulder, armBehind),
    leg: toLeg(hip, leg),
    legBehind: toLeg(hip, legBehind),
  };
}

/** Half of the distance between the shoulders' joints, and between those of the hips. */
const SHOULDERS = 17;
const HIPS = 7.5;

/**
 * Somebody who faces us. `bow` is how much of the trunk's length is lost because it leans towards us, and
 * `lift` how far the shoulders rise. Both sides are described as the one on our right: the arm as
 * by `toArm`, `knee` and `foot` as places.
 */
export function fromTheFront({hip, bow, lift, left, right}) {
  const [x, y] = hip;
  const shoulders = [x, y - TRUNK * (1 - bow) - lift];
  const side = (sign, {upper, fore, visible, knee, foot}) => {
    const joint = [sign * knee[0], knee[1]];
    const ankle = [sign * foot[0], foot[1]];
    return {
      arm: toArm([x + sign * SHOULDERS, shoulders[1] + 4], {
        upper: sign * upper,
        fore: sign * fore,
        visible,
      }),
      leg: {
        thigh: [[x + sign * HIPS, y], joint],
        shin: [joint, ankle],
        foot: [ankle, step(ankle, 90, 1)],
      },
    };
  };
  const head = [x, shoulders[1] - NECK + 3 + bow * 14];
  return {
    hip,
    trunk: [hip, shoulders],
    neck: [shoulders, head],
    head: [head, step(head, 0, 1)],
    left: side(-1, left),
    right: side(1, right),
  };
}
