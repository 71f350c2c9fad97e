// The person of the posture screens, drawn for the round of the day's goal: how far they bend, and how
// the sensor is doing. Both begin with the same upright pose.

import {createFigure, leanBy, pose} from './figure.mjs';
import {
  ACCENT,
  animation,
  drawing,
  ellipse,
  evenly,
  fill,
  group,
  layer,
  path,
  rectangle,
  stroke,
} from './lottie.mjs';
import {DARK, lamp, MIDDLE, PALE, RED, SOFT, sensorBody, WHITE} from './sensor.mjs';
import {createStates} from './states.mjs';

/**
 * Draws one person for two films: slouch, where the frame stands for how far they bend, and
 * zuzStates, where one stretch of frames with markers belongs to each state of the sensor. For the
 * second, createStates turns the lengths into a common timeline, and its follow lays poses, signs
 * and their opacity on that timeline by state name. A name must therefore be spelled the same in
 * LENGTHS, in the poses and in the signs. Signs are placed in picture coordinates, beside the
 * figure, and do not move with it.
 */
const SIZE = 240;
const SCALE = 1.75;
/** Where the feet of an upright person stand, below the edge of the picture. */
const FEET = [111, 296];
/** Degrees that the sensor counts as fully bent. */
const FULL_BEND = 70;

/** Their feet are out of sight. */
const createPerson = poses =>
  createFigure(poses, {position: FEET, scale: [SCALE * 100, SCALE * 100]}).filter(
    ({name}) => name !== 'ground',
  );

const file = options => animation({width: SIZE, height: SIZE, framesPerSecond: 25, ...options});

/**
 * A share gives both the frame and the bend, so the frame number is the percentage of FULL_BEND:
 * 0.2 becomes frame 20 with 14 degrees.
 */
const SLOUCH_STEPS = [0, 0.2, 0.4, 0.6, 0.8, 1];

/**
 * The steps are equal in frames and in degrees, and evenly is applied to the finished file so that
 * a frame can be read as a measure.
 */
export const slouch = evenly(
  file({
    frames: 100,
    layers: createPerson(
      SLOUCH_STEPS.map(share => [share * 100, leanBy(share * FULL_BEND, {isBalanced: true})]),
    ),
  }),
);

const UPRIGHT = leanBy(0);
const RELAXED = leanBy(20, {isBalanced: true});
/**
 * The sensor's tilt is set to 0 after the pose is spread, which replaces any tilt the pose brings
 * along.
 */
const BREATHING_IN = {...pose({drop: -2.5, curve: -1}), sensorTilt: 0};
/**
 * The length passed in has to match the state's entry in LENGTHS, or the deepest breath no longer
 * falls in the middle of the loop. No key is given for the length itself.
 */
const breathing = length => [
  [0, UPRIGHT],
  [length / 2, BREATHING_IN],
];

const HANGING = {
  ...pose({lean: 5, drop: 3, curve: 4, headTilt: 20, headForward: 6}),
  sensorTilt: 6,
};
/**
 * Just a little beyond HANGING, so that the figure sways slowly and does not seem to fall.
 */
const HANGING_MORE = {
  ...pose({lean: 6, drop: 4, curve: 5, headTilt: 24, headForward: 7}),
  sensorTilt: 7,
};

/**
 * The shoulders are taken from the neck of the pose passed in, so the arms rise and sink with the
 * body. Up is negative: a height of 6 puts the hands 40 above the neck instead of 34 and leaves
 * the elbows where they are.
 */
const withArmsUp = (moment, height) => {
  const [[x, y]] = moment.neck;
  const arm = (elbow, hand) => [
    [x, y + 4],
    [x + elbow, y - 10],
    [x + hand, y - 34 - height],
  ];
  return {...moment, armInFront: arm(20, 23), armBehind: arm(-19, -21)};
};

/**
 * In frames. Keys given to follow count from the start of their own state and have to fit into
 * these lengths: the dots of 'calibrating process', for instance, are out at 32 + 6 = 38 of 40.
 */
const LENGTHS = {
  searching: 50,
  'calibrate btn': 60,
  'calibrating process': 40,
  'small success': 50,
  disconnected: 75,
  charging: 75,
  'big party success': 40,
  calibrated: 75,
};

const {markers, frames, follow} = createStates(Object.entries(LENGTHS));

/**
 * 'calibrating process' has no entry and so keeps the upright pose given first.
 */
const poses = follow(UPRIGHT, {
  searching: breathing(50),
  'calibrate btn': [
    [0, RELAXED],
    [25, RELAXED],
    [40, UPRIGHT],
    [52, UPRIGHT],
  ],
  'small success': breathing(50),
  disconnected: [
    [0, HANGING],
    [37, HANGING_MORE],
  ],
  charging: breathing(75),
  'big party success': [
    [0, withArmsUp(UPRIGHT, 0)],
    [10, withArmsUp(BREATHING_IN, 6)],
    [20, withArmsUp(UPRIGHT, 0)],
    [30, withArmsUp(BREATHING_IN, 6)],
  ],
  calibrated: breathing(75),
});

/** What stands behind the back in one state only. */
const sign = (state, items, movement = {}) =>
  group(items, {...movement, opacity: follow(0, {[state]: 100})});

/** Lights up at a frame of the state's loop, and goes out with the others. */
const flashing = (state, start, end) =>
  follow(0, {
    [state]: [
      [0, 0],
      [start, 0],
      [start + 6, 100],
      [end, 100],
      [end + 6, 0],
    ],
  });

/** Part of a circle around the sensor, open towards the back. */
const wave = radius => {
  // Close to the cosine of 45 degrees, so both ends lie about one radius from the sensor: for 16
  // they are at -11.52, some 16.3 away.
  const half = radius * 0.72;
  return path([
    [-half, -half, 0, 0, -radius * 0.38, radius * 0.4],
    [-half, half, -radius * 0.38, -radius * 0.4, 0, 0],
  ]);
};
const WAVES = [16, 28, 40];
const SENSOR = [82, 118];

/**
 * The waves start at frames 2, 11 and 20, from the inside out, and fade together from 36 to 42,
 * which leaves 8 dark frames before the next round.
 */
const searching = group(
  WAVES.map((radius, index) =>
    group([wave(radius), stroke(ACCENT, 4.5)], {
      opacity: flashing('searching', 2 + index * 9, 36),
    }),
  ),
  {position: SENSOR},
);

const disconnected = sign(
  'disconnected',
  [
    group([
      path([
        [-38, -14],
        [-14, 14],
      ]),
      stroke(RED, 4.5),
    ]),
    ...WAVES.slice(0, 2).map(radius => group([wave(radius), stroke('#C4C4C4', 4.5)])),
  ],
  {position: SENSOR},
);

/**
 * The arrow rises from frame 25 to 40, exactly while the pose of this state goes from RELAXED to
 * UPRIGHT. Change both together.
 */
const sitUp = sign(
  'calibrate btn',
  [
    group([
      path([
        [-9, -12],
        [0, -21],
        [9, -12],
      ]),
      path([
        [0, -20],
        [0, 20],
      ]),
      stroke(ACCENT, 5),
    ]),
  ],
  {
    position: follow([48, 124], {
      'calibrate btn': [
        [0, [48, 130]],
        [25, [48, 130]],
        [40, [48, 108]],
        [52, [48, 108]],
      ],
    }),
  },
);

const DOTS = [0, 1, 2, 3, 4];
/**
 * From the bottom up, a coloured dot starts to light every 5 frames over a gray one of the same
 * shape that shows throughout the state.
 */
const calibrating = group(
  DOTS.flatMap(index => {
    const dot = ellipse(58, 162 - index * 18, 8);
    return [
      group([dot, fill(ACCENT)], {
        opacity: flashing('calibrating process', index * 5, 32),
      }),
      sign('calibrating process', [dot, fill('#C4C4C4')]),
    ];
  }),
);

/**
 * Needs no opacity, since a scale of 0 hides it outside its state.
 */
const succeeded = group(
  [
    group([...drawing('M-7 0.5L-2 5.5L7.5 -4.5'), stroke(WHITE, 3.5)]),
    group([ellipse(0, 0, 34), fill(ACCENT)]),
  ],
  {
    position: [50, 112],
    scale: follow([0, 0], {
      'small success': [
        [0, [115, 115]],
        [12, [100, 100]],
        [38, [100, 100]],
      ],
    }),
  },
);

const BOLT = 'M2 -11L-7 2H-1L-3 11L7 -3H1Z';
/**
 * Bolt and lamp dim to 35 by frame 37 with the same keys, so they pulse as one.
 */
const charging = sign(
  'charging',
  [
    group([...drawing(BOLT), fill('#FFD966'), stroke(DARK, 1.6)], {
      position: [0, -12],
      opacity: follow(100, {
        charging: [
          [0, 100],
          [37, 35],
        ],
      }),
    }),
    lamp(
      '#07CB79',
      follow(100, {
        charging: [
          [0, 100],
          [37, 35],
        ],
      }),
    ),
    ...sensorBody,
    group([rectangle(0, 46, 54, 14, 6), stroke(DARK, 3), fill(SOFT)]),
    group([ellipse(0, 54, 70, 8), fill(PALE)]),
  ],
  {position: [48, 118], scale: [82, 82]},
);

/**
 * Place, delay in frames and colour. The largest delay, 14, ends its twinkle at 14 + 18 = 32,
 * within the 40 frames of the state.
 */
const SPARKS = [
  [40, 92, 0, '#FFD966'],
  [58, 152, 8, ACCENT],
  [186, 62, 12, ACCENT],
  [196, 128, 4, '#FFD966'],
  [172, 172, 10, MIDDLE],
  [58, 50, 14, MIDDLE],
];
const STAR =
  'M0 -10C1.5 -3 3 -1.5 10 0C3 1.5 1.5 3 0 10C-1.5 3 -3 1.5 -10 0C-3 -1.5 -1.5 -3 0 -10Z';
const party = group(
  SPARKS.map(([x, y, delay, color]) =>
    group([...drawing(STAR), fill(color)], {
      position: [x, y],
      scale: follow([0, 0], {
        'big party success': [
          [0, [60, 60]],
          [delay + 4, [130, 130]],
          [delay + 18, [60, 60]],
        ],
      }),
    }),
  ),
);

/** On its charger the sensor is on nobody's back. */
const takeOffSensor = part =>
  part.name === 'sensor'
    ? {...part, movement: {...part.movement, opacity: follow(100, {charging: 0})}}
    : part;

/**
 * The signs come first and so lie over the figure. While charging, the sensor is drawn among them,
 * and takeOffSensor hides the one on the back, which it finds by its layer's name.
 */
export const zuzStates = file({
  frames,
  markers,
  layers: [
    layer('signs', [searching, disconnected, sitUp, calibrating, succeeded, charging, party]),
    ...createPerson(poses).map(takeOffSensor),
  ],
});
