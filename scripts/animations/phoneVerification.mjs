// A phone that waits for the code of a text message, and the same phone once the code was right.
import {
  ACCENT,
  animation,
  ellipse,
  fill,
  group,
  layer,
  path,
  rectangle,
  stroke,
} from './lottie.mjs';
import {DARK, PALE, WHITE} from './sensor.mjs';

/**
 * Builds two films around one phone layer: a speech bubble with hopping dots over it for 75
 * frames, and a badge with a check mark that bursts into sparks for 50. Both films are SIZE square
 * and use the same phone, so the second can follow the first without the phone moving. Bubble,
 * badge and sparks are placed in the same picture coordinates and come before the phone in the
 * layers, which keeps them above it.
 */
const SIZE = 134;

const phone = layer(
  'phone',
  [
    group([rectangle(0, -48, 12, 2.5, 1.2), fill(DARK)]),
    group([rectangle(0, 0, 50, 84, 5), fill(PALE)]),
    group([rectangle(0, 0, 64, 112, 13), fill(WHITE), stroke(DARK, 3)]),
  ],
  {position: [67, 67]},
);

/** Three dots that hop one after another, as somebody writes. */
const dot = index => {
  // The dots start at frames 12, 20 and 28, so one reaches its top just as the next leaves the
  // ground. The last lands at 44, and all rest until 75 in the place they had at 0, which lets the
  // film repeat without a jump.
  const start = 12 + index * 8;
  return group([ellipse(0, 0, 6), fill(WHITE)], {
    position: [
      [0, [index * 11 - 11, 0]],
      [start, [index * 11 - 11, 0]],
      [start + 8, [index * 11 - 11, -5]],
      [start + 16, [index * 11 - 11, 0]],
      [75, [index * 11 - 11, 0]],
    ],
  });
};

/**
 * The tail and the rounded box share one fill and so read as a single shape.
 */
const bubble = layer(
  'message',
  [
    dot(0),
    dot(1),
    dot(2),
    group([
      path(
        [
          [-14, 8],
          [-18, 21],
          [-2, 12],
        ],
        true,
      ),
      rectangle(0, 0, 48, 28, 12),
      fill(ACCENT),
    ]),
  ],
  {position: [83, 52]},
);

export const phoneVerification = animation({
  width: SIZE,
  height: SIZE,
  frames: 75,
  framesPerSecond: 25,
  layers: [bubble, phone],
});

/**
 * The check mark draws itself by moving points: its three keys need the same number of points, so
 * those not yet reached wait on the previous one. At 12 all three coincide, by 17 the short stroke
 * is out, by 24 the long one. The disc overshoots to 118 percent at frame 10 and settles at 16.
 */
const badge = layer(
  'badge',
  [
    group([
      path([
        [
          12,
          [
            [-9, 1],
            [-9, 1],
            [-9, 1],
          ],
        ],
        [
          17,
          [
            [-9, 1],
            [-3, 7],
            [-3, 7],
          ],
        ],
        [
          24,
          [
            [-9, 1],
            [-3, 7],
            [9, -6],
          ],
        ],
      ]),
      stroke(WHITE, 4.5),
    ]),
    group([ellipse(0, 0, 44), fill(ACCENT), stroke(WHITE, 4)]),
  ],
  {
    position: [67, 62],
    scale: [
      [0, [0, 0]],
      [10, [118, 118]],
      [16, [100, 100]],
    ],
  },
);

/** Flies off to one side of the badge and fades. */
const spark = (x, y) =>
  group([ellipse(0, 0, 7), fill(ACCENT)], {
    position: [
      [10, [0, 0]],
      [28, [x, y]],
    ],
    opacity: [
      [9, 0],
      [10, 100],
      [20, 100],
      [32, 0],
    ],
  });

/**
 * The sparks share the badge's centre and lie beneath it, so they come out from behind its edge,
 * starting at frame 10 when it is largest.
 */
export const phoneVerified = animation({
  width: SIZE,
  height: SIZE,
  frames: 50,
  framesPerSecond: 25,
  layers: [
    badge,
    layer('sparks', [spark(-52, -34), spark(50, -40), spark(-48, 36), spark(52, 30)], {
      position: [67, 62],
    }),
    phone,
  ],
});
