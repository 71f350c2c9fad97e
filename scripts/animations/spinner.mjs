// The small wheel that turns while a sensor is searched. Screens paint its layer by name.
import {animation, ellipse, group, layer, path, steadily, stroke} from './lottie.mjs';
import {DARK, SOFT} from './sensor.mjs';

const RADIUS = 8;
/** Makes a curve of two handles a quarter of a circle. */
const HANDLE = RADIUS * 0.5523;

const HALF_CIRCLE = [
  [0, -RADIUS, 0, 0, HANDLE, 0],
  [RADIUS, 0, 0, -HANDLE, 0, HANDLE],
  [0, RADIUS, HANDLE, 0, 0, 0],
];

export const spinner = animation({
  width: 24,
  height: 24,
  frames: 25,
  framesPerSecond: 25,
  layers: [
    layer('spinner Outlines', [group([path(HALF_CIRCLE), stroke(DARK, 2.5)])], {
      position: [12, 12],
      rotation: steadily([
        [0, 0],
        [25, 360],
      ]),
    }),
    layer('track', [group([ellipse(0, 0, RADIUS * 2), stroke(SOFT, 2.5)])], {
      position: [12, 12],
    }),
  ],
});
