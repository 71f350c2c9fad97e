import {fallback, type InferOutput, looseObject, picklist, record, string} from 'valibot';
import {readAnswer} from '@/services/api/readAnswer';
import {orMissing} from '@/utils/shapes';
import {Status} from '../constants/vocabulary';

const {SUCCESSFUL, FAILED, PROCESSING} = Status;

/** Whatever else the service says means that it is still at work. */
const verdict = fallback(picklist([SUCCESSFUL, FAILED, PROCESSING]), PROCESSING);

const testStatus = looseObject({
  status: verdict,
  /** By the set's side and camera aspect: "Any_R". */
  recordings: fallback(record(string(), looseObject({status: verdict})), {}),
});

const assessmentStatus = record(string(), orMissing(testStatus));

/** How far the analysis of the open assessment has come, by test key. */
export type AssessmentStatusResponse = InferOutput<typeof assessmentStatus>;

/** A refusal holds no test. */
export const readAssessmentStatus = (reply: unknown): AssessmentStatusResponse =>
  readAnswer(assessmentStatus, reply);
