// Paper rains over the whole screen, and has gone when the next round begins.
import {ACCENT, animation, ellipse, fill, group, layer, rectangle, steadily} from './lottie.mjs';

const WIDTH = 375;
const HEIGHT = 778;
const FRAMES = 125;
const COLORS = [ACCENT, '#FFD966', '#85B1BB', '#F5A98A', ACCENT];

/** Looks random and is the same each time that the file is written. */
const scatter = (index, aspect) => {
  const value = Math.sin(index * 12.9898 + aspect * 78.233) * 43758.5453;
  return value - Math.floor(value);
};

const piece = index => {
  const x = scatter(index, 0) * WIDTH;
  const start = scatter(index, 1) * 55;
  const fall = 45 + scatter(index, 2) * 22;
  const drift = (scatter(index, 3) - 0.5) * 90;
  const turns = (scatter(index, 4) - 0.5) * 1000;
  const shape = index % 4 === 0 ? ellipse(0, 0, 9) : rectangle(0, 0, 7, 14, 1.5);
  return group([shape, fill(COLORS[index % COLORS.length])], {
    position: steadily([
      [start, [x, -20]],
      [start + fall, [x + drift, HEIGHT + 20]],
    ]),
    rotation: steadily([
      [start, 0],
      [start + fall, turns],
    ]),
  });
};

export const confetti = animation({
  width: WIDTH,
  height: HEIGHT,
  frames: FRAMES,
  framesPerSecond: 25,
  layers: [
    layer(
      'paper',
      Array.from({length: 70}, (_, index) => piece(index + 1)),
    ),
  ],
});
