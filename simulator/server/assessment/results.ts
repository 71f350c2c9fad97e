import {randomBytes} from 'node:crypto';
import type {AssessmentResult, ScoreValue} from '../../../src/assessment/service/results.ts';

/** As the service's database makes them: 24 hexadecimal digits. */
export const createId = (): string => randomBytes(12).toString('hex');

interface Score {
  key: string;
  /** 0 to 10, in the first assessment. */
  first: number;
  /** How much each further assessment adds. */
  gain: number;
}

const DIMENSIONS: readonly Score[] = [
  {key: 'MOBILITY', first: 5.4, gain: 0.8},
  {key: 'STRENGTH', first: 6.6, gain: -0.3},
  {key: 'STABILITY', first: 3.1, gain: 0},
  {key: 'PERFORMANCE', first: 6.2, gain: 0.4},
  {key: 'TECHNIQUE', first: 7.4, gain: 0.2},
];

const BODY_PARTS: readonly Score[] = [
  {key: 'SHOULDERS', first: 4.6, gain: 0.9},
  {key: 'TRUNK', first: 6.1, gain: 0.5},
  {key: 'HIPS_AND_PELVIS', first: 3.2, gain: 0.3},
  {key: 'KNEES_AND_LEGS', first: 7.2, gain: -0.4},
  {key: 'ANKLES_AND_FEET', first: 8.3, gain: 0},
];

interface Finding {
  key: string;
  /** The set that shows it best; one finding has none. */
  picture?: string;
  title: string;
  body_part: string;
  why: string[];
  description: string[];
  consequences: string;
}

const FINDINGS: readonly Finding[] = [
  {
    key: 'EXTERNAL SHOULDER',
    picture: 'SHOULDER_ROTATION/R_R.svg',
    title: 'Your shoulders turn out less than they could',
    body_part: 'Shoulders',
    why: [
      'Your right hand stops before it points straight up.',
      'Your left shoulder lifts to help the arm along.',
    ],
    description: ['SHOULDER_ROTATION: External rotation (right)'],
    consequences: 'Reaching up or behind you can strain your neck and your upper back.',
  },
  {
    key: 'ANTERIOR STABILITY 1',
    picture: 'FULL_SQUAT/Any_R.svg',
    title: 'Your trunk gives way when you squat',
    body_part: 'Trunk',
    why: ['Your lower back arches on the way down.'],
    description: ['FULL_SQUAT: Trunk angle'],
    consequences:
      'Your lower back does work that belongs to your belly.\r\nLifting things feels heavier than it is.',
  },
  {
    key: 'HAMSTRING MOBILITY',
    picture: 'TRUNK_FORWARD_FLEXION/Any_R.svg',
    title: 'The back of your thighs is tight',
    body_part: 'Trunk',
    why: ['Your fingertips stay far from your toes.', 'Your back rounds before your hips bend.'],
    description: ['TRUNK_FORWARD_FLEXION: Distance to the floor'],
    consequences: 'Bending down pulls on your lower back.',
  },
  {
    key: 'HIP FLEXOR MOBILITY',
    picture: 'FULL_SQUAT/Any_L.svg',
    title: 'Your hips are stiff in front',
    body_part: 'Hips & Pelvis',
    why: [
      'Your pelvis tips forward while you stand.',
      'Your hips stay above your knees in the squat.',
    ],
    description: ['FULL_SQUAT: Hip angle (left)', 'FULL_SQUAT: Hip angle (right)'],
    consequences: 'Long hours of sitting make your lower back ache sooner.',
  },
  {
    key: 'ECC QUADRICEPS',
    picture: 'SINGLE_LEG_SQUAT/R_R.svg',
    title: 'Your thighs could brake more strongly',
    body_part: 'Knees & Legs',
    why: ['You sink faster in the last third of the squat.'],
    description: ['FULL_SQUAT: Speed on the way down'],
    consequences: 'Your knees take the load on stairs and downhill.',
  },
  {
    key: 'ANKLE STABILITY',
    picture: 'FULL_SQUAT/Any_F.svg',
    title: 'Your feet roll inwards',
    body_part: 'Ankles & Feet',
    why: ['Your arches flatten as you go down.', 'Your heels lift at the lowest point.'],
    description: ['FULL_SQUAT: Ankle angle (left)'],
    consequences: '',
  },
  {
    key: 'JUMP TECHNIQUE 1',
    title: 'Both sides of your body don’t work alike',
    body_part: 'General',
    why: ['You lean to your right side in every movement.'],
    description: ['CMJ: Jump Height (right)'],
    consequences: 'One side tires before the other.',
  },
];

const round = (value: number): number => Math.round(value * 100) / 100;

const toColor = (value: number): string => {
  if (value < 4) {
    return 'RED';
  }
  return value < 7 ? 'YELLOW' : 'GREEN';
};

const createValue = (value: number): ScoreValue => {
  const kept = round(Math.min(10, Math.max(0, value)));
  const color = toColor(kept);
  const pct = Math.max(1, Math.round(kept * 10));
  return {value: kept, value_color: color, pct, pct_color: color, comparison: undefined};
};

const createScores = (scores: readonly Score[], earlierAssessments: number) =>
  scores.map(({key, first, gain}, index) => ({
    _id: createId(),
    key,
    ...(scores === DIMENSIONS && {order: (index + 1) * 10}),
    value: createValue(first + gain * earlierAssessments),
  }));

/** The right side is a little better than the left one. */
const SIDES = {left: -0.4, right: 0.4, total: 0};

/** What was measured, and what it is worth, for each part of the body in each dimension. */
const createMeasurements = (earlierAssessments: number) => {
  const groups = BODY_PARTS.flatMap(({key: body_part, first, gain}) =>
    DIMENSIONS.map(({key: dimension}) => ({
      body_part,
      dimension,
      score: first + gain * earlierAssessments,
    })),
  );
  const measure = (toValue: (score: number) => object) =>
    groups.map(({score, ...group}) => ({
      _id: createId(),
      ...group,
      values: Object.entries(SIDES).map(([side, difference]) => ({
        _id: createId(),
        side,
        ...toValue(score + difference),
      })),
    }));
  return {
    metrics: measure(score => ({value: round(score * 9), value_color: toColor(score)})),
    totals: measure(createValue),
  };
};

interface ResultOptions {
  battery: string;
  /** ms; a few old assessments have lost it. */
  date?: number;
  /** How many assessments the user had before. */
  earlierAssessments: number;
  /** Address of the folder with the media. */
  media: string;
}

/** What the analysis of an assessment finds: better from time to time, and worse in places. */
export const createResult = ({
  battery,
  date,
  earlierAssessments,
  media,
}: ResultOptions): AssessmentResult => ({
  _id: createId(),
  __v: 0,
  battery,
  assessment_date: date === undefined ? undefined : new Date(date).toISOString(),
  findings: FINDINGS.map(({picture, ...finding}) => ({
    _id: createId(),
    ...finding,
    image: picture && `${media}/${picture}`,
  })),
  scores: {
    _id: createId(),
    dimensions: createScores(DIMENSIONS, earlierAssessments),
    body_parts: createScores(BODY_PARTS, earlierAssessments),
  },
  ...createMeasurements(earlierAssessments),
});

/** The scores of one assessment, each with how much it is above that of another one. */
export const compareResults = (
  result: AssessmentResult,
  other: AssessmentResult,
): AssessmentResult => {
  const compare = (name: 'dimensions' | 'body_parts') =>
    result.scores[name].map(score => {
      const before = other.scores[name].find(({key}) => key === score.key);
      const comparison = before && round(score.value.value - before.value.value);
      return {...score, value: {...score.value, comparison}};
    });
  return {
    ...result,
    scores: {
      ...result.scores,
      dimensions: compare('dimensions'),
      body_parts: compare('body_parts'),
    },
  };
};
