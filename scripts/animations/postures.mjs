// Where movements begin. See `fromTheSide` and `fromTheFront` in body.mjs.
import {ANKLE} from './body.mjs';

/**
 * Gives the poses from which drawn exercises set out, as plain data. Angles are in degrees with 0
 * pointing up, 90 forwards and 180 down, and heights are negative above the ground. A limb is set
 * either by its angles or by the point its hand or foot has to reach.
 */
export const STANDING = {
  hip: [0, -88.6],
  trunk: [1, 3],
  neck: 8,
  face: 0,
  arm: {upper: 183, fore: 174},
  armBehind: {upper: 177, fore: 168},
  leg: {foot: [-2, -ANKLE]},
  legBehind: {foot: [5, -ANKLE]},
};

export const ALL_FOURS = {
  hip: [-34, -48],
  trunk: [83, 83],
  neck: 84,
  face: 78,
  arm: {hand: [18, -4], palm: 90},
  armBehind: {upper: 186, fore: 148, palm: 90},
  leg: {thigh: 180, shin: 269, toes: 262},
  legBehind: {thigh: 176, shin: 269, toes: 262},
};

/**
 * The trunk points backwards from the hip at 270. The feet are just 38 and 43 in front of it, so
 * the knees have to bend.
 */
export const LYING = {
  hip: [0, -13],
  trunk: [270, 270],
  neck: 270,
  face: -88,
  arm: {upper: 94, fore: 90},
  armBehind: {upper: 92, fore: 90},
  leg: {foot: [38, -ANKLE]},
  legBehind: {foot: [43, -ANKLE]},
};

export const SITTING = {
  hip: [-22, -49],
  trunk: [2, 2],
  neck: 6,
  face: 0,
  arm: {upper: 188, fore: 166},
  armBehind: {upper: 182, fore: 160},
  leg: {thigh: 92, shin: 180, toes: 90},
  legBehind: {thigh: 90, shin: 180, toes: 90},
};

const ARMS_CROSSED = {upper: 170, fore: 298, visible: [1, 1]};
/**
 * Serves both sides unchanged, as x counts outwards from the middle.
 */
export const LEG = {knee: [9.5, -47], foot: [10, -ANKLE]};

/** With the arms crossed in front of the chest. */
export const FACING_US = {
  hip: [0, -88],
  bow: 0,
  lift: 0,
  left: {...ARMS_CROSSED, ...LEG},
  right: {...ARMS_CROSSED, ...LEG},
};
