// The person of src/assets/images/shapes.svg, seen from the side, with the sensor on the upper back.
import {ACCENT, ellipse, fill, group, layer, path, rectangle, stroke} from './lottie.mjs';
import {DARK, SOFT, WHITE} from './sensor.mjs';

export const SKIN = '#FECDA5';
export const SKIN_BEHIND = '#F5A98A';
export const HAIR = '#0A4653';
export const LEG_BEHIND = '#0A5263';

/**
 * Feet stand at 0. `lean` is how far the shoulders come forward, `drop` how far they sink, and `back`
 * how far the hip goes back to balance them.
 */
export const pose = ({
  lean = 0,
  drop = 0,
  curve = 0,
  headTilt = 0,
  headForward = 0,
  knee = 0,
  back = 0,
}) => {
  const hip = [-back - knee * 0.6, -64 + knee * 0.3];
  const shoulder = [1 + lean - back, -112 + drop];
  const head = [shoulder[0] + 3 + headForward, shoulder[1] - 26 + headForward * 0.45];
  const arm = (x, elbow, hand) => [
    [shoulder[0] + x, shoulder[1] + 4],
    [shoulder[0] + elbow, shoulder[1] + 26],
    [shoulder[0] + hand + lean * 0.2, shoulder[1] + 46],
  ];
  const leg = x => [
    [hip[0] + x, hip[1] + 2],
    [x + 1 + knee - back * 0.45, -34],
    [x - 2, -6],
  ];
  const spine = [
    [hip[0] + 0.2, hip[1] - 9.6, 0, 0, -curve, -12],
    [shoulder[0], shoulder[1], -curve * 1.1, 14 - drop * 0.2, 0, 0],
  ];
  return {
    hip,
    head,
    headTilt,
    spine,
    neck: [
      [shoulder[0], shoulder[1]],
      [head[0] - 1.5, head[1] + 13],
    ],
    armInFront: arm(0, -3, 3),
    armBehind: arm(2, 10, 12),
    legInFront: leg(-1),
    legBehind: leg(4),
    sensor: [shoulder[0] - 15 - curve * 0.25, shoulder[1] + 10],
    sensorTilt: lean * 1.3,
  };
};

/** From hip to shoulder. */
const SPINE = 48;

/** Bends forward at the hip, by so many degrees. */
export const leanBy = (degrees, {isBalanced = false} = {}) => {
  const angle = (degrees * Math.PI) / 180;
  const [sine, cosine] = [Math.sin(angle), Math.cos(angle)];
  const share = degrees / 70;
  const leaning = pose({
    lean: SPINE * sine,
    drop: SPINE * (1 - cosine),
    curve: 10 * Math.sin(Math.min(share * 1.2, 1) * (Math.PI / 2)),
    headTilt: 42 * share,
    headForward: 17 * share,
    knee: 2 * share,
    back: isBalanced ? 20 * sine : 0,
  });
  const [[shoulderX, shoulderY]] = leaning.neck;
  return {
    ...leaning,
    // Stays on the upper back.
    sensor: [shoulderX - 15 * cosine - 10 * sine, shoulderY - 15 * sine + 10 * cosine],
    sensorTilt: degrees,
  };
};

const shorten = ([[x, y], [toX, toY]], share) => [
  [x, y],
  [x + (toX - x) * share, y + (toY - y) * share],
];

const HAIR_OUTLINE = [
  [10, -10.5, 2, 5.5, -6, -7.5],
  [-15, -2, 1, -15, -0.5, 6],
  [-7, 10, -5, -1, 1, -5],
  [-4, -2, -3, 3, 6, -0.5],
];

/** Mouth, eye and hair of a head of 14 that looks to the right. */
export const FACE = [
  group([
    path([
      [6, 7, 0, 0, 1.7, 0.7],
      [10.5, 6.5, -1.3, 1],
    ]),
    stroke(DARK, 1.8),
  ]),
  group([ellipse(8, 1, 3.2), fill(DARK)]),
  group([path(HAIR_OUTLINE, true), fill(HAIR)]),
];

/**
 * The layers of a person who moves through [frame, pose] pairs, named after what screens paint alike:
 * "head", "hand_L" and "hand_R" are skin, "body" is the shirt. `onSensor` holds what shows on the
 * sensor's place.
 */
export function createFigure(poses, place, onSensor = []) {
  const follow = read => poses.map(([frame, moment]) => [frame, read(moment)]);
  const headMovement = {
    position: follow(moment => moment.head),
    rotation: follow(moment => moment.headTilt),
  };

  const limb = (read, color, width) => [path(follow(read)), stroke(color, width)];

  const shoe = (read, color) =>
    group([
      path(
        follow(moment => {
          const [x, y] = read(moment)[2];
          return [
            [x, y + 1],
            [x + 7, y + 1.5],
          ];
        }),
      ),
      stroke(color, 9),
    ]);

  const sensor = group(
    [
      group([ellipse(0, 5, 3), fill(ACCENT)]),
      group([rectangle(0, 0, 8, 19, 4), stroke(DARK, 2), fill(WHITE)]),
      ...onSensor,
    ],
    {position: follow(moment => moment.sensor), rotation: follow(moment => moment.sensorTilt)},
  );

  const sleeve = (read, width) => limb(moment => shorten(read(moment), 0.64), ACCENT, width);

  return [
    layer(
      'body',
      sleeve(moment => moment.armInFront, 12),
      place,
    ),
    layer(
      'hand_R',
      limb(moment => moment.armInFront, SKIN, 9),
      place,
    ),
    layer('face', [group(FACE, headMovement)], place),
    layer('head', [group([ellipse(0, 0, 28), fill(SKIN)], headMovement)], place),
    layer('sensor', [sensor], place),
    layer(
      'body',
      limb(moment => moment.spine, ACCENT, 25),
      place,
    ),
    layer(
      'legs',
      [
        group([ellipse(0, 0, 24.4), fill(DARK)], {position: follow(moment => moment.hip)}),
        shoe(moment => moment.legInFront, HAIR),
        group(limb(moment => moment.legInFront, DARK, 13)),
        shoe(moment => moment.legBehind, HAIR),
        group(limb(moment => moment.legBehind, LEG_BEHIND, 13)),
      ],
      place,
    ),
    layer(
      'head',
      limb(moment => moment.neck, SKIN_BEHIND, 9),
      place,
    ),
    layer(
      'body',
      sleeve(moment => moment.armBehind, 11),
      place,
    ),
    layer(
      'hand_L',
      limb(moment => moment.armBehind, SKIN_BEHIND, 9),
      place,
    ),
    layer('ground', [group([ellipse(3, 2, 78, 9), fill(SOFT)])], place),
  ];
}
