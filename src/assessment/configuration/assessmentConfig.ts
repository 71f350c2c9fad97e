import {
  array,
  boolean,
  fallback,
  type InferOutput,
  looseObject,
  nonEmpty,
  nullish,
  number,
  pipe,
  string,
} from 'valibot';
import {readAnswer} from '@/services/api/readAnswer';
import {orMissing} from '@/utils/shapes';

// What to film, as the assessment service sends it. Addresses are those of media files.

/** One line of a screen's texts and pictures. */
const screenContentItem = looseObject({
  /** One of `VexaContentType`; whatever is no text is a picture. */
  contentType: string(),
  /** The text, or the picture's address. */
  content: string(),
  textColor: nullish(string()),
  /** Leaves a larger gap below a text. */
  withExtraSpace: fallback(boolean(), false),
  /** A badge over a picture. */
  compose: orMissing(
    looseObject({
      /** The badge's address. */
      subSvg: string(),
      /** One of `IndicatorPlacementType`. */
      indicatorPlacement: string(),
    }),
  ),
});

const screenContent = nullish(array(screenContentItem));

const screenConfig = looseObject({
  /** One of `VexaScreenType`. */
  screenType: string(),
  durationInSec: number(),
  /** Blurs the camera's picture. */
  isBlur: fallback(boolean(), false),
  /** Shows the bar from which the assessment can be left. */
  withNavBar: fallback(boolean(), false),
  topContent: screenContent,
  middleContent: screenContent,
  bottomContent: screenContent,
  asset: nullish(
    looseObject({
      /** A sound, played once. */
      audio: nullish(string()),
      /** A Lottie animation. */
      loop: nullish(string()),
    }),
  ),
});

const setConfig = looseObject({
  /** From where the body is seen: "R" right, "F" front, "L" left. */
  cameraAspect: string(),
  /** Which side of the body is tested: "L", "R" or "Any". */
  side: string(),
  icon: orMissing(string()),
  /** Takes the icon's place when the user has skipped the test. */
  skippedIcon: orMissing(string()),
  screens: pipe(array(screenConfig), nonEmpty()),
});

const testInstructions = looseObject({
  textInstruction: fallback(string(), ''),
  asset: looseObject({
    icon: orMissing(string()),
    /** A Lottie animation. */
    loop: orMissing(string()),
    /** The spoken instructions. */
    audio: orMissing(string()),
  }),
  /** Seconds */
  demoDuration: number(),
  /** For display only: a redo can have fewer sets. */
  numOfSets: number(),
  numOfReps: number(),
});

const testConfig = looseObject({
  testKey: pipe(string(), nonEmpty()),
  testName: string(),
  testInstructions,
  sets: pipe(array(setConfig), nonEmpty()),
});

const assessmentConfig = pipe(array(testConfig), nonEmpty());

export type ScreenContentItem = InferOutput<typeof screenContentItem>;
export type AssessmentScreenConfig = InferOutput<typeof screenConfig>;
export type AssessmentSetConfig = InferOutput<typeof setConfig>;
export type TestInstructions = InferOutput<typeof testInstructions>;
export type AssessmentTestConfig = InferOutput<typeof testConfig>;
/** The tests in the order in which they are done. There is at least one. */
export type AssessmentConfig = InferOutput<typeof assessmentConfig>;

// These throw for an answer of another shape, such as a refusal.

export const readAssessmentConfig = (reply: unknown): AssessmentConfig =>
  readAnswer(assessmentConfig, reply);

/** Empty when the service wants nothing filmed again. */
export const readRedoConfig = (reply: unknown): AssessmentTestConfig[] =>
  readAnswer(array(testConfig), reply);
