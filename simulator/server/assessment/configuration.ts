/*
 * Builds the script of an assessment from a fixed table of tests: for each test its instructions
 * and sets, and for each set five timed screens with their texts and media. Data runs from the
 * table through the builder of a test to the builder of screens, with the media folder's address
 * handed down to prefix each file. A full configuration filters whole tests, while a redo narrows
 * the sets within each test and then reshapes them. Nothing here changes after loading, so each
 * call builds its answer from the same constants.
 */
import type {
  AssessmentConfig,
  AssessmentScreenConfig,
  AssessmentSetConfig,
  AssessmentTestConfig,
  ScreenContentItem,
} from '../../../src/assessment/configuration/assessmentConfig.ts';

/**
 * The test key does three jobs: it names the media folder, selects additional tests and identifies
 * a test when failed sets are looked up. Changing one means changing all of these together.
 */
interface Test {
  testKey: string;
  testName: string;
  textInstruction: string;
  reps: number;
  /** How long each set is filmed. */
  seconds: number;
  /** Side and camera aspect, in the order in which they are filmed. */
  sets: readonly (readonly [side: string, cameraAspect: CameraAspect])[];
  /** Only users do it who feel up to it. */
  isAdditional?: boolean;
}

/**
 * Each letter needs an entry in the table of aspects, from which the screens take their wording
 * and sound.
 */
type CameraAspect = 'R' | 'F' | 'L';

/**
 * The order of tests and sets here is the order in the configuration, since later steps filter but
 * don't sort. Side and aspect are independent: ['L', 'F'] is the left leg seen from the front, and
 * its files are named "L_F".
 */
const TESTS: readonly Test[] = [
  {
    testKey: 'FULL_SQUAT',
    testName: 'Full Squat',
    textInstruction:
      'Stand with your feet as wide as your shoulders and stretch your arms forward.\nSquat as low as you comfortably can, heels on the floor, and stand up again.',
    reps: 4,
    seconds: 16,
    sets: [
      ['Any', 'R'],
      ['Any', 'F'],
      ['Any', 'L'],
    ],
  },
  {
    testKey: 'SHOULDER_ROTATION',
    testName: 'Shoulder Internal and External Rotation',
    textInstruction:
      'Lift your elbow to the height of your shoulder and bend it.\nTurn your hand up and then down, as far as it goes. Your upper arm stays where it is.',
    reps: 4,
    seconds: 20,
    sets: [
      ['R', 'R'],
      ['L', 'L'],
    ],
  },
  {
    testKey: 'TRUNK_FORWARD_FLEXION',
    testName: 'Trunk Forward Flexion',
    textInstruction:
      'Keep your legs straight.\nRoll down slowly, hands towards your toes, and come up again.',
    reps: 3,
    seconds: 20,
    sets: [['Any', 'R']],
  },
  {
    testKey: 'SINGLE_LEG_SQUAT',
    testName: 'Single Leg Squat',
    textInstruction:
      'Stand on one leg.\nBend your knee as far as you feel safe, and stand up again.',
    reps: 5,
    seconds: 20,
    sets: [
      ['L', 'L'],
      ['L', 'F'],
      ['R', 'F'],
      ['R', 'R'],
    ],
    isAdditional: true,
  },
  {
    testKey: 'CMJ',
    testName: 'Countermovement Jump',
    textInstruction:
      'Swing your arms back and bend your knees.\nJump as high as you can, and land softly.',
    reps: 1,
    seconds: 7,
    sets: [['Any', 'R']],
    isAdditional: true,
  },
];

/** Whoever turns left shows the camera their right side. */
const ASPECTS = {
  R: {side: 'Right Side', turn: 'Turn Left', sound: 'turnLeft'},
  F: {side: 'Front Side', turn: 'Turn Front', sound: 'turnFront'},
  L: {side: 'Left Side', turn: 'Turn Right', sound: 'turnRight'},
} as const;

const SECONDS_OF_DEMO = 10;
const ORANGE = '#F57C00';
const WHITE = '#fff';

/**
 * White unless a colour is given; orange marks the words that stand out on a screen, such as the
 * side or "Complete".
 */
const text = (content: string, textColor = WHITE, withExtraSpace = false): ScreenContentItem => ({
  contentType: 'text',
  content,
  textColor,
  withExtraSpace,
});

/**
 * Here the content is the address of an SVG file, not words to show, and the colour is null.
 */
const picture = (content: string): ScreenContentItem => ({
  contentType: 'svg',
  content,
  textColor: null,
  withExtraSpace: false,
});

/**
 * Spread first into each screen, so that a slot without content is null instead of absent, and
 * whatever the screen sets itself wins.
 */
const EMPTY = {topContent: null, middleContent: null, bottomContent: null};

/**
 * Shared by the first two screens of each set, so treat the array as read-only.
 */
const GET_INTO_POSITION = [text('Get into position')];

/** The media of a test lie in a folder of its name, those of all tests in "UNIVERSAL". */
const createScreens = (
  {testKey, testName, reps, seconds}: Test,
  [side, cameraAspect]: Test['sets'][number],
  isLast: boolean,
  media: string,
): AssessmentScreenConfig[] => {
  // The wording follows the camera aspect alone. For the set ['L', 'F'] the screens say "Front
  // Side" and "Turn Front", and the body side shows up only in file names.
  const aspect = ASPECTS[cameraAspect];
  const repetitions = text(`${reps} X Reps`);
  // Base of the screens around the filming. Fields written after the spread override it, as the
  // "Done" screen does to hide the navigation bar.
  const general = {...EMPTY, screenType: 'general', isBlur: true, withNavBar: true};
  // The order is the course of a set: announce it, tell the user to turn, count down, record,
  // confirm. Only the recording's length depends on the test, so a set of FULL_SQUAT takes 3 + 2 +
  // 5 + 16 + 1 = 27 seconds.
  return [
    {
      ...general,
      durationInSec: 3,
      middleContent: [text(aspect.side, ORANGE, true), text(testName), repetitions],
      bottomContent: GET_INTO_POSITION,
      asset: {audio: `${media}/${testKey}/${side}_${cameraAspect}.mp3`},
    },
    {
      ...general,
      durationInSec: 2,
      middleContent: [text(aspect.turn, ORANGE)],
      bottomContent: GET_INTO_POSITION,
      asset: {audio: `${media}/UNIVERSAL/${aspect.sound}.mp3`},
    },
    {
      ...EMPTY,
      screenType: 'lottie',
      durationInSec: 5,
      isBlur: false,
      withNavBar: true,
      asset: {
        audio: `${media}/UNIVERSAL/countdown.mp3`,
        loop: `${media}/${testKey}/${side}_${cameraAspect}.json`,
      },
    },
    {
      ...EMPTY,
      screenType: 'recording',
      durationInSec: seconds,
      isBlur: false,
      withNavBar: false,
      topContent: [repetitions],
    },
    isLast
      ? {
          ...general,
          durationInSec: 1,
          middleContent: [
            {
              ...picture(`${media}/${testKey}/demo.svg`),
              compose: {
                subSvg: `${media}/UNIVERSAL/testComplete.svg`,
                indicatorPlacement: 'top_right',
              },
            },
            text(testName),
            text('Complete', ORANGE),
          ],
          asset: {audio: `${media}/UNIVERSAL/testComplete.mp3`},
        }
      : {
          ...general,
          withNavBar: false,
          durationInSec: 1,
          topContent: [repetitions],
          middleContent: [picture(`${media}/UNIVERSAL/done.svg`), text('Done')],
          asset: {audio: `${media}/UNIVERSAL/done.mp3`},
        },
  ];
};

/**
 * The sets may be narrowed for a redo. The closing "Complete" screen goes to the last set that was
 * passed in, so a shortened test still ends properly.
 */
const createTest = (test: Test, media: string, sets = test.sets): AssessmentTestConfig => ({
  testKey: test.testKey,
  testName: test.testName,
  testInstructions: {
    textInstruction: test.textInstruction,
    asset: {
      icon: `${media}/${test.testKey}/demo.svg`,
      loop: `${media}/${test.testKey}/demo.json`,
      audio: `${media}/${test.testKey}/demo.mp3`,
    },
    demoDuration: SECONDS_OF_DEMO,
    numOfSets: test.sets.length,
    numOfReps: test.reps,
  },
  sets: sets.map((set, index) => ({
    side: set[0],
    cameraAspect: set[1],
    icon: `${media}/${test.testKey}/${set.join('_')}.svg`,
    skippedIcon: `${media}/${test.testKey}/${set.join('_')}_skipped.svg`,
    screens: createScreens(test, set, index === sets.length - 1, media),
  })),
});

/** The tests that everybody does, and the additional ones that were asked for. */
export const createConfiguration = (
  /** Address of the folder with the media. */
  media: string,
  additionalTests: readonly unknown[] = [],
): AssessmentConfig =>
  TESTS.filter(({isAdditional, testKey}) => !isAdditional || additionalTests.includes(testKey)).map(
    test => createTest(test, media),
  );

/** A redo names each medium of a screen, also those that it lacks, and has no pictures of its sets. */
const toRedoSet = ({side, cameraAspect, screens}: AssessmentSetConfig): AssessmentSetConfig => ({
  side,
  cameraAspect,
  screens: screens.map(screen => ({
    ...screen,
    asset: {icon: null, loop: null, audio: null, ...screen.asset},
  })),
});

/** Only the sets that have failed, and only the tests that have any. */
export const createRedoConfiguration = (
  media: string,
  hasFailed: (testKey: string, set: string) => boolean,
): AssessmentConfig =>
  TESTS.flatMap(test => {
    // Joining gives names like "Any_R", the form in which the service stores the set of a
    // recording; a different separator would match no failure. Filtering keeps the filming order.
    const sets = test.sets.filter(set => hasFailed(test.testKey, set.join('_')));
    // If only Any_R and Any_F of FULL_SQUAT have failed, Any_F is now the last set and gets the
    // "Complete" screen, although Any_L ends the full test.
    const repeated = createTest(test, media, sets);
    // A test without failed sets yields an empty array, which flatMap removes, so the
    // configuration is empty when nothing has failed.
    return sets.length > 0 ? [{...repeated, sets: repeated.sets.map(toRedoSet)}] : [];
  });
