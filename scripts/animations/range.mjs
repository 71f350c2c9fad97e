// How far a person may lean before the sensor takes it for slouching, from the strictest range on.

import {createFigure, leanBy} from './figure.mjs';
import {ACCENT, animation, ellipse, fill, group, layer, path, stroke} from './lottie.mjs';
import {PALE} from './sensor.mjs';

const FRAMES = 50;

/** The limit in degrees, by frame: a start that is never shown, then the six ranges. */
const LIMITS = [
  [0, 4],
  [5, 9],
  [10, 14],
  [20, 21],
  [30, 28],
  [40, 35],
  [50, 42],
];

const HIP = [0, -64];
const REACH = 104;

const toRadians = degrees => (degrees * Math.PI) / 180;

/** From a little behind the upright back to the limit. */
const fan = degrees => {
  const [from, to] = [toRadians(-6), toRadians(degrees)];
  const handle = REACH * (4 / 3) * Math.tan((to - from) / 4);
  const at = angle => [HIP[0] + REACH * Math.sin(angle), HIP[1] - REACH * Math.cos(angle)];
  const along = angle => [handle * Math.cos(angle), handle * Math.sin(angle)];
  const [startX, startY] = along(from);
  const [endX, endY] = along(to);
  return [[...HIP], [...at(from), 0, 0, startX, startY], [...at(to), -endX, -endY, 0, 0]];
};

const limit = degrees =>
  fan(degrees).flatMap((point, index) => (index === 1 ? [] : [point.slice(0, 2)]));

const follow = read => LIMITS.map(([frame, degrees]) => [frame, read(degrees)]);

const place = {position: [128, 246], scale: [125, 125]};

/** Its middle is what a low screen shows of it. */
export const range = animation({
  width: 300,
  height: 300,
  frames: FRAMES,
  framesPerSecond: 25,
  layers: [
    ...createFigure(follow(leanBy), place),
    layer(
      'range',
      [
        group([path(follow(limit)), stroke(ACCENT, 2.5)]),
        group([path(follow(fan), true), fill(ACCENT)], {opacity: 22}),
      ],
      place,
    ),
    layer('backdrop', [group([ellipse(150, 149, 229), fill(PALE)])], {opacity: 60}),
  ],
});
