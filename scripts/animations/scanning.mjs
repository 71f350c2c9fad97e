// What users see while their films are looked at: a line runs over the body, and its joints light up.
import {animation, drawing, ellipse, fill, group, layer, path, stroke} from './lottie.mjs';
import {person} from './movement.mjs';
import {FACING_US} from './postures.mjs';
import {GREEN_LIGHT, MIDDLE, PALE, SOFT, WHITE} from './sensor.mjs';
import {createStates} from './states.mjs';

/**
 * Runs a glowing line down a person facing us and up again in a loop of 100 frames, lighting ten
 * joints as it passes. The joints are listed in units of the body and turned into picture
 * coordinates with the same FEET and SCALE that place the person, so dots and body stay aligned.
 * Their timing is calculated from the line's path.
 */
const SIZE = 300;
const SCALE = 1.45;
const FEET = [SIZE / 2, 278];

/** Down and up again. */
const LENGTH = 100;
const TOP = 12;
const BOTTOM = 284;
const {markers, frames, follow} = createStates([['scanning', LENGTH]]);

const line = group(
  [
    group([
      path([
        [-98, 0],
        [98, 0],
      ]),
      stroke(GREEN_LIGHT, 3),
    ]),
    group(
      [
        path([
          [-98, 0],
          [98, 0],
        ]),
        stroke(GREEN_LIGHT, 14),
      ],
      {opacity: 18},
    ),
  ],
  {
    position: follow([SIZE / 2, TOP], {
      scanning: [
        [0, [SIZE / 2, TOP]],
        [LENGTH / 2, [SIZE / 2, BOTTOM]],
      ],
    }),
    opacity: follow(0, {scanning: 100}),
  },
);

/** Of the person, in units of the body. */
const JOINTS = [
  [17, -132],
  [27, -104],
  [8, -84],
  [9.5, -47],
  [10, -10],
];

/** When the line, which is slow at both ends, comes by. */
const passing = height => {
  // Undoes the line's easing, taken as half a cosine wave. A hip at -84 lies at height 156.2, a
  // share of 0.53, and is passed at frame 26. Heights outside TOP to BOTTOM would give NaN.
  const share = (height - TOP) / (BOTTOM - TOP);
  return Math.round((Math.acos(1 - 2 * share) / Math.PI) * (LENGTH / 2));
};

const joint = ([x, y]) => {
  const height = FEET[1] + y * SCALE;
  const frame = passing(height);
  // The line passes again at LENGTH - frame, so a joint stays lit in between: the hip from 30 to
  // 74. Joints higher up glow longer.
  const lit = [
    [0, 0],
    [frame - 2, 0],
    [frame + 4, 100],
    [LENGTH - frame, 100],
    [LENGTH - frame + 6, 0],
  ];
  return group(
    [group([ellipse(0, 0, 9), fill(GREEN_LIGHT)]), group([ellipse(0, 0, 15), fill(WHITE)])],
    {position: [FEET[0] + x * SCALE, height], opacity: follow(0, {scanning: lit})},
  );
};

const CORNER = 'M-112 -104V-122C-112 -130 -106 -136 -98 -136H-80';
/**
 * Negative scales mirror the one corner into the other three.
 */
const corners = [
  [100, 100],
  [-100, 100],
  [100, -100],
  [-100, -100],
].map(scale => group([...drawing(CORNER), stroke(MIDDLE, 4)], {scale}));

/**
 * Replaces the crossed arms but keeps the leg.
 */
const hanging = {...FACING_US.right, upper: 163, fore: 172};

export const scanning = animation({
  width: SIZE,
  height: SIZE,
  frames,
  framesPerSecond: 25,
  markers,
  layers: [
    layer('line', [line]),
    layer(
      'joints',
      JOINTS.flatMap(([x, y]) => [joint([x, y]), joint([-x, y])]),
    ),
    layer('corners', corners, {position: [SIZE / 2, 148]}),
    {
      ...person([[0, {...FACING_US, left: hanging, right: hanging}]], {}),
      movement: {position: FEET, scale: [SCALE * 100, SCALE * 100]},
    },
    layer('floor', [group([ellipse(SIZE / 2, 280, 150, 14), fill(SOFT)])]),
    layer('backdrop', [group([ellipse(SIZE / 2, 150, 230), fill(PALE)])]),
  ],
});
