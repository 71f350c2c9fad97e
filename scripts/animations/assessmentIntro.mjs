// What the assessment is about: somebody moves in front of the camera, and learns how their body does.
import {ANKLE} from './body.mjs';
import {
  animation,
  drawing,
  ellipse,
  fill,
  group,
  layer,
  pictureLayer,
  rectangle,
  stroke,
} from './lottie.mjs';
import {move, person, thereAndBack} from './movement.mjs';
import {FACING_US, LEG} from './postures.mjs';
import {MIDDLE, PALE, RED, SOFT, WHITE} from './sensor.mjs';

export const INTRO_SIZE = {width: 662, height: 768};
const FRAMES = 494;

const SCALE = 3.3;
const FEET = 700;
const MIDDLE_OF_PICTURE = INTRO_SIZE.width / 2;
/** Where the person stands beside the card. */
const ASIDE = 180;

const pose = (side, hip = {}) => ({...FACING_US, left: side, right: side, ...hip});
const hanging = {upper: 168, fore: 174, visible: [1, 1], ...LEG};
const apart = {...hanging, knee: [13, -47], foot: [14, -ANKLE]};
const armsAtUs = {upper: 180, fore: 180, visible: [0.1, 0.1]};
const relaxed = pose(apart);
const ready = pose({...apart, ...armsAtUs});
const low = pose({...apart, ...armsAtUs, knee: [22, -43]}, {hip: [0, -54], bow: 0.16});
const wide = pose({...apart, upper: 86, fore: 86});
const high = pose({...apart, upper: 20, fore: 12}, {lift: 2});

/** A squat before the card shows, the arms after it. */
const moments = move(relaxed, [
  [18, relaxed],
  [22, ready],
  ...thereAndBack(ready, low),
  [22, relaxed],
  [133, relaxed],
  [30, wide],
  [10, wide],
  [30, high],
  [14, high],
  [50, relaxed],
  [45, relaxed],
]);

/** The card's own place and size. */
const CARD = {x: 464, top: 150, width: 300, height: 470};

/** Unfolds downwards. */
const card = group(
  [
    group([
      rectangle(0, CARD.height / 2, CARD.width, CARD.height, 20),
      stroke(SOFT, 1),
      fill(WHITE),
    ]),
  ],
  {
    position: [CARD.x, CARD.top],
    scale: [
      [222, [100, 0]],
      [247, [100, 100]],
    ],
    opacity: [
      [221, 0],
      [222, 100],
      [293, 100],
      [303, 0],
    ],
  },
);

const ROW = CARD.height / 5;

/** What the card's labels say, with a score of ten and its colour, and the middle of each. */
export const LABELS = [
  ['Shoulders', 8.2, '#07CB79'],
  ['Trunk', 6.4, '#D5AE33'],
  ['Hips & Pelvis', 7.1, '#07CB79'],
  ['Knees & Legs', 4.8, '#F16658'],
  ['Ankles & Feet', 7.9, '#07CB79'],
].map(([title, score, color], index) => ({
  title,
  score,
  color,
  x: CARD.x,
  y: CARD.top + ROW * (index + 0.5),
}));

/** How large each label is at first, and beyond its own size when it pops. */
const POPS = [
  [43, 117],
  [50, 112],
  [57, 108],
  [48, 114],
  [52, 99],
];

const label = ({x, y}, index) => {
  const [small, large] = POPS[index];
  const [start, end] = [220 + index * 2, 293 + Math.round(index * 3.75)];
  const sizes = [
    [start, small],
    [start + 8, large],
    [start + 12, 100],
    [end, 100],
    [end + 5, small],
  ];
  return pictureLayer(`label ${index + 1}`, index, {
    anchor: [x, y],
    position: [x, y],
    scale: sizes.map(([frame, size]) => [frame, [size, size]]),
    opacity: [
      [start - 1, 0],
      [start + 2, 100],
      [end, 100],
      [end + 5, 0],
    ],
  });
};

const CORNER = 'M-280 -290V-316C-280 -334 -268 -346 -250 -346H-224';
const corners = [
  [100, 100],
  [-100, 100],
  [100, -100],
  [-100, -100],
].map(scale => group([...drawing(CORNER), stroke(MIDDLE, 7)], {scale}));

/** The camera's lamp. */
const lamp = group([ellipse(0, 0, 20), fill(RED)], {
  position: [MIDDLE_OF_PICTURE, 40],
  opacity: Array.from({length: 19}, (_, index) => [index * 27, index % 2 ? 25 : 100]),
});

const stepAside = [
  [196, [MIDDLE_OF_PICTURE, FEET]],
  [222, [ASIDE, FEET]],
  [300, [ASIDE, FEET]],
  [324, [MIDDLE_OF_PICTURE, FEET]],
];

/** `pictures` are those of the labels, each as large as the whole animation. */
export const createAssessmentIntro = pictures => ({
  ...animation({
    ...INTRO_SIZE,
    frames: FRAMES,
    framesPerSecond: 25,
    pictures,
    layers: [
      ...LABELS.map(label),
      layer('card', [card]),
      {
        ...person(moments, {}),
        movement: {position: stepAside, scale: [SCALE * 100, SCALE * 100]},
      },
      layer('lamp', [lamp]),
      layer('corners', corners, {position: [MIDDLE_OF_PICTURE, 386]}),
      layer('floor', [group([ellipse(0, 8, 230, 26), fill(SOFT)])], {position: stepAside}),
      layer('backdrop', [group([ellipse(MIDDLE_OF_PICTURE, 386, 560), fill(PALE)])]),
    ],
  }),
  v: '4.8.0',
  ddd: 0,
});
