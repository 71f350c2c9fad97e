// What the simulated phone's camera sees: somebody in their living room who does a squat now and then.
import {animation, drawing, ellipse, fill, group, layer, rectangle, stroke} from './lottie.mjs';
import {move, person, thereAndBack} from './movement.mjs';
import {FACING_US, LEG} from './postures.mjs';

const SIZE = {width: 360, height: 640};
/**
 * Where wall and floor meet: the skirting board spans 424 to 432, and the floor runs from 432 to
 * 652, past the picture's lower edge.
 */
const FLOOR = 432;

/**
 * One object serves both sides, so the postures are symmetrical. Having `left` is also what makes
 * `person` draw them from the front.
 */
const pose = (side, rest) => ({...FACING_US, left: side, right: side, ...rest});
const relaxed = {
  upper: 167,
  fore: 173,
  visible: [1, 1],
  ...LEG,
};
const reaching = {...relaxed, upper: 180, fore: 180, visible: [0.1, 0.1]};
const standing = pose(relaxed);
const breathing = pose({...relaxed, upper: 165}, {lift: 1.2});
const ready = pose(reaching);
const low = pose({...reaching, knee: [22, -43]}, {hip: [0, -54], bow: 0.16});

/**
 * Ends in the posture it starts with, so it can repeat without a jump. The squat takes 120 frames
 * and the whole 300, which is 12 seconds.
 */
const moments = move(standing, [
  [38, breathing],
  [37, standing],
  [20, ready],
  ...thereAndBack(ready, low),
  [20, standing],
  [32, breathing],
  [33, standing],
]);

const room = [
  group(
    [
      ...drawing(
        'M0 0C0 -26 -4 -44 -10 -58M0 -18C6 -34 14 -44 22 -50M0 -28C-10 -36 -18 -38 -26 -38',
      ),
      stroke('#4F7A5E', 7),
    ],
    {position: [318, 398]},
  ),
  group([rectangle(318, 424, 40, 52, 6), fill('#C98F6B')]),
  group([rectangle(84, 150, 4, 150, 0), rectangle(84, 150, 110, 4, 0), fill('#E9E4DA')]),
  group([rectangle(84, 150, 110, 150, 4), stroke('#E9E4DA', 8), fill('#BFD8E0')]),
  group([rectangle(276, 130, 70, 50, 2), stroke('#E9E4DA', 5), fill('#9DB4A6')]),
  group([ellipse(180, 506, 240, 40), fill('#9C8B7E')]),
  group([rectangle(180, FLOOR - 4, 360, 8, 0), fill('#E0D8CC')]),
  group([rectangle(180, FLOOR + 110, 360, 220, 0), fill('#A9927B')]),
  group([rectangle(180, 240, 360, 480, 0), fill('#8E9C9C')]),
];

/**
 * The movement set here replaces the stage's own placement, x 187.5 and ground 372, and puts the
 * feet at 502, on the ellipse that spans 486 to 526.
 */
export const livingRoom = animation({
  ...SIZE,
  frames: moments.at(-1)[0],
  framesPerSecond: 25,
  layers: [
    {...person(moments, {}), movement: {position: [SIZE.width / 2, 502], scale: [240, 240]}},
    layer('room', room),
  ],
});
