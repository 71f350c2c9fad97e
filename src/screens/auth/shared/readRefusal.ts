import {isAxiosError} from 'axios';
import {array, fallback, type InferOutput, object, optional, parse, string} from 'valibot';

const text = fallback(optional(string()), undefined);

/** What the backend says about a request that it did not fulfil. What it says oddly is left out. */
const answer = fallback(
  object({
    /** A code of the backend. */
    error: text,
    message: text,
    /** Which fields were wrong. */
    errors: fallback(optional(array(object({dataPath: string(), message: string()}))), undefined),
  }),
  {},
);

interface Refusal extends InferOutput<typeof answer> {
  /** None when there was no answer. */
  status?: number;
  /** What was asked for. */
  url?: string;
}

export function readRefusal(reason: unknown): Refusal {
  if (!isAxiosError(reason)) {
    return {};
  }
  const {response, config} = reason;
  return {...parse(answer, response?.data), status: response?.status, url: config?.url};
}
