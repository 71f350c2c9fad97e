import {settings} from '@/platform/settings';
import {Status} from './vocabulary';

/** The order in which tests are done. */
export const supported_tests_order = [
  'FULL_SQUAT',
  'SHOULDER_ROTATION',
  'TRUNK_FORWARD_FLEXION',
  'SINGLE_LEG_SQUAT',
  'CMJ',
] as const;

const ICON = `${settings.VEXA_CONTENT_BUCKET_URL}Images/FULL_SQUAT/demo.svg`;

/** Each set as its camera aspect and its side. */
const createTemplate = (
  testKey: string,
  testName: string,
  sets: readonly (readonly [string, string])[],
) => ({
  status: Status.NONE,
  testKey,
  testName,
  isSkipped: false,
  sets: sets.map(([cameraAspect, side]) => ({cameraAspect, side, status: Status.NONE, icon: ICON})),
});

export type ProgressTemplate = ReturnType<typeof createTemplate>;

// From these, testers put together the progress with which they begin.

/** Everybody does these tests. */
export const defaultAssessmentProgress = {
  FULL_SQUAT: createTemplate('FULL_SQUAT', 'Full Squat', [
    ['R', 'Any'],
    ['F', 'Any'],
    ['L', 'Any'],
  ]),
  SHOULDER_ROTATION: createTemplate(
    'SHOULDER_ROTATION',
    'Shoulder Internal and External Rotation',
    [
      ['R', 'R'],
      ['L', 'L'],
    ],
  ),
  TRUNK_FORWARD_FLEXION: createTemplate('TRUNK_FORWARD_FLEXION', 'Trunk Forward Flexion', [
    ['R', 'Any'],
  ]),
};

export const additionalTestsProgress = {
  CMJ: createTemplate('CMJ', 'Counter movement jump', [['R', 'Any']]),
  SINGLE_LEG_SQUAT: createTemplate('SINGLE_LEG_SQUAT', 'Single Leg Squat', [
    ['R', 'R'],
    ['F', 'R'],
    ['F', 'L'],
    ['L', 'L'],
  ]),
};
