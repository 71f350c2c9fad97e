import {colors} from '@/theme/colors';
import type {ScoreTypes} from './vocabulary';

/** What each dimension of the scores means. */
export const ScoreDescription: Readonly<Record<ScoreTypes, {bodyOne: string; bodyTwo: string}>> = {
  Mobility: {
    bodyOne:
      'Mobility is the overall range of motion a person has within their body, most notably within the joints.',
    bodyTwo:
      'Based on the data we received about you, we will focus the program on the weak places in the body.',
  },
  Strength: {
    bodyOne:
      'Muscle strength may be an important part of your Velmo Kindra plan, especially if your assessment shows that muscle weakness is contributing to your pain and limited mobility.',
    bodyTwo:
      'Your body will be pushed in specific directions to increase these areas based on the information we received about your strength.',
  },
  Stability: {
    bodyOne:
      'The ability of the body to maintain postural equilibrium and support joints during movement.\nWhen the joints are looked at individually, each joint can be classified by their main responsibility. Of course, every joint will have some overlap in roles, but each has a primary function.',
    bodyTwo:
      'Velmo Kindra will restore or ensure your movement, enormous advantage to help you to move better.',
  },
};

/** Scores have more dimensions than users see. */
export const neededDimensions: readonly string[] = ['MOBILITY', 'STRENGTH', 'STABILITY'];

/** The order of the findings. One of another part of the body is not shown. */
export const bodyPartsOrder: readonly string[] = [
  'Shoulders',
  'Trunk',
  'Hips & Pelvis',
  'Knees & Legs',
  'Ankles & Feet',
  'General',
];

/** The colour of a score, by the code that the service gives it. */
export const colorConstToColor: Readonly<Record<string, string | undefined>> = {
  RED: colors.wrong,
  GREEN: colors.correct,
  YELLOW: colors.vexa_mid,
};

interface GaugePlace {
  /** In heights of the drawn body. */
  topMulti: number;
  /** In widths of the window / 2.4. */
  leftMulti: number;
  /** The line from the gauge to the body runs to the right. */
  lineToTheRight: boolean;
}

/** Where on the body map the score of each part of the body stands. */
export const BodyPartIndicatorPositioning: Readonly<Record<string, GaugePlace | undefined>> = {
  SHOULDERS: {topMulti: 0.14, leftMulti: 0.14, lineToTheRight: true},
  TRUNK: {topMulti: 0.23, leftMulti: 1.3, lineToTheRight: false},
  ANKLES_AND_FEET: {topMulti: 0.83, leftMulti: 0.25, lineToTheRight: true},
  HIPS_AND_PELVIS: {topMulti: 0.43, leftMulti: 1.32, lineToTheRight: false},
  KNEES_AND_LEGS: {topMulti: 0.69, leftMulti: 1.32, lineToTheRight: false},
};

interface LabelPlace {
  bodyPart: string;
  /** In heights of the drawn body. */
  top: number;
  /** In widths of the window / 2.5. */
  left: number;
}

/** Where on the body map the findings are pointed out. */
export const BodyLabelPositioning: readonly LabelPlace[] = [
  {bodyPart: 'Shoulders', top: 0.14, left: 1.4},
  {bodyPart: 'Trunk', top: 0.25, left: 0.99},
  {bodyPart: 'Hips & Pelvis', top: 0.46, left: 0.95},
  {bodyPart: 'Knees & Legs', top: 0.66, left: 0.99},
  {bodyPart: 'Ankles & Feet', top: 0.86, left: 1.35},
];
