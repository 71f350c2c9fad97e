// How to get ready for the camera: clothes, light, and the way to stand in front of the phone.
import {ANKLE} from './body.mjs';
import {ORANGE} from './drawnBody.mjs';
import {drawing, ellipse, fill, group, layer, rectangle, stroke} from './lottie.mjs';
import {person} from './movement.mjs';
import {FACING_US, STANDING} from './postures.mjs';
import {DARK, MIDDLE, PALE, SOFT, WHITE} from './sensor.mjs';
import {inPictures, toSvg} from './toSvg.mjs';

const [WIDTH, HEIGHT] = [300, 240];
const GROUND = 214;
const LIGHT = '#FFF3D6';
const LAMP = '#F5C451';

const ROOM = layer('room', [
  group([ellipse(WIDTH / 2, GROUND + 2, 250, 18), fill(SOFT)]),
  group([rectangle(WIDTH / 2, HEIGHT / 2, WIDTH, HEIGHT, 24), fill(PALE)]),
]);

const stand = (posture, x, size) => ({
  ...person([[0, posture]], {}),
  movement: {position: [x, GROUND], scale: [size, size]},
});

/** Says what is right: a line leads to a check mark. */
const praise = ([x, y], [toX, toY]) =>
  layer('check', [
    group([...drawing('M-4.7 0.3L-1.3 3.7L5 -3'), stroke(WHITE, 2.3)], {position: [toX, toY]}),
    group([ellipse(toX, toY, 24), fill(ORANGE)]),
    group([...drawing(`M${x} ${y}L${toX} ${toY}`), stroke(MIDDLE, 1.5)]),
  ]);

/** On its stand on a table. Its camera looks to the left. */
const phoneOnTable = x =>
  layer('phone', [
    group([rectangle(x, 121, 7, 34, 3), fill(DARK)]),
    group([...drawing(`M${x + 3} 126L${x + 12} 138`), stroke(MIDDLE, 3)]),
    group([rectangle(x + 6, 141, 56, 6, 3), fill(MIDDLE)]),
    group([...drawing(`M${x - 14} 142V${GROUND}M${x + 26} 142V${GROUND}`), stroke(MIDDLE, 4)]),
  ]);

const ARM = {upper: 171, fore: 176};
const relaxed = {
  ...FACING_US,
  left: {...ARM, knee: [9.5, -47], foot: [11, -ANKLE]},
  right: {...ARM, knee: [9.5, -47], foot: [11, -ANKLE]},
};

/** The app paints the person's shirt in the brand's own colour. */
const drawScene = layers =>
  toSvg(WIDTH, HEIGHT, [...layers, ROOM])
    .replaceAll(inPictures(ORANGE), 'currentColor')
    .replace('<svg', `<svg color="${ORANGE}"`);

/** By the names of their files. */
export const preparations = {
  clothing: drawScene([
    praise([161, 40], [214, 40]),
    praise([132, 92], [84, 92]),
    praise([164, 202], [214, 190]),
    stand(relaxed, 150, 112),
  ]),
  lighting: drawScene([
    layer('lamp', [
      group([...drawing('M150 34C150 20 158 14 170 14C182 14 190 20 190 34Z'), fill(DARK)]),
      group([ellipse(170, 34, 18), fill(LAMP)]),
      group([...drawing('M170 0V14'), stroke(DARK, 2.5)]),
    ]),
    phoneOnTable(246),
    stand(STANDING, 104, 96),
    layer('light', [group([...drawing('M152 34L34 60V214H226L188 34Z'), fill(LIGHT)])]),
  ]),
  positioning: drawScene([
    phoneOnTable(246),
    stand(STANDING, 78, 96),
    layer('view', [group([...drawing('M240 112L32 34V214H112Z'), fill(WHITE)])]),
  ]),
};
