// The clock of the vibration delay when its time is up: the sensor buzzes in it.
import {animation, ellipse, group, layer, path, rectangle, steadily, stroke} from './lottie.mjs';
import {RED} from './sensor.mjs';

/**
 * At 25 frames a second the loop takes 1.6 seconds. The last buzz ends at frame 34, which leaves a
 * short rest.
 */
const FRAMES = 40;
/** Three buzzes, each a few quick turns. */
const BUZZES = [2, 14, 26];

/**
 * A buzz ends 8 frames after its start, so starts must lie further apart than that. The zero at
 * each start keeps the sensor still between buzzes, from 10 to 14 for instance.
 */
const shaking = steadily([
  [0, 0],
  ...BUZZES.flatMap(start => [
    [start, 0],
    [start + 1, -9],
    [start + 3, 9],
    [start + 5, -9],
    [start + 7, 9],
    [start + 8, 0],
  ]),
]);

/**
 * `side` is -1 for left and 1 for right; it mirrors the points and the handles that bend them
 * outwards.
 */
const wave = side =>
  group(
    [
      path([
        [side * 8, -4.5, 0, 0, side * 2, 3],
        [side * 8, 4.5, side * 2, -3, 0, 0],
      ]),
      stroke(RED, 2),
    ],
    {
      opacity: [
        [0, 0],
        ...BUZZES.flatMap(start => [
          [start + 1, 0],
          [start + 4, 100],
        ]),
      ],
    },
  );

export const vibrationTimer = animation({
  width: 48,
  height: 48,
  frames: FRAMES,
  framesPerSecond: 25,
  layers: [
    layer(
      'clock',
      [
        group([rectangle(0, 0, 7, 16, 3.5), stroke(RED, 2.2)], {rotation: shaking}),
        wave(-1),
        wave(1),
        group([ellipse(0, 0, 38), stroke(RED, 2.5)]),
        group(
          [
            path([
              [-4, -23.5],
              [4, -23.5],
            ]),
            path([
              [0, -23],
              [0, -19.5],
            ]),
            path([
              [14.5, -16.5],
              [17.5, -13.5],
            ]),
            stroke(RED, 2.5),
          ],
          {},
        ),
      ],
      {position: [24, 26]},
    ),
  ],
});
