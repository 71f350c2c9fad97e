// How a sensor and a phone find each other: what the pairing and reconnecting pages show.
import {SKIN} from './figure.mjs';
import {
  ACCENT,
  animation,
  drawing,
  ellipse,
  fill,
  group,
  layer,
  rectangle,
  stroke,
} from './lottie.mjs';
import {
  BLUE_LIGHT,
  blinking,
  DARK,
  GREEN_LIGHT,
  lamp,
  MIDDLE,
  PALE,
  sensorBody,
  WHITE,
} from './sensor.mjs';
import {createStates} from './states.mjs';

const BLUSH = '#F5A98A';

/**
 * These names are the keys by which each part below says what it does in a state, so they have to
 * be the ones listed in STATES.
 */
const IOS = 'pair your sensor - ios';
const ANDROID = 'pair your sensor - android';
const TURN_ON = 'turn on your sensor';
const CONNECTING = 'connecting';
const CONNECTED = 'connected';
const GREETING = 'connected mirel';

/** Each with the length of its loop. */
const STATES = [
  [IOS, 75],
  [ANDROID, 90],
  [TURN_ON, 75],
  [CONNECTING, 50],
  [CONNECTED, 75],
  [GREETING, 75],
];

/**
 * Lets a part place a key relative to the end of a loop, as the switches do.
 */
const LENGTHS = Object.fromEntries(STATES);
/**
 * All states share one timeline. The parts still count their frames from the start of each state's
 * own loop, which is why their keys begin at 0.
 */
const {markers, frames, follow} = createStates(STATES);
/**
 * For opacities: 0 is the value at rest, so a part names just the states in which it shows.
 */
const visibleIn = moves => follow(0, moves);

/** Where the finger presses. */
const powerButton = group(
  [
    group([
      ...drawing('M-4 -4.6C-8.5 -1 -6.4 6 0 6C6.4 6 8.5 -1 4 -4.6M0 -7V-1'),
      stroke(WHITE, 2),
    ]),
    group([ellipse(0, 0, 23), fill(ACCENT)]),
  ],
  {
    position: [0, -14],
    opacity: visibleIn({[TURN_ON]: 100}),
    scale: follow([60, 60], {
      [TURN_ON]: [
        [0, [100, 100]],
        [12, [100, 100]],
        [17, [84, 84]],
        [25, [100, 100]],
      ],
    }),
  },
);

/**
 * What comes first in a list is painted on top, so the button and the lamps precede the body.
 * While it is turned on, the sensor is at [146, 132] and twice its size, which puts the button at
 * [146, 104], under the fingertip that arrives at frame 16; the blue lamp lights up from frame 24,
 * after the press. The 50 given to `blinking` is the length of the connecting loop, so change both
 * together.
 */
const sensor = layer(
  'sensor',
  [
    powerButton,
    lamp(
      BLUE_LIGHT,
      visibleIn({
        [TURN_ON]: [
          [0, 0],
          [24, 0],
          [28, 100],
          [36, 100],
          [40, 0],
          [46, 0],
          [50, 100],
          [58, 100],
          [62, 0],
        ],
        [CONNECTING]: blinking(50),
      }),
    ),
    lamp(GREEN_LIGHT, visibleIn({[CONNECTED]: 100, [GREETING]: 100})),
    ...sensorBody,
  ],
  {
    position: follow([160, 136], {
      [IOS]: [240, 146],
      [ANDROID]: [240, 146],
      [TURN_ON]: [146, 132],
      [CONNECTING]: [240, 140],
      [CONNECTED]: [
        [0, [226, 140]],
        [37, [226, 136]],
      ],
      [GREETING]: [
        [0, [246, 166]],
        [37, [246, 160]],
      ],
    }),
    scale: follow([150, 150], {
      [IOS]: [120, 120],
      [ANDROID]: [120, 120],
      [TURN_ON]: [200, 200],
      [CONNECTING]: [130, 130],
      [CONNECTED]: [130, 130],
      [GREETING]: [115, 115],
    }),
    rotation: follow(0, {[GREETING]: 10}),
  },
);

const BLUETOOTH = 'M-5 -5L5 5L0 10V-10L5 -5L-5 5';
const PIN = 'M0 10C-5 4 -7 1 -7 -3C-7 -12 7 -12 7 -3C7 1 5 4 0 10Z';

/** A switch on the phone's screen that is turned on at a frame of the loop. */
const setting = (y, sign, moves) => {
  // Pairs of a state and the frame at which the switch turns on there; the knob, the colour and
  // the visibility of the row all derive from them.
  const onAt = Object.entries(moves);
  // Gives knob and colour the same timing. For a switch turned on at 14 in a loop of 75, it is off
  // until 14, on at 21 and holds until 65. The frame plus 7 has to stay below the loop's length
  // minus 10, or the keys get out of order.
  const turning = (off, on) =>
    Object.fromEntries(
      onAt.map(([name, frame]) => [
        name,
        [
          [0, off],
          [frame, off],
          [frame + 7, on],
          [LENGTHS[name] - 10, on],
        ],
      ]),
    );
  // A row is visible just in the states that give it a frame.
  const shown = Object.fromEntries(onAt.map(([name]) => [name, 100]));
  // The knob lies over the coloured track, which fades in over the grey one. Its two places, 6 and
  // 16, are equally far from the track's middle at 11.
  return group(
    [
      group([...drawing(sign), stroke(DARK, 2)], {position: [-15, 0]}),
      group([ellipse(0, 0, 11), fill(WHITE)], {position: follow([6, 0], turning([6, 0], [16, 0]))}),
      group([rectangle(11, 0, 25, 15, 7.5), fill(ACCENT)], {
        opacity: follow(0, turning(0, 100)),
      }),
      group([rectangle(11, 0, 25, 15, 7.5), fill(MIDDLE)]),
    ],
    {position: [0, y], opacity: visibleIn(shown)},
  );
};

/**
 * Takes the middle of the screen, where the single iOS row is too; they share no state, so they
 * never meet.
 */
const bluetoothSign = group([...drawing(BLUETOOTH), stroke(ACCENT, 2.6)], {
  scale: [200, 200],
  opacity: visibleIn({[CONNECTING]: 100, [CONNECTED]: 100}),
});

/**
 * On Android two rows turn on one after the other, at 14 and at 32, so that loop is longer than
 * the one for iOS. The screen and the case come last because they would cover the rows otherwise.
 */
const phone = layer(
  'phone',
  [
    setting(0, BLUETOOTH, {[IOS]: 14}),
    setting(-17, PIN, {[ANDROID]: 14}),
    setting(17, BLUETOOTH, {[ANDROID]: 32}),
    bluetoothSign,
    group([rectangle(0, -58.5, 12, 2.5, 1.2), fill(DARK)]),
    group([rectangle(0, -2, 58, 102, 6), fill(PALE)]),
    group([rectangle(0, 0, 72, 128, 13), stroke(DARK, 3), fill(WHITE)]),
  ],
  {
    position: follow([160, 140], {
      [IOS]: [112, 138],
      [ANDROID]: [112, 138],
      [CONNECTING]: [84, 140],
      [CONNECTED]: [104, 140],
    }),
    scale: follow([40, 40], {
      [IOS]: [130, 130],
      [ANDROID]: [130, 130],
      [CONNECTING]: [112, 112],
      [CONNECTED]: [112, 112],
    }),
    opacity: visibleIn({[IOS]: 100, [ANDROID]: 100, [CONNECTING]: 100, [CONNECTED]: 100}),
  },
);

/** Dots run from the phone to the sensor. */
const signal = layer(
  'signal',
  [0, 1, 2].map(index =>
    group([ellipse(0, 0, 9), fill(ACCENT)], {
      position: [148 + index * 21, 140],
      opacity: visibleIn({
        [CONNECTING]: [
          [0, 25],
          [index * 7, 25],
          [index * 7 + 6, 100],
          [index * 7 + 14, 25],
          [index * 7 + 25, 25],
          [index * 7 + 31, 100],
          [index * 7 + 36, 25],
        ],
      }),
      scale: follow([60, 60], {
        [CONNECTING]: [
          [0, [80, 80]],
          [index * 7, [80, 80]],
          [index * 7 + 6, [120, 120]],
          [index * 7 + 14, [80, 80]],
          [index * 7 + 25, [80, 80]],
          [index * 7 + 31, [120, 120]],
          [index * 7 + 36, [80, 80]],
        ],
      }),
    }),
  ),
);

/**
 * Hidden by a scale of 0 instead of by opacity. It grows until frame 37, in step with the sensor's
 * rise. The larger white disc at the back leaves a rim that sets the badge off from what is behind
 * it.
 */
const badge = layer(
  'badge',
  [
    group([...drawing('M-8 0.5L-2.5 6L8.5 -5'), stroke(WHITE, 4)]),
    group([ellipse(0, 0, 38), fill(ACCENT)]),
    group([ellipse(0, 0, 45), fill(WHITE)]),
  ],
  {
    position: [174, 140],
    scale: follow([0, 0], {
      [CONNECTED]: [
        [0, [100, 100]],
        [37, [110, 110]],
      ],
    }),
  },
);

/** The finger comes from below, presses the button, and waits for the lamp beside it. */
const finger = layer(
  'finger',
  [
    group([...drawing('M64 57L92 82'), stroke(ACCENT, 30)]),
    group([...drawing('M36 46L50 50'), stroke(BLUSH, 15)]),
    group([...drawing('M40 32L56 48'), stroke(SKIN, 30)]),
    group([...drawing('M0 0L42 34'), stroke(SKIN, 16)]),
  ],
  {
    position: follow([330, 290], {
      [TURN_ON]: [
        [0, [184, 140]],
        [8, [184, 140]],
        [16, [155, 112]],
        [20, [155, 112]],
        [30, [184, 140]],
      ],
    }),
    opacity: visibleIn({[TURN_ON]: 100}),
  },
);

/**
 * The face is drawn around its own 0, which the cat's layer then moves up by 82, so that the head
 * tilts about its middle and takes eyes, mouth and whiskers along.
 */
const HEAD =
  'M-32 4C-33 -10 -33 -24 -29 -34C-22 -32 -16 -27 -12 -23C-4 -25 4 -25 12 -23C16 -27 22 -32 29 -34C33 -24 33 -10 32 4C32 20 16 27 0 27C-16 27 -32 20 -32 4Z';
const EARS =
  'M-26.5 -27C-28 -21 -28 -16 -27 -11L-18 -20C-21 -23.5 -24 -26 -26.5 -27ZM26.5 -27C28 -21 28 -16 27 -11L18 -20C21 -23.5 24 -26 26.5 -27Z';
const SMILING_EYES = 'M-16 -1Q-12 -6 -8 -1M8 -1Q12 -6 16 -1';
const MOUTH = 'M-5 10Q-2.5 13.5 0 10Q2.5 13.5 5 10';
const WHISKERS = 'M-22 8L-30 7M-22 12L-29 14M22 8L30 7M22 12L29 14';

/**
 * A white line over a wider dark one looks like a limb with an outline: a width of 17 leaves 11 of
 * white and 3 of dark on either side. The width has to be more than 6.
 */
const outlined = (d, width) => [
  group([...drawing(d), stroke(WHITE, width - 6)]),
  group([...drawing(d), stroke(DARK, width)]),
];

/**
 * Both arms come after the body, which hides where they begin. The waving one is drawn from 0 and
 * placed at [24, -36], so it turns about its shoulder; it swings up twice by frame 27 and rests
 * from 36 on. The other arm ends at about [205, 190] in the picture, beside the sensor.
 */
const cat = layer(
  'cat',
  [
    group(
      [
        group([...drawing(WHISKERS), stroke(MIDDLE, 2)]),
        group([...drawing(MOUTH), stroke(DARK, 2.2)]),
        group([...drawing('M-3.2 6H3.2L0 9.6Z'), stroke(DARK, 1.2), fill(DARK)]),
        group([...drawing(SMILING_EYES), stroke(DARK, 2.6)]),
        group([...drawing(EARS), fill(BLUSH)]),
        group([...drawing(HEAD), stroke(DARK, 3), fill(WHITE)]),
      ],
      {
        position: [0, -82],
        rotation: follow(0, {
          [GREETING]: [
            [0, -3],
            [37, 4],
          ],
        }),
      },
    ),
    group([ellipse(0, -47, 9), stroke(DARK, 2), fill('#FFD966')]),
    group([...drawing('M-19 -55Q0 -45 19 -55'), stroke(ACCENT, 6)]),
    group([...drawing('M-7 -1V-22M7 -1V-22'), stroke(DARK, 2.5)]),
    group([
      ...drawing('M-30 0C-40 -24 -28 -66 0 -66C28 -66 40 -24 30 0Z'),
      stroke(DARK, 3),
      fill(WHITE),
    ]),
    // The paw that waves.
    group(outlined('M0 0Q14 -8 17 -30', 17), {
      position: [24, -36],
      rotation: follow(0, {
        [GREETING]: [
          [0, -6],
          [9, 24],
          [18, -6],
          [27, 24],
          [36, -6],
          [60, -6],
        ],
      }),
    }),
    group(outlined('M26 -8C44 -4 56 -14 52 -30', 13)),
  ],
  {
    position: follow([140, 262], {[GREETING]: [132, 232]}),
    scale: follow([90, 90], {[GREETING]: [140, 140]}),
    opacity: visibleIn({[GREETING]: 100}),
  },
);

/** Rings around a sensor that waits, sends or is there. */
const ring = delay =>
  group([ellipse(0, 0, 100), stroke(ACCENT, 2)], {
    scale: follow([100, 100], {
      [CONNECTING]: [
        [0, [70, 70]],
        [delay, [70, 70]],
        [delay + 24, [150, 150]],
        [delay + 25, [70, 70]],
      ],
    }),
    opacity: visibleIn({
      [CONNECTING]: [
        [0, 0],
        [delay, 0],
        [delay + 6, 60],
        [delay + 24, 0],
      ],
    }),
  });

/**
 * Their place is that of the sensor while it connects, so move both together. The second ring sets
 * out at 20, before the first has faded at 24, and is back at its small size at 45, within the
 * loop of 50. Each ring shrinks back after its opacity has reached 0, so the jump is not seen.
 */
const rings = layer('rings', [ring(0), ring(20)], {position: [240, 140]});

/**
 * The one part that stays the same in every state. At this scale the shape remains inside the
 * picture of 320 by 280.
 */
const backdrop = layer('backdrop', [
  group(
    [
      ...drawing(
        'M-78 4C-82 -36 -46 -64 -8 -66C30 -70 74 -52 80 -10C84 26 62 58 20 62C-24 68 -74 50 -78 4Z',
      ),
      fill(PALE),
    ],
    {position: [160, 142], scale: [186, 186]},
  ),
]);

/**
 * The first layer is the topmost: the finger has to cover the sensor it presses, and the sensor
 * lies over the cat and the rings. The length and the markers come from STATES, but keys written
 * as plain numbers, such as those of the rings, have to be fitted by hand when a loop gets
 * shorter.
 */
export const connecting = animation({
  width: 320,
  height: 280,
  frames,
  framesPerSecond: 25,
  markers,
  layers: [finger, badge, signal, sensor, phone, cat, rings, backdrop],
});
