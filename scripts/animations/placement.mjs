// Where the sensor is worn. Legs and arms are seen as their owner sees them, or from behind, so that
// their right is on the right of the picture.

import {HAIR, SKIN, SKIN_BEHIND as SKIN_SHADE} from './figure.mjs';
import {
  ACCENT,
  animation,
  drawing,
  ellipse,
  fill,
  group,
  layer,
  path,
  rectangle,
  stroke,
  trim,
} from './lottie.mjs';
import {DARK, lamp, PALE, SOFT, STRAPS, sensorBody, WHITE} from './sensor.mjs';

const SIZE = 300;
const MIDDLE = SIZE / 2;

/** Frames: the strap goes round, the sensor comes, and the place lights up twice. */
const STRAP_ON = 20;
const SENSOR_ON = 42;
const PULSES = [44, 66];
const FRAMES = 92;

const area = (outline, color, movement) => group([...drawing(outline), fill(color)], movement);
const line = (outline, color, width) => group([...drawing(outline), stroke(color, width)]);

/** The same once more on the other side. The first is the right one. */
const both = items => [group(items), group(items, {position: [SIZE, 0], scale: [-100, 100]})];

/** A strap from edge to edge of what it holds on to, and the sensor in its place. */
const wear = ({
  from,
  to,
  y,
  place = [(from + to) / 2, y + 3],
  color,
  size,
  isHorizontal = false,
}) => {
  const width = size * 0.26;
  // The ends are round.
  const [start, end] = [from + width / 3, to - width / 3];
  const third = (end - start) / 3;
  const strap = group([
    path([
      [start, y, 0, 0, third, 6],
      [end, y, -third, 6, 0, 0],
    ]),
    trim([
      [4, 0],
      [STRAP_ON, 100],
    ]),
    stroke(color, width),
  ]);
  const sensor = group([lamp(ACCENT, 100), ...sensorBody], {
    position: [
      [STRAP_ON, [place[0], place[1] - 46]],
      [SENSOR_ON, place],
    ],
    scale: [
      [STRAP_ON, [size * 1.7, size * 1.7]],
      [SENSOR_ON, [size, size]],
    ],
    opacity: [
      [STRAP_ON, 0],
      [STRAP_ON + 8, 100],
    ],
    rotation: isHorizontal ? 90 : 0,
  });
  const pulses = PULSES.map(frame =>
    group([ellipse(0, 0, 100), stroke(WHITE, 7)], {
      position: place,
      scale: [
        [frame, [size * 0.6, size * 0.6]],
        [frame + 22, [size * 1.9, size * 1.9]],
      ],
      opacity: [
        [frame, 0],
        [frame + 4, 90],
        [frame + 22, 0],
      ],
    }),
  );
  return [...pulses, sensor, strap];
};

const RADIUS = SIZE / 2;
const HANDLE = RADIUS * 0.5523;
const ROUND = path(
  [
    [MIDDLE, 0, -HANDLE, 0, HANDLE, 0],
    [SIZE, MIDDLE, 0, -HANDLE, 0, HANDLE],
    [MIDDLE, SIZE, HANDLE, 0, -HANDLE, 0],
    [0, MIDDLE, 0, HANDLE, 0, -HANDLE],
  ],
  true,
).ks;
const backdrop = group([ellipse(MIDDLE, MIDDLE, SIZE), fill(PALE)]);

/** Shows a round part of the shapes. */
const picture = shapes => {
  const file = animation({
    width: SIZE,
    height: SIZE,
    frames: FRAMES,
    framesPerSecond: 25,
    layers: [layer('body', [...shapes, backdrop])],
  });
  const mask = {inv: false, mode: 'a', pt: ROUND, o: {a: 0, k: 100}, x: {a: 0, k: 0}};
  const layers = file.layers.map(part => ({...part, hasMask: true, masksProperties: [mask]}));
  return {...file, layers};
};

const head = group([
  line('M136 64C142 70 158 70 164 64', DARK, 3),
  group([ellipse(134, 46, 6), ellipse(166, 46, 6), fill(DARK)]),
  area(
    'M108 40C104 10 128 -2 150 -2C172 -2 196 10 192 40C188 22 172 12 150 13C128 12 112 22 108 40Z',
    HAIR,
  ),
  group([rectangle(MIDDLE, 44, 78, 88, 39), fill(SKIN)]),
  group([ellipse(110, 48, 14, 20), ellipse(190, 48, 14, 20), fill(SKIN_SHADE)]),
]);

const neck = group([rectangle(MIDDLE, 96, 32, 44, 10), fill(SKIN_SHADE)]);

/** From the shoulders to the hips. */
const shirt = area(
  'M128 106C140 114 160 114 172 106L206 120C212 130 206 156 205 180L208 300H92L95 180C94 156 88 130 94 120Z',
  ACCENT,
);

/** A little away from the body. */
const arm = [
  line('M207 140L234 200', ACCENT, 40),
  line('M230 190C242 216 248 240 250 276', SKIN, 25),
];

const fromFront = worn => [head, neck, ...both(arm), ...worn, shirt];

const fromBehind = [
  area(
    'M108 50C104 12 128 0 150 0C172 0 196 12 192 50C192 74 176 88 150 88C124 88 108 74 108 50Z',
    HAIR,
  ),
  group([ellipse(110, 50, 14, 20), ellipse(190, 50, 14, 20), fill(SKIN_SHADE)]),
  neck,
  ...both(arm),
  shirt,
];

const legFromBehind = [
  line('M168 146C176 150 186 150 194 146', SKIN_SHADE, 3),
  area('M152 40H210C214 80 206 108 202 130H158C154 110 150 84 150 60Z', DARK),
  area(
    'M160 120H201C202 146 210 164 207 190C204 216 196 236 194 262H170C168 236 158 216 156 190C154 164 160 146 160 120Z',
    SKIN,
  ),
  area('M166 258H198C202 266 202 276 200 282H164C162 276 162 266 166 258Z', HAIR),
];

const legsFromBehind = [
  group([rectangle(MIDDLE, 22, 120, 60, 18), fill(ACCENT)]),
  ...both(legFromBehind),
  group([ellipse(MIDDLE, 282, 170, 14), fill(SOFT)]),
];

/** What somebody who sits sees of their legs. */
const thigh = [
  area('M156 300C154 240 160 170 166 128C170 104 212 104 216 128C224 170 238 240 240 300Z', DARK),
  area('M176 118L178 66H206L208 118Z', SKIN),
  area('M176 70C172 40 180 26 192 26C204 26 212 40 208 70Z', HAIR),
];

const lap = [
  group([rectangle(MIDDLE, 292, 190, 44, 20), fill(ACCENT)]),
  ...both(thigh),
  // The seat.
  group([rectangle(MIDDLE, 250, 236, 190, 30), fill(SOFT)]),
];

/** What somebody sees of their hands. */
const hand = [
  line('M187 92L186 52', SKIN, 14),
  line('M202 88L203 40', SKIN, 14),
  line('M217 90L220 46', SKIN, 14),
  line('M231 98L237 62', SKIN, 13),
  line('M188 126L164 98', SKIN, 15),
  area('M180 92C190 82 228 82 238 98C240 118 236 138 230 154H190C184 138 178 112 180 92Z', SKIN),
  area('M190 150H230C232 190 238 220 240 262H184C186 220 190 190 190 150Z', SKIN),
  area('M178 246H246L254 300H172Z', ACCENT),
];

const hands = both(hand);

const calf = {from: 156, to: 207, y: 186, color: STRAPS.blue, size: 62};
const thighMiddle = {from: 157, to: 230, y: 200, color: STRAPS.gray, size: 78};
const upperArm = {from: 203, to: 243, y: 170, place: [228, 172], color: STRAPS.blue, size: 56};
const wrist = {from: 188, to: 232, y: 172, color: STRAPS.blue, size: 62};

const chest = {from: 92, to: 208, y: 176, color: STRAPS.black, size: 66, isHorizontal: true};
const forehead = {from: 110, to: 190, y: 27, color: STRAPS.gray, size: 30, isHorizontal: true};

/** Below the upper edge. */
const lower = shapes => [group(shapes, {position: [0, 16]})];

/** Of limbs the right one. The app turns the picture round for the left one. */
export const placements = {
  chest: picture(lower(fromFront(wear(chest)))),
  forehead: picture([
    group([...wear(forehead), ...fromFront([])], {
      anchor: [MIDDLE, 50],
      position: [MIDDLE, 145],
      scale: [200, 200],
    }),
  ]),
  calf: picture([...wear(calf), ...legsFromBehind]),
  thigh: picture([...wear(thighMiddle), ...lap]),
  arm: picture(lower([...wear(upperArm), ...fromBehind])),
  wrist: picture([...wear(wrist), ...hands]),
};
