// The sensor of src/assets/images/shapes.svg, seen from the front, and the colours around it.
import {drawing, ellipse, fill, group, rectangle, stroke} from './lottie.mjs';

export const DARK = '#0C6478';
export const MIDDLE = '#85B1BB';
export const SOFT = '#CFE0E4';
export const PALE = '#E8F1F3';
/** Of somebody who is only hinted at. */
export const SILHOUETTE = '#B4CFD6';
export const WHITE = '#FFFFFF';
export const RED = '#F16658';
export const BLUE_LIGHT = '#2F80ED';
export const GREEN_LIGHT = '#07CB79';

/** The kit has one for the chest, one for thigh and head, and one for all else. */
export const STRAPS = {black: '#2B2D33', gray: '#B4B8BE', blue: '#009FE3'};

/** Its lamp is off. */
export const sensorBody = [
  group([ellipse(0, 24, 10), fill(MIDDLE)]),
  group([...drawing('M7 -36.5C12 -34 15.5 -29 15.5 -23V23C15.5 29 12 34 7 36.5Z'), fill(SOFT)]),
  group([rectangle(0, 0, 34, 80, 17), stroke(DARK, 3), fill(WHITE)]),
];

export const lamp = (color, opacity) =>
  group(
    [
      group([ellipse(0, 24, 11), fill(color)]),
      group([ellipse(0, 24, 20), fill(color)], {opacity: 30}),
    ],
    {opacity},
  );

/** On and off, twice in a loop of 50 frames. */
export const blinking = length =>
  Array.from({length: Math.floor(length / 25)}, (_, round) => [
    [round * 25, 100],
    [round * 25 + 10, 100],
    [round * 25 + 14, 0],
    [round * 25 + 21, 0],
  ]).flat();
