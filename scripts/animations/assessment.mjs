// The tests of the movement assessment. The simulated service hands out a demonstration of each test, and
// for each of its sets what the camera will see; the app asks about two of them whether the user feels up
// to them.
import {ANKLE} from './body.mjs';
import {ORANGE} from './drawnBody.mjs';
import {drawing, ellipse, fill, group, inOneColor, layer, stroke} from './lottie.mjs';
import {FLOOR, film, move, person, thereAndBack} from './movement.mjs';
import {FACING_US, STANDING} from './postures.mjs';
import {PALE, SILHOUETTE, WHITE} from './sensor.mjs';
import {toSvg} from './toSvg.mjs';

/** Frames until the person has gone as far as they go. */
const HALFWAY = 45;

const repeat = (start, end) => move(start, thereAndBack(start, end));

const squat = {
  ...STANDING,
  arm: {upper: 90, fore: 88},
  armBehind: {upper: 87, fore: 85},
};
const armsAtUs = {upper: 180, fore: 180, visible: [0.1, 0.1]};
const apart = {...armsAtUs, knee: [13, -47], foot: [14, -ANKLE]};
const bent = {...armsAtUs, knee: [22, -43], foot: [14, -ANKLE]};
const squatFacingUs = {...FACING_US, left: apart, right: apart};

const onOneLeg = {
  ...STANDING,
  arm: {upper: 165, fore: 42},
  armBehind: {upper: 160, fore: 40},
  legBehind: {thigh: 168, shin: 236, toes: 160},
};
const folded = {upper: 170, fore: 298};
const standing = {...folded, knee: [5, -47], foot: [4, -ANKLE]};
/** Seen from the front the shin of the other leg points away. */
const lifted = {...folded, knee: [13, -50], foot: [14, -36]};
const onOneLegFacingUs = {...FACING_US, hip: [-4, -88], left: standing, right: lifted};
const singleLegSquatFacingUs = {
  ...onOneLegFacingUs,
  hip: [-6, -70],
  bow: 0.07,
  left: {...standing, knee: [8, -41]},
  right: {...lifted, knee: [12, -36], foot: [13, -26]},
};

const elbowOut = {...STANDING, arm: {upper: 90, fore: 388, visible: [0.1, 1]}};

const crouched = {
  ...STANDING,
  hip: [-20, -60],
  trunk: [34, 42],
  neck: 30,
  face: 12,
  arm: {upper: 232, fore: 236},
  armBehind: {upper: 228, fore: 232},
};
const landing = {
  ...crouched,
  arm: {upper: 140, fore: 120},
  armBehind: {upper: 136, fore: 116},
};
const stretched = {...STANDING, arm: {upper: 22, fore: 12}, armBehind: {upper: 28, fore: 18}};
const inTheAir = {
  ...stretched,
  hip: [0, -114],
  leg: {foot: [-3, -ANKLE - 26], toes: 138},
  legBehind: {foot: [3, -ANKLE - 26], toes: 138},
};

/** Each as seen from the side and, where a set is filmed so, from the front. */
const TESTS = {
  FULL_SQUAT: {
    side: repeat(squat, {...squat, hip: [-25, -46], trunk: [32, 40], neck: 26, face: 8}),
    front: repeat(squatFacingUs, {
      ...squatFacingUs,
      hip: [0, -54],
      bow: 0.16,
      left: bent,
      right: bent,
    }),
    sets: ['Any_R', 'Any_F', 'Any_L'],
  },
  SHOULDER_ROTATION: {
    side: repeat(elbowOut, {...elbowOut, arm: {...elbowOut.arm, fore: 490}}),
    sets: ['R_R', 'L_L'],
  },
  TRUNK_FORWARD_FLEXION: {
    side: repeat(STANDING, {
      ...STANDING,
      hip: [-10, -87.4],
      trunk: [58, 142],
      neck: 155,
      face: 140,
      arm: {upper: 172, fore: 174},
      armBehind: {upper: 168, fore: 170},
    }),
    sets: ['Any_R'],
  },
  SINGLE_LEG_SQUAT: {
    side: repeat(onOneLeg, {
      ...onOneLeg,
      hip: [-15, -64],
      trunk: [20, 26],
      neck: 18,
      face: 4,
      legBehind: {thigh: 160, shin: 266, toes: 190},
    }),
    front: repeat(onOneLegFacingUs, singleLegSquatFacingUs),
    sets: ['L_L', 'L_F', 'R_F', 'R_R'],
  },
  CMJ: {
    side: move(STANDING, [
      [12, STANDING],
      [24, crouched],
      [6, crouched],
      [7, stretched],
      [9, inTheAir],
      [9, stretched],
      [9, landing],
      [26, STANDING],
      [15, STANDING],
    ]),
    sets: ['Any_R'],
    scale: 1.5,
    halfway: 58,
  },
};

const SCALE = 1.85;

/** The space between the marks of the camera's picture. Its person stands where users have taken their place. */
const CAMERA = {width: 250, height: 449, ground: 407};

const ICON = 80;

const createDemonstration = ({side, scale = SCALE}) => film(side, [person(side, {scale}), FLOOR]);

/**
 * What the camera sees in a set; its key ends with the side that is turned to it. The person stands as in
 * a mirror, because that is how the user sees their own picture beside it.
 */
const seenInSet = ({side, front}, set) => {
  const [working, aspect] = set.split('_');
  return {
    moments: aspect === 'F' ? front : side,
    isMirrored: aspect === 'R' || (aspect === 'F' && working === 'R'),
  };
};

const createGuide = (test, set) => {
  const {moments, isMirrored} = seenInSet(test, set);
  const place = {
    x: CAMERA.width / 2,
    ground: CAMERA.ground,
    // Higher jumps need a smaller person.
    scale: test.scale ? test.scale * 0.9 : 1.88,
    isMirrored,
  };
  return film(moments, [person(moments, place)], CAMERA);
};

/** The person where the movement turns back. */
const drawIcon = ({halfway = HALFWAY, scale = SCALE}, {moments, isMirrored = false}, color) => {
  const moment = moments.find(([frame]) => frame >= halfway);
  const figure = person([moment], {});
  const size = scale * 20;
  return toSvg(ICON, ICON, [
    {
      ...(color ? inOneColor(figure, color) : figure),
      movement: {position: [ICON / 2, 74], scale: [isMirrored ? -size : size, size]},
    },
    layer('circle', [group([ellipse(ICON / 2, ICON / 2, ICON), fill(PALE)])]),
  ]);
};

/** A check mark, for what is done in any test. */
const drawCheck = size =>
  toSvg(size, size, [
    layer(
      'check',
      [
        group([...drawing('M-4.7 0.3L-1.3 3.7L5 -3'), stroke(WHITE, 2.3)]),
        group([ellipse(0, 0, 20), fill(ORANGE)]),
        group([ellipse(0, 0, 24), fill(WHITE)]),
      ],
      {position: [size / 2, size / 2], scale: [(size / 24) * 100, (size / 24) * 100]},
    ),
  ]);

/** For the pages that ask about a test, which play it at half speed. */
const createQuestion = ({side, ...test}) =>
  createDemonstration({...test, side: side.map(([frame, posture]) => [frame / 2, posture])});

export const singleLegSquat = createQuestion(TESTS.SINGLE_LEG_SQUAT);
export const jump = createQuestion(TESTS.CMJ);

/** By their names in the folder of the tests. */
export const testAnimations = {};
export const testIcons = {
  'UNIVERSAL/done': drawCheck(ICON),
  'UNIVERSAL/testComplete': drawCheck(24),
};
for (const [key, test] of Object.entries(TESTS)) {
  testAnimations[`${key}/demo`] = createDemonstration(test);
  testIcons[`${key}/demo`] = drawIcon(test, {moments: test.side});
  for (const set of test.sets) {
    testAnimations[`${key}/${set}`] = createGuide(test, set);
    testIcons[`${key}/${set}`] = drawIcon(test, seenInSet(test, set));
    testIcons[`${key}/${set}_skipped`] = drawIcon(test, seenInSet(test, set), SILHOUETTE);
  }
}
// Stands for every test that testers put together.
testIcons['Images/FULL_SQUAT/demo'] = testIcons['FULL_SQUAT/demo'];
