import {curveCatmullRom, curveCatmullRomClosed, line} from 'd3-shape';

type Point = [x: number, y: number];

/** Of the space that the body is drawn in. The feet stand at 458. */
export const BODY_SIZE = {width: 267, height: 506};
export const BODY_MIDDLE = 134.5;

/** The right half of somebody who faces us. x counts from the middle of the body. */
const HALF = [
  // Head and neck
  '0,5 8,6 15,11 18.5,20 19,30 17.5,39 13.5,46.5 11.5,51 11.6,59',
  // Outside of the arm
  '14,65.5 23,70 36,74 46,80 52.5,90 55.5,103 57,118 59.5,134 62,150',
  '63.5,164 66.5,180 69.5,196 71.5,210',
  // Hand
  '73,222 76,231 78.5,241 78,253 74.5,263 70,264.5 67,258 64.5,250 61,247',
  '59.5,241 62,233',
  // Inside of the arm
  '61.5,224 57.5,208 53,193 49.5,179 47,164 44,147 41,130 38,117',
  // Side of the trunk and the leg
  '35,128 32.5,142 31,156 31.5,170 34,185 37,200 39.5,216 40.5,234 40,255',
  '38.2,280 35.5,305 33,326 31.8,342 32.8,356 34,372 33,390 29.5,410 27,425',
  // Foot
  '26.8,434 29.5,443 33.5,451 32,456.5 23,458 14.5,456.5 13,448',
  // Inside of the leg
  '14,435 13.3,420 12,404 11,386 11.8,368 12.2,352 11,336 8.5,312 6,285',
  '3.5,260 0,248',
];

const toPoints = (text: string): Point[] =>
  text.split(' ').map(pair => {
    const [x = 0, y = 0] = pair.split(',').map(Number);
    return [x, y];
  });

const place = ([x, y]: Point): Point => [BODY_MIDDLE + x, y];
const mirror = ([x, y]: Point): Point => [-x, y];

const half = HALF.flatMap(toPoints);
/** Its first and last points lie in the middle and have no twin. */
const otherHalf = half.slice(1, -1).reverse().map(mirror);

/** The silhouette, for the `d` of a path. */
export const BODY_OUTLINE =
  line().curve(curveCatmullRomClosed).digits(1)([...half, ...otherHalf].map(place)) ?? '';

const draw = line().curve(curveCatmullRom).digits(1);

/** Lines inside the silhouette that are there on both sides. */
const PAIRED_CONTOURS = [
  // Collarbone
  '5,79 14,76.5 26,78 36,80',
  // Chest
  '4,119 14,123 26,120 33,111',
  // Groin
  '8,240 18,233 30,221',
  // Knee
  '15,341 20,338 26,340',
  '16,357 21,361 27,358',
  // Ankle
  '16,430 19,433',
];
const CONTOURS = [
  // Breastbone, and down to the navel
  '0,90 0,112',
  '0,140 0,176',
  '-2,193 0,195 2,193',
];

export const BODY_CONTOURS = [
  ...CONTOURS.map(toPoints),
  ...PAIRED_CONTOURS.flatMap(text => [toPoints(text), toPoints(text).map(mirror)]),
]
  .map(points => draw(points.map(place)))
  .join('');
