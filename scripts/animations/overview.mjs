// A week at a glance, for demonstrations: its goal and days above, and below what it is made of.
import {
  ACCENT,
  animation,
  ellipse,
  fill,
  group,
  layer,
  path,
  rectangle,
  stroke,
  trim,
} from './lottie.mjs';
import {DARK, PALE, SOFT, WHITE} from './sensor.mjs';

/**
 * Plays a 218-frame scene in which a white card with a ring and seven day marks rises first and a
 * second card with three bars follows. The start frames derive from one another: the days start at
 * 30, 12 frames apart, and FIRST_ROW is 30 + 7 * 12 + 10 = 124, so changing DAY shifts the whole
 * lower card as well. The ring and the marks read the same two constants, which keeps them in
 * step. In the lists of shapes and layers the first item lies on top, so panels and backgrounds
 * come last.
 */
const WIDTH = 375;
const HEIGHT = 690;
const CENTRE = WIDTH / 2;

/** Frames. */
const FIRST_DAY = 30;
const DAY = 12;
const FIRST_ROW = FIRST_DAY + 7 * DAY + 10;
const ROW = 18;

/**
 * Opacity is full after 12 frames and the rise of 24 units ends after 16, so a card settles just
 * after it is solid. The second key is also where the layer stays.
 */
const appear = (frame, [x, y]) => ({
  position: [
    [frame, [x, y + 24]],
    [frame + 16, [x, y]],
  ],
  opacity: [
    [frame, 0],
    [frame + 12, 100],
  ],
});

const panel = height => group([rectangle(0, 0, 327, height, 24), fill(WHITE)]);

/** The ring grows a little with each day. */
const goal = group(
  [
    group([
      path([
        [0, 22],
        [0, -22],
      ]),
      path([
        [-17, -6],
        [0, -23],
        [17, -6],
      ]),
      stroke(ACCENT, 9),
    ]),
    group([
      ellipse(0, 0, 148),
      trim(Array.from({length: 8}, (_, day) => [FIRST_DAY + day * DAY, day * 12])),
      stroke(ACCENT, 14),
    ]),
    group([ellipse(0, 0, 148), stroke(PALE, 14)]),
  ],
  {position: [0, -34]},
);

/**
 * The mark grows in the same 12 frames in which the ring gains 12 percent: day 2 runs from frame
 * 54 to 66 while the ring goes from 24 to 36. After day 6 the ring rests at 84 at frame 114, the
 * figure that the first row's bar also reaches.
 */
const day = index => {
  const frame = FIRST_DAY + index * DAY;
  const check = group(
    [
      path([
        [-5, 0],
        [-1.5, 4],
        [5.5, -4],
      ]),
      stroke(WHITE, 2.8),
    ],
    {
      scale: [
        [frame, [0, 0]],
        [frame + DAY, [100, 100]],
      ],
    },
  );
  const disc = group([ellipse(0, 0, 26), fill(ACCENT)], {
    scale: [
      [frame, [0, 0]],
      [frame + DAY, [100, 100]],
    ],
  });
  // Stays at full size from the start, so the pale place is seen before its day is reached. Index
  // 3 is the middle one, which puts the marks at -120 to 120.
  const place = group([ellipse(0, 0, 26), fill(PALE)]);
  return group([check, disc, place], {position: [(index - 3) * 40, 104]});
};

const target = [group([ellipse(0, 0, 6), fill(DARK)]), group([ellipse(0, 0, 20), stroke(DARK, 3)])];
const list = [
  group([
    path([
      [-8, -7],
      [8, -7],
    ]),
    path([
      [-8, 0],
      [8, 0],
    ]),
    path([
      [-8, 7],
      [3, 7],
    ]),
    stroke(DARK, 3),
  ]),
];
const pulse = [
  group([
    path([
      [-11, 1],
      [-6, 1],
      [-2, -9],
      [3, 9],
      [6, 1],
      [11, 1],
    ]),
    stroke(DARK, 3),
  ]),
];

/**
 * Expects an index from 0 to 2, as the offset (index - 1) * 72 centres three rows on the panel.
 * The coloured bar lies over a pale one on the same path, and its trim grows for 30 frames: the
 * last row starts at 124 + 2 * 18 = 160 and is full at 190.
 */
const row = (icon, percent, index) => {
  const frame = FIRST_ROW + index * ROW;
  const bar = [
    [-78, 0],
    [130, 0],
  ];
  return group(
    [
      group([...icon, group([ellipse(0, 0, 48), fill(SOFT)])], {position: [-120, 0]}),
      group([
        path(bar),
        trim([
          [frame, 0],
          [frame + 30, percent],
        ]),
        stroke(ACCENT, 14),
      ]),
      group([path(bar), stroke(PALE, 14)]),
    ],
    {position: [0, (index - 1) * 72]},
  );
};

export const overview = animation({
  width: WIDTH,
  height: HEIGHT,
  frames: FIRST_ROW + 3 * ROW + 40,
  framesPerSecond: 25,
  layers: [
    layer(
      'week',
      [goal, ...Array.from({length: 7}, (_, index) => day(index)), panel(300)],
      appear(0, [CENTRE, 184]),
    ),
    layer(
      'details',
      [row(target, 84, 0), row(list, 62, 1), row(pulse, 75, 2), panel(244)],
      appear(FIRST_ROW - 16, [CENTRE, 484]),
    ),
    layer('background', [
      group([rectangle(CENTRE, HEIGHT / 2, 3 * WIDTH, 3 * HEIGHT, 0), fill(PALE)]),
    ]),
  ],
});
