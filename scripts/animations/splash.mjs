// Each brand's logo, which is a person, bows, feels a buzz and stands up straight again.
import {animation, ellipse, fill, group, layer, path, stroke} from './lottie.mjs';
import {DARK} from './sensor.mjs';

const FRAMES = 165;

const RING_RADIUS = 33;
const RING_CENTRE = [50, 50.7];

/** Open at the top, where the head sits. */
const ring = () => {
  // Half of the gap, in radians. Angles run clockwise from the top, so the arc goes from 44.2° to
  // 315.8° in four parts of 67.9°.
  const opening = (44.2 * Math.PI) / 180;
  const parts = 4;
  const step = (2 * Math.PI - 2 * opening) / parts;
  // The length at which a cubic curve follows an arc of this step: 33 × 4/3 × tan(16.975°) is
  // about 13.4.
  const handle = RING_RADIUS * (4 / 3) * Math.tan(step / 4);
  return Array.from({length: parts + 1}, (_, index) => {
    const angle = opening + index * step;
    const [x, y] = [Math.sin(angle), -Math.cos(angle)];
    // A point, then its incoming and outgoing handles relative to it; both lie on the tangent, in
    // opposite directions.
    return [
      RING_CENTRE[0] + x * RING_RADIUS,
      RING_CENTRE[1] + y * RING_RADIUS,
      y * handle,
      -x * handle,
      -y * handle,
      x * handle,
    ];
  });
};

const LOGOS = {
  orvello: {
    color: '#07CB79',
    still: [],
    figure: [
      group([ellipse(50, 22, 21), fill('#202130')]),
      group([path(ring()), stroke('#07CB79', 14)]),
    ],
    pivot: RING_CENTRE,
    bow: 48,
  },
  razareruvad: {
    color: '#F57C00',
    still: [
      group([
        path([
          [27, 16],
          [27, 84],
        ]),
        stroke('#F57C00', 15),
      ]),
    ],
    figure: [
      group([ellipse(66, 16, 19), fill(DARK)]),
      group([
        path([
          [73, 37, 0, 0, -13, 1],
          [44, 52, 6, -8, 7, 3],
          [71, 84, -7, -20, 0, 0],
        ]),
        stroke('#F57C00', 15),
      ]),
    ],
    pivot: [71, 84],
    bow: 13,
  },
};

/** Grows out of the logo and fades. */
const wave = (color, start) =>
  group([ellipse(0, 0, 100), stroke(color, 2)], {
    scale: [
      [start, [105, 105]],
      [start + 45, [190, 190]],
    ],
    opacity: [
      [start - 1, 0],
      [start, 45],
      [start + 45, 0],
    ],
  });

const centre = [150, 150];
/** The first moment is the picture that the system shows while it starts the app. */
const growth = [
  [0, [90, 90]],
  [35, [130, 130]],
  [140, [130, 130]],
  [FRAMES, [138, 138]],
];

export const createSplash = brand => {
  const {color, still, figure, pivot, bow} = LOGOS[brand];
  // Down by frame 50, held to 72, then a little past upright: a bow of 48° swings back to -5.76°
  // before it rests at 0.
  const bowing = [
    [20, 0],
    [50, bow],
    [72, bow],
    [88, -bow * 0.12],
    [100, 0],
  ];
  // Anchor and position of the inner group are equal, so it turns about the pivot without
  // shifting, while `still` stays outside the bow. The outer anchor lets the logo grow from its
  // middle.
  const shape = group(
    [group(figure, {anchor: pivot, position: pivot, rotation: bowing}), ...still],
    {
      anchor: [50, 50],
    },
  );
  // Both waves start during the held bow, at 56 and 68, and have faded by 101 and 113.
  return animation({
    width: 300,
    height: 300,
    frames: FRAMES,
    framesPerSecond: 30,
    layers: [
      layer('logo', [shape], {position: centre, scale: growth}),
      layer('waves', [wave(color, 56), wave(color, 68)], {position: centre}),
    ],
  });
};
