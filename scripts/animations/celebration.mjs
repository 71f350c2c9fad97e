// The person is happy: at the end of a workout, and while they dance.

import {createFigure, pose} from './figure.mjs';
import {ACCENT, animation, drawing, fill, group, layer} from './lottie.mjs';
import {MIDDLE} from './sensor.mjs';

const YELLOW = '#FFD966';
const STAR =
  'M0 -10C1.5 -3 3 -1.5 10 0C3 1.5 1.5 3 0 10C-1.5 3 -3 1.5 -10 0C-3 -1.5 -1.5 -3 0 -10Z';

const STANDING = pose({});

/** Elbows and hands from the shoulder on, and how high each foot is lifted. */
const move = (moment, {front, behind, frontFoot = 0, footBehind = 0}) => {
  // Elbows and hands are measured from the neck's first point, so the arms follow wherever the
  // pose puts it.
  const [[x, y]] = moment.neck;
  // The arm starts 4 below that point, but the offsets do not: with UP the elbow at -12 ends up 16
  // above the arm's start.
  const arm = ([elbow, hand]) => [
    [x, y + 4],
    [x + elbow[0], y + elbow[1]],
    [x + hand[0], y + hand[1]],
  ];
  // The hip stays put while knee and foot rise. A lift of 20 takes the knee 18 forward and 11 up,
  // and the foot 5 forward and 20 up; a lift of 0 leaves the leg as the pose has it.
  const leg = ([hip, [kneeX, kneeY], [footX, footY]], lift) => [
    hip,
    [kneeX + lift * 0.9, kneeY - lift * 0.55],
    [footX + lift * 0.25, footY - lift],
  ];
  return {
    ...moment,
    armInFront: arm(front),
    armBehind: arm(behind),
    legInFront: leg(moment.legInFront, frontFoot),
    legBehind: leg(moment.legBehind, footBehind),
  };
};

const UP = [
  [18, -12],
  [24, -38],
];
const UP_BEHIND = [
  [-17, -10],
  [-21, -36],
];
const BENT = [
  [12, 20],
  [28, 8],
];
const BENT_BEHIND = [
  [-15, 20],
  [-27, 8],
];

/**
 * Alternates with LOW in the dance and with the plain pose once the arms are up, which makes the
 * body bounce.
 */
const TALL = pose({drop: -3, curve: -1.5, headTilt: -4});
const LOW = pose({drop: 7, curve: 2, knee: 7, headTilt: 5});

/**
 * Nothing shows until `start`, then the star overshoots, settles and shrinks away by `length`.
 * `start` + 22 has to stay below `length`: the latest star starts at 28, settles at 50 and is gone
 * at 75.
 */
const spark = ([x, y, start, color], length) =>
  group([...drawing(STAR), fill(color)], {
    position: [x, y],
    scale: [
      [0, [0, 0]],
      [start, [0, 0]],
      [start + 8, [135, 135]],
      [start + 22, [70, 70]],
      [length, [0, 0]],
    ],
  });

const place = {position: [120, 228], scale: [125, 125]};

/** They throw their arms up and stay so. Plays once. */
export const wellDone = animation({
  width: 240,
  height: 240,
  frames: 75,
  framesPerSecond: 25,
  layers: [
    layer(
      'stars',
      [
        [34, 92, 16, YELLOW],
        [62, 40, 22, ACCENT],
        [196, 52, 18, YELLOW],
        [212, 112, 26, MIDDLE],
        [28, 152, 28, MIDDLE],
        [206, 168, 21, ACCENT],
      ].map(star => spark(star, 75)),
    ),
    ...createFigure(
      [
        [0, STANDING],
        [9, move(LOW, {front: BENT, behind: BENT_BEHIND})],
        [18, move(TALL, {front: UP, behind: UP_BEHIND})],
        [28, move(pose({}), {front: UP, behind: UP_BEHIND})],
        [40, move(TALL, {front: UP, behind: UP_BEHIND})],
        [52, move(pose({}), {front: UP, behind: UP_BEHIND})],
        [75, move(TALL, {front: UP, behind: UP_BEHIND})],
      ],
      place,
    ),
  ],
});

/**
 * Low on every twentieth frame and tall halfway between, when a foot is lifted, front and behind
 * in turn. The last moment repeats the first at frame 80, the animation's length, so that the loop
 * has no jump.
 */
const SWING = [
  [0, move(LOW, {front: UP, behind: BENT_BEHIND})],
  [10, move(TALL, {front: BENT, behind: BENT_BEHIND, frontFoot: 20})],
  [20, move(LOW, {front: BENT, behind: UP_BEHIND})],
  [30, move(TALL, {front: BENT, behind: BENT_BEHIND, footBehind: 20})],
  [40, move(LOW, {front: UP, behind: UP_BEHIND})],
  [50, move(TALL, {front: UP, behind: UP_BEHIND, frontFoot: 14})],
  [60, move(LOW, {front: BENT, behind: BENT_BEHIND})],
  [70, move(TALL, {front: UP, behind: UP_BEHIND, footBehind: 14})],
  [80, move(LOW, {front: UP, behind: BENT_BEHIND})],
];

/** Ends as it begins. */
export const dancing = animation({
  width: 240,
  height: 240,
  frames: 80,
  framesPerSecond: 25,
  layers: createFigure(SWING, place),
});
