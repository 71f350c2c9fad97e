// Draws the body of body.mjs in the look of the person of figure.mjs, with the sensor where it is worn.
import {
  directionTo,
  distance,
  FOREARM,
  HAND,
  NECK,
  SHIN,
  THIGH,
  TRUNK,
  UPPER_ARM,
} from './body.mjs';
import {FACE, HAIR, LEG_BEHIND, SKIN, SKIN_BEHIND} from './figure.mjs';
import {ACCENT, drawing, ellipse, fill, group, path, rectangle, stroke} from './lottie.mjs';
import {DARK, GREEN_LIGHT, STRAPS, WHITE} from './sensor.mjs';

/** Of the brand with the exercises; the app paints its own files in the brand that it is. */
export const ORANGE = '#F57C00';

/** Makes a curve of two handles a quarter of a circle. */
const QUARTER = 0.5523;

/** A limb that hangs down from 0, rounded at both ends. `swell` makes its upper half fuller. */
const limb = (length, from, to, swell = 0) => {
  const [top, bottom] = [from * QUARTER, to * QUARTER];
  return path(
    [
      [-from, 0, -swell, length * 0.35, 0, -top],
      [0, -from, -top, 0, top, 0],
      [from, 0, 0, -top, swell, length * 0.35],
      [to, length, 0, -length * 0.35, 0, bottom],
      [0, length + to, bottom, 0, -bottom, 0],
      [-to, length, 0, bottom, 0, -length * 0.35],
    ],
    true,
  );
};

/** Drops the moments that lie on the way between others, give or take `tolerance`. */
function thin(moments, tolerance) {
  const [[start, from], [end, to]] = [moments[0], moments.at(-1)];
  const [first, last] = [from, to].map(value => [value].flat(3));
  const errors = moments.map(([frame, value]) => {
    const share = (frame - start) / (end - start || 1);
    const numbers = [value].flat(3);
    return Math.max(
      ...numbers.map((number, index) =>
        Math.abs(number - first[index] - (last[index] - first[index]) * share),
      ),
    );
  });
  const worst = errors.indexOf(Math.max(...errors));
  if (errors[worst] <= tolerance) {
    return moments.length > 1 ? [moments[0], moments.at(-1)] : moments;
  }
  return [
    ...thin(moments.slice(0, worst + 1), tolerance).slice(0, -1),
    ...thin(moments.slice(worst), tolerance),
  ];
}

const round = value => Math.round(value * 10) / 10;

/** How a value of the postures changes. */
const follow = (moments, read, tolerance = 0.55) =>
  thin(
    moments.map(([frame, posture]) => [frame, read(posture)]),
    tolerance,
  );

/** Degrees that go on past 360 where the part turns on. */
const followTurns = (moments, read) => {
  let last = 0;
  const turns = moments.map(([frame, posture]) => {
    const turn = directionTo(...read(posture));
    last = round(turn + 360 * Math.round((last - turn) / 360));
    return [frame, last];
  });
  return thin(turns, 0.9);
};

/** Shapes that point up from 0 go with a part of the body. */
const moveWith = (moments, read) => ({
  position: follow(moments, posture => read(posture)[0].map(round)),
  rotation: followTurns(moments, read),
});

/** Limbs hang down, and look shorter when they point at us. */
const limbMovement = (moments, read, length) => ({
  ...moveWith(moments, posture => {
    const [from, to] = read(posture);
    return [from, [2 * from[0] - to[0], 2 * from[1] - to[1]]];
  }),
  scale: follow(
    moments,
    posture => [100, Math.round((distance(...read(posture)) / length) * 100)],
    1.5,
  ),
});

/** The sensor on its strap, around a limb of so many units. */
const strapped = (y, width, strap) => [
  group(
    [
      group([ellipse(0, 3.4, 2.4), fill(GREEN_LIGHT)]),
      group([rectangle(0, 0, 7, 14, 3.5), stroke(DARK, 1.4), fill(WHITE)]),
      group([rectangle(0, 0, width, 5, 1.5), fill(strap)]),
    ],
    {position: [0, y]},
  ),
];

/** Stands out from the shirt in the colours of both brands. */
const SLEEVE_EDGE = WHITE;

/** The more a limb points at us, the more its round end shows. */
const endTowardsUs = (moments, read, length, shape) => {
  const shares = moments.map(([frame, posture]) => [
    frame,
    Math.round(Math.max(0, 1 - (1.6 * distance(...read(posture))) / length) * 119),
  ]);
  return shares.some(([, share]) => share > 0)
    ? [
        group(shape, {
          position: follow(moments, posture => read(posture)[1].map(round)),
          scale: thin(shares, 2).map(([frame, share]) => [frame, [share, share]]),
        }),
      ]
    : [];
};

/** `read` gives an arm of the posture. */
const arm = (moments, read, {skin, sleeve, worn = []}) => {
  const [upper, fore, hand] = ['upper', 'fore', 'hand'].map(part => posture => read(posture)[part]);
  return [
    ...endTowardsUs(moments, fore, FOREARM, [ellipse(0, 0, 10), fill(skin)]),
    group([limb(FOREARM, 4.5, 3.2, 0.6), fill(skin)], limbMovement(moments, fore, FOREARM)),
    group([limb(HAND, 3.6, 2.8), fill(skin)], limbMovement(moments, hand, HAND)),
    ...endTowardsUs(moments, upper, UPPER_ARM, [
      ellipse(0, 0, 14),
      stroke(SLEEVE_EDGE, 1.4),
      fill(sleeve),
    ]),
    group(
      [
        ...worn,
        group([limb(13, 7, 6.4), fill(sleeve)]),
        group([limb(UPPER_ARM, 5.4, 4.4, 0.6), fill(skin)]),
      ],
      limbMovement(moments, upper, UPPER_ARM),
    ),
  ];
};

const SHOE = 'M-5.5 -4C-7 0 -7 4 -6 6H17C19 6 19 3 17 1.5C13 -1 8 -1 5 -4.5Z';

const leg = (moments, read, {color, shoe, worn = []}) => [
  group(
    [...worn, group([limb(THIGH, 9.8, 7, 1), fill(color)])],
    limbMovement(moments, posture => read(posture).thigh, THIGH),
  ),
  group(
    [limb(SHIN, 6.9, 4.4, 2), fill(color)],
    limbMovement(moments, posture => read(posture).shin, SHIN),
  ),
  group(
    [group([...drawing(shoe), fill(HAIR)], {rotation: -90})],
    moveWith(moments, posture => read(posture).foot),
  ),
];

const COLORS = {
  skin: SKIN,
  skinBehind: SKIN_BEHIND,
  shirt: {...ACCENT, color: ORANGE},
  trousers: DARK,
  trousersBehind: LEG_BEHIND,
};

const HEAD_SIDE = [group(FACE, {scale: [86, 86]}), group([ellipse(0, 0, 24), fill(SKIN)])];

/** On the chest the strap runs around the trunk; from the side only the sensor's edge shows. */
const CHEST_SENSOR_SIDE = [
  group([rectangle(12, 0, 5, 13, 2.5), stroke(DARK, 1.4), fill(WHITE)]),
  group([rectangle(0, 0, 23, 5, 1.5), fill(STRAPS.black)]),
];

/**
 * The shapes of somebody seen from their right, who moves through [frame, posture] pairs of
 * `fromTheSide`. `sensor` is worn on "chest", "thigh" or "arm".
 */
export function drawFromTheSide(moments, sensor) {
  const {skin, skinBehind, shirt, trousers, trousersBehind} = COLORS;
  return [
    ...arm(moments, posture => posture.arm, {
      skin,
      sleeve: shirt,
      worn: sensor === 'arm' ? strapped(17, 13, STRAPS.blue) : [],
    }),
    group(
      HEAD_SIDE,
      moveWith(moments, posture => posture.head),
    ),
    ...leg(moments, posture => posture.leg, {
      color: trousers,
      shoe: SHOE,
      worn: sensor === 'thigh' ? strapped(22, 20, STRAPS.gray) : [],
    }),
    ...(sensor === 'chest'
      ? [
          group(
            CHEST_SENSOR_SIDE,
            moveWith(moments, posture => posture.chest),
          ),
        ]
      : []),
    group([
      path(follow(moments, ({shirt}) => shirt.map(point => point.map(round)))),
      stroke(shirt, 24),
    ]),
    group(
      [limb(NECK, 4.8, 4.8), fill(skinBehind)],
      limbMovement(moments, posture => posture.neck, NECK),
    ),
    group([ellipse(0, 0, 23.6), fill(trousers)], {
      position: follow(moments, posture => posture.hip.map(round)),
    }),
    ...leg(moments, posture => posture.legBehind, {color: trousersBehind, shoe: SHOE}),
    ...arm(moments, posture => posture.armBehind, {skin: skinBehind, sleeve: shirt}),
  ];
}

const HEAD_FRONT = [
  group([...drawing('M-3.2 5.2Q0 7.6 3.2 5.2'), stroke(DARK, 1.5)]),
  group([ellipse(-4.2, 0, 2.7), ellipse(4.2, 0, 2.7), fill(DARK)]),
  group([
    ...drawing(
      'M-11.6 1C-13.5 -8 -9 -14 0 -14C9 -14 13.5 -8 11.6 1C10.5 -3 9 -5.5 6.5 -7C1 -4.5 -6 -5 -8.5 -6.5C-10.5 -4 -11 -2 -11.6 1Z',
    ),
    fill(HAIR),
  ]),
  group([ellipse(0, 0, 22.5, 25), fill(SKIN)]),
];

const SHIRT_FRONT =
  'M0 -52C5 -52 9 -51.5 14 -50.5C20 -49 22 -45 21.5 -39C21 -33 17 -31 16 -25C15 -19 14.6 -14 16 -6C16.8 -1 16 2 13 2H-13C-16 2 -16.8 -1 -16 -6C-14.6 -14 -15 -19 -16 -25C-17 -31 -21 -33 -21.5 -39C-22 -45 -20 -49 -14 -50.5C-9 -51.5 -5 -52 0 -52Z';

const CHEST_SENSOR_FRONT = group(
  [
    group([ellipse(4, 0, 2.4), fill(GREEN_LIGHT)]),
    group([rectangle(0, 0, 15, 7.5, 3.7), stroke(DARK, 1.4), fill(WHITE)]),
    group([rectangle(0, 0, 33, 5, 1.5), fill(STRAPS.black)]),
  ],
  {position: [0, -31]},
);

const SHOE_FRONT = 'M-4.5 -4.5C-6 -1 -6.5 2 -6.2 6H6.2C6.5 2 6 -1 4.5 -4.5Z';

/** The shapes of somebody who faces us, for the postures of `fromTheFront`. */
export function drawFromTheFront(moments, sensor) {
  const {skin, skinBehind, shirt, trousers} = COLORS;
  const sides = ['left', 'right'];
  return [
    ...sides.flatMap(side => arm(moments, posture => posture[side].arm, {skin, sleeve: shirt})),
    group(
      HEAD_FRONT,
      moveWith(moments, posture => posture.head),
    ),
    group(
      [
        ...(sensor === 'chest' ? [CHEST_SENSOR_FRONT] : []),
        group([...drawing(SHIRT_FRONT), fill(shirt)]),
      ],
      {
        position: follow(moments, posture => posture.hip.map(round)),
        scale: follow(
          moments,
          ({trunk}) => [100, Math.round((distance(...trunk) / TRUNK) * 100)],
          1,
        ),
      },
    ),
    group(
      [limb(NECK, 5, 5), fill(skinBehind)],
      limbMovement(moments, posture => posture.neck, NECK),
    ),
    ...sides.flatMap(side =>
      leg(moments, posture => posture[side].leg, {color: trousers, shoe: SHOE_FRONT}),
    ),
    group([rectangle(0, 1, 33, 18, 8), fill(trousers)], {
      position: follow(moments, posture => posture.hip.map(round)),
    }),
  ];
}
