// The page of the sensor's firmware update: the sensor, and the ring around it that fills.
import {
  ACCENT,
  animation,
  drawing,
  ellipse,
  fill,
  group,
  layer,
  steadily,
  stroke,
  trim,
} from './lottie.mjs';
import {BLUE_LIGHT, blinking, GREEN_LIGHT, lamp, PALE, RED, sensorBody, WHITE} from './sensor.mjs';
import {createStates} from './states.mjs';

/**
 * These names are also the keys under which each part lists its moves, and the badges take theirs
 * as layer names.
 */
const SENDING = 'update_needed';
const DONE = 'update_complete';
const FAILED = 'failed';

/**
 * At 25 frames per second, 50 frames last 2 seconds and 75 last 3.
 */
const {markers, frames, follow} = createStates([
  [SENDING, 50],
  [DONE, 75],
  [FAILED, 75],
]);
const visibleIn = moves => follow(0, moves);

const SIZE = 220;

/**
 * Lamps come before the body because earlier shapes lie on top. The blink's 50 equals the frames
 * of the sending state, so change both together.
 */
const sensor = layer(
  'sensor',
  [
    lamp(BLUE_LIGHT, visibleIn({[SENDING]: blinking(50)})),
    lamp(GREEN_LIGHT, visibleIn({[DONE]: 100})),
    lamp(RED, visibleIn({[FAILED]: 100})),
    ...sensorBody,
  ],
  {
    position: follow([110, 110], {
      [SENDING]: [110, 122],
      [DONE]: [
        [0, [110, 112]],
        [37, [110, 107]],
      ],
    }),
    scale: [130, 130],
    rotation: follow(0, {
      [FAILED]: [
        [0, 0],
        [4, -5],
        [8, 5],
        [12, -3],
        [16, 0],
      ],
    }),
  },
);

/** One after another they fall into the sensor. */
const packet = delay =>
  group([drawing('M-6 -3L0 3L6 -3')[0], stroke(ACCENT, 4)], {
    position: follow([0, -22], {
      [SENDING]: [
        [0, [0, -22]],
        [delay, [0, -22]],
        [delay + 20, [0, 10]],
        [delay + 21, [0, -22]],
      ],
    }),
    opacity: visibleIn({
      [SENDING]: [
        [0, 0],
        [delay, 0],
        [delay + 6, 100],
        [delay + 14, 100],
        [delay + 20, 0],
      ],
    }),
  });
/**
 * A packet has faded out at delay + 20 and jumps back up one frame later, unseen. The last is back
 * at 27 + 21 = 48, within the 50 frames of its state; a delay above 29 would overrun it.
 */
const packets = layer('packets', [packet(0), packet(9), packet(18), packet(27)], {
  position: [110, 52],
});

const badge = (state, color, sign) =>
  layer(
    state,
    [
      group([...drawing(sign), stroke(WHITE, 4)]),
      group([ellipse(0, 0, 40), fill(color), stroke(WHITE, 4)]),
    ],
    {
      position: [142, 70],
      scale: follow([0, 0], {
        [state]: [
          [0, [100, 100]],
          [37, [108, 108]],
        ],
      }),
    },
  );

/**
 * The dot of the exclamation mark is a line only 0.1 long, which the stroke's round ends turn into
 * a spot 4 wide.
 */
export const firmware = animation({
  width: SIZE,
  height: SIZE,
  frames,
  framesPerSecond: 25,
  markers,
  layers: [
    badge(DONE, ACCENT, 'M-8 1L-2 7L9 -5'),
    badge(FAILED, RED, 'M0 -9V2M0 9V9.1'),
    packets,
    sensor,
  ],
});

/**
 * A diameter: with its stroke of 10 the ring reaches 260 across, which leaves 10 free on each side
 * of the 280.
 */
const RING = 250;
/** The page drives the ring by the percentage in 4000ths, so it is full at frame 100. */
const RING_FRAMES = 4000;

const ring = (color, shapes = []) =>
  animation({
    width: 280,
    height: 280,
    frames: RING_FRAMES,
    framesPerSecond: 25,
    layers: [
      layer('progress', shapes, {position: [140, 140]}),
      layer(
        'track',
        [
          group([ellipse(0, 0, RING), stroke(color, 10)]),
          group([ellipse(0, 0, RING), fill(PALE)], {opacity: 40}),
        ],
        {position: [140, 140]},
      ),
    ],
  });

/**
 * Without `steadily` the trim would ease in and out, and frame 25 would no longer show 25 percent.
 */
export const firmwareProgress = ring(PALE, [
  group([
    ellipse(0, 0, RING),
    trim(
      steadily([
        [0, 0],
        [100, 100],
      ]),
    ),
    stroke(ACCENT, 10),
  ]),
]);

export const firmwareFailed = ring('#FBD5D1');
