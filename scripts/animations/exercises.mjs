// What the simulated backend's exercises look like. Each file is named for what the app does with it:
// `live` follows the sensor from the start of the movement to its end, `shadow` shows the same way behind
// it, once, and `loop` is the whole movement.
import {drawing, ellipse, fill, group, inOneColor, layer, rectangle} from './lottie.mjs';
import {evenlyPaced, FLOOR, film, move, onGround, person, thereAndBack} from './movement.mjs';
import {ALL_FOURS, FACING_US, LYING, SITTING, STANDING} from './postures.mjs';
import {MIDDLE, PALE, SILHOUETTE, SOFT} from './sensor.mjs';
import {toSvg} from './toSvg.mjs';

const ARMS_OPEN = {...FACING_US.right, upper: 84, fore: 432};

/** Around the person's own place. */
const CHAIR = [
  group([rectangle(-24, -34, 46, 6, 3), fill(MIDDLE)]),
  group([rectangle(-46, -66, 6, 68, 3), fill(MIDDLE)]),
  group([rectangle(-42, -16, 5, 34, 2.5), rectangle(-7, -16, 5, 34, 2.5), fill(MIDDLE)]),
];
const MAT = layer('mat', [group([rectangle(0, 5, 350, 10, 5), fill(MIDDLE)])], onGround({}));

/** `end` is where the movement counts as whole; some go on `beyond` the start on their way back. */
const EXERCISES = {
  cat_cow: {
    start: ALL_FOURS,
    end: {...ALL_FOURS, trunk: [40, 120], neck: 132, face: 122},
    beyond: {...ALL_FOURS, trunk: [106, 62], neck: 48, face: 18},
    sensor: 'chest',
    floor: MAT,
    x: 214,
    scale: 1.95,
  },
  bridge: {
    start: LYING,
    end: {...LYING, hip: [-7, -37], trunk: [234, 248], arm: {upper: 98, fore: 90}},
    sensor: 'thigh',
    floor: MAT,
    x: 206,
    scale: 2,
  },
  bird_dog: {
    start: ALL_FOURS,
    end: {
      ...ALL_FOURS,
      neck: 76,
      face: 60,
      armBehind: {upper: 80, fore: 80, palm: 82},
      leg: {thigh: 264, shin: 264, toes: 250},
    },
    sensor: 'thigh',
    floor: MAT,
    x: 222,
    scale: 1.62,
  },
  chair_squat: {
    start: STANDING,
    end: {
      ...STANDING,
      hip: [-28, -52],
      trunk: [30, 36],
      neck: 22,
      face: 8,
      arm: {upper: 88, fore: 86},
      armBehind: {upper: 84, fore: 82},
    },
    sensor: 'thigh',
    things: CHAIR,
    x: 196,
    scale: 1.9,
  },
  chest_opener: {
    start: FACING_US,
    end: {...FACING_US, lift: 2, left: ARMS_OPEN, right: ARMS_OPEN},
    sensor: 'chest',
    scale: 1.9,
  },
  arm_raise: {
    start: STANDING,
    end: {...STANDING, arm: {upper: 62, fore: 58}},
    sensor: 'arm',
    scale: 1.85,
  },
  seated_march: {
    start: SITTING,
    end: {...SITTING, leg: {thigh: 42, shin: 178, toes: 86}},
    sensor: 'thigh',
    things: CHAIR,
    x: 200,
    scale: 2.1,
  },
};

/** The app plays 60 frames of the shadow in 700 ms. */
const FRAMES = 180;

const createFiles = ({start, end, beyond, sensor, things = [], floor = FLOOR, ...place}) => {
  const surroundings = [layer('things', things, onGround(place)), floor];
  const followed = move(start, [[FRAMES, end]], evenlyPaced);
  const shown = move(start, [[FRAMES, end]]);
  const whole = move(start, [
    ...thereAndBack(start, end),
    ...(beyond ? thereAndBack(start, beyond) : []),
  ]);
  return {
    live: film(followed, [person(followed, {sensor, ...place})]),
    shadow: film(shown, [inOneColor(person(shown, place), SILHOUETTE), ...surroundings]),
    loop: film(whole, [person(whole, {sensor, ...place}), ...surroundings]),
  };
};

export const exercises = Object.fromEntries(
  Object.entries(EXERCISES).map(([code, exercise]) => [code, createFiles(exercise)]),
);

const BACKDROP =
  'M20 130C14 60 90 20 170 26C250 8 352 40 358 120C362 170 330 206 270 206H90C44 206 24 176 20 130Z';

/** What the cards of the playlists show: exercises where they count, with the middle of each. */
const PLAYLISTS = {
  openAndUpright: {cat_cow: 104, chest_opener: 204, seated_march: 318},
  shouldersAndHips: {bridge: 118, arm_raise: 258},
  steadyLegs: {bird_dog: 146, chair_squat: 292},
};

const CARD = {width: 375, height: 225, ground: 194, scale: 0.86};

const drawOnCard = (code, x) => {
  const {end, sensor, things = []} = EXERCISES[code];
  const movement = {position: [x, CARD.ground], scale: [CARD.scale * 100, CARD.scale * 100]};
  return [{...person([[0, end]], {sensor}), movement}, layer('things', things, movement)];
};

export const playlistPictures = Object.fromEntries(
  Object.entries(PLAYLISTS).map(([name, places]) => [
    name,
    toSvg(CARD.width, CARD.height, [
      ...Object.entries(places).flatMap(([code, x]) => drawOnCard(code, x)),
      layer('floor', [group([ellipse(CARD.width / 2, 198, 350, 18), fill(SOFT)])]),
      layer('backdrop', [group([...drawing(BACKDROP), fill(PALE)])]),
    ]),
  ]),
);
