// A person who slouches, feels the sensor and sits up again.

import {createFigure, pose} from './figure.mjs';
import {animation, group, path, stroke} from './lottie.mjs';

const RELAXED = pose({});
const SLOUCHED = pose({lean: 10, drop: 5, curve: 9, headTilt: 14, headForward: 9, knee: 2});
const SLOUCHED_MORE = pose({lean: 12, drop: 7, curve: 10, headTilt: 19, headForward: 11, knee: 3});
const TALL = pose({lean: -1.5, drop: -3, curve: -1.5, headTilt: -3});
const BREATHING_IN = pose({lean: -2, drop: -5, curve: -2.5, headTilt: -4});

/** A state is entered, repeats from "loop" on, and is left again for the relaxed pose. */
const MARKERS = [
  [0, 'regular'],
  [25, 'loop'],
  [75, 'slouch'],
  [100, 'regular'],
  [115, 'loop'],
  [175, 'upright'],
  [190, 'regular'],
];

const POSES = [
  [0, RELAXED],
  [25, SLOUCHED],
  [50, SLOUCHED_MORE],
  [75, SLOUCHED],
  [100, RELAXED],
  [115, TALL],
  [145, BREATHING_IN],
  [175, TALL],
  [190, RELAXED],
];

/** The sensor buzzes twice in each round of the slouched state. */
const BUZZES = [28, 53];
const buzz = (distance, delay) =>
  group(
    [
      path([
        [-distance, -distance * 0.8, 0, 0, -distance * 0.5, distance * 0.5],
        [-distance, distance * 0.8, -distance * 0.5, -distance * 0.5, 0, 0],
      ]),
      stroke('#F16658', 2.5),
    ],
    {
      opacity: [
        [0, 0],
        ...BUZZES.flatMap(start => [
          [start + delay, 0],
          [start + delay + 4, 100],
          [start + delay + 10, 100],
          [start + delay + 16, 0],
        ]),
      ],
    },
  );

const place = {position: [120, 222], scale: [125, 125]};

export const person = animation({
  width: 240,
  height: 240,
  frames: 190,
  framesPerSecond: 25,
  markers: MARKERS,
  layers: createFigure(POSES, place, [buzz(8, 0), buzz(14, 4)]),
});
