// People who move through postures, on a ground of their own.
import {blend, fromTheFront, fromTheSide} from './body.mjs';
import {drawFromTheFront, drawFromTheSide} from './drawnBody.mjs';
import {animation, ellipse, evenly, fill, group, layer} from './lottie.mjs';
import {SOFT} from './sensor.mjs';

export const STAGE = {width: 375, height: 400, ground: 372};
const MIDDLE_OF_STAGE = STAGE.width / 2;

export const onGround = ({
  x = MIDDLE_OF_STAGE,
  ground = STAGE.ground,
  scale = 1,
  isMirrored = false,
}) => ({
  position: [x, ground],
  scale: [scale * (isMirrored ? -100 : 100), scale * 100],
});

/** Every so many frames the posture is worked out anew. */
const INTERVAL = 3;

const slowlyAtBothEnds = share => (1 - Math.cos(share * Math.PI)) / 2;
export const evenlyPaced = share => share;

/** From `start` through [frames, posture] steps: the [frame, posture] moments of a movement. */
export function move(start, steps, pace = slowlyAtBothEnds) {
  const moments = [[0, start]];
  for (const [frames, posture] of steps) {
    const [begin, from] = moments.at(-1);
    const parts = Math.ceil(frames / INTERVAL);
    for (let part = 1; part <= parts; part += 1) {
      const share = part / parts;
      moments.push([begin + share * frames, blend(from, posture, pace(share))]);
    }
  }
  return moments;
}

/** Slow enough for somebody with an aching back, who rests at both ends. */
export const thereAndBack = (start, end) => [
  [45, end],
  [15, end],
  [45, start],
  [15, start],
];

/** Postures with a left and a right side face us. */
const facesUs = ([[, posture]]) => 'left' in posture;

export const person = (moments, {sensor, ...place}) => {
  const [solve, draw] = facesUs(moments)
    ? [fromTheFront, drawFromTheFront]
    : [fromTheSide, drawFromTheSide];
  const solved = moments.map(([frame, posture]) => [frame, solve(posture)]);
  return layer('person', draw(solved, sensor), onGround(place));
};

export const FLOOR = layer('floor', [group([ellipse(0, 4, 330, 26), fill(SOFT)])], onGround({}));

/** As long as the movement. */
export const film = (moments, layers, {width, height} = STAGE) =>
  evenly(
    animation({
      width,
      height,
      frames: moments.at(-1)[0],
      framesPerSecond: 25,
      layers,
    }),
  );
