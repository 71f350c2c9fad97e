import {type InferOutput, looseObject, nullable, number, string, union} from 'valibot';
import {isPlainObject} from '@/utils/objects';
import {orMissing} from '@/utils/shapes';
import {ApiService} from '../ApiService';
import {type AnswerSchema, readAnswer} from '../readAnswer';

const text = orMissing(nullable(string()));

export const policyShape = looseObject({
  categoryName: text,
  policySlug: text,
  policyName: text,
  /** HTML */
  text,
});

const id = orMissing(union([string(), number()]));

export const pendingDecisionShape = looseObject({
  policyId: id,
  policy_id: id,
  flowId: id,
  /** Sent back with the decision as it came. */
  flow: orMissing(string()),
});

/** One text of the brand, such as its privacy policy. */
export type Policy = InferOutput<typeof policyShape>;

/** A policy that the user has yet to agree to. */
export type PendingConsentDecision = InferOutput<typeof pendingDecisionShape>;

/** An answer that is no list counts as an empty one, and what is no record is left out of it. */
const readList = <Schema extends AnswerSchema>(schema: Schema, answer: unknown) =>
  Array.isArray(answer) ? answer.filter(isPlainObject).map(item => readAnswer(schema, item)) : [];

export const getPolicies = async (params: {brand: string; locale: string}): Promise<Policy[]> =>
  readList(policyShape, await ApiService.get('/consent/policies', {params}));

/** The policies that the user has yet to agree to. */
export const getPendingConsentDecisions = async (params: {
  locale: string;
}): Promise<PendingConsentDecision[]> =>
  readList(pendingDecisionShape, await ApiService.get('/consent', {params}));

export const submitConsentDecision = (
  decision: object,
  params: {locale: string},
): Promise<unknown> => ApiService.post('/consent', decision, {params});
