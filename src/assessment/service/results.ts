import {
  check,
  fallback,
  type InferOutput,
  looseObject,
  nullable,
  number,
  pipe,
  string,
} from 'valibot';
import {readAnswer} from '@/services/api/readAnswer';
import {toLocalDate} from '@/utils/dateUtils';
import {listOf, orMissing} from '@/utils/shapes';

const scoreEntry = looseObject({
  /** "MOBILITY", "TRUNK" */
  key: string(),
  value: looseObject({
    /** 0 to 10 */
    value: number(),
    /** "RED", "YELLOW" or "GREEN" */
    value_color: string(),
    /** How much better it is than in the assessment that it was compared with. */
    comparison: orMissing(number()),
  }),
});

const finding = looseObject({
  key: string(),
  title: string(),
  /** As the user reads it: "Hips & Pelvis". */
  body_part: string(),
  why: fallback(listOf(string()), []),
  consequences: fallback(string(), ''),
  image: orMissing(string()),
});

const scores = looseObject({
  dimensions: fallback(listOf(scoreEntry), []),
  body_parts: fallback(listOf(scoreEntry), []),
});

const isDate = (text: string): boolean => !Number.isNaN(toLocalDate(text).getTime());

/** What the service found in one assessment. Its keys stay in snake case. */
const assessmentResult = looseObject({
  /** The service's name for an assessment; here its id. */
  battery: string(),
  /** ISO time */
  assessment_date: orMissing(pipe(string(), check(isDate))),
  findings: fallback(listOf(finding), []),
  scores,
});

export type ScoreEntry = InferOutput<typeof scoreEntry>;
export type ScoreValue = ScoreEntry['value'];
export type AssessmentFinding = InferOutput<typeof finding>;
export type AssessmentScores = InferOutput<typeof scores>;
export type AssessmentResult = InferOutput<typeof assessmentResult>;

// These throw for an answer of another shape, such as a refusal.

export const readAssessmentResult = (reply: unknown): AssessmentResult =>
  readAnswer(assessmentResult, reply);

/** Null when the latest assessment has no results. */
export const readLatestResult = (reply: unknown): AssessmentResult | null =>
  readAnswer(nullable(assessmentResult), reply);

/** Newest first. */
export const readAssessmentResults = (reply: unknown): AssessmentResult[] =>
  readAnswer(listOf(assessmentResult), reply);
