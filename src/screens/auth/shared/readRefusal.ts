import {isAxiosError} from 'axios';
import {array, fallback, type InferOutput, object, optional, parse, string} from 'valibot';

const text = fallback(optional(string()), undefined);

/** The body of a refusal. Fields of the wrong type count as missing. */
const answer = fallback(
  object({
    /** The backend's error code. */
    error: text,
    message: text,
    /** The fields that were refused. */
    errors: fallback(optional(array(object({dataPath: string(), message: string()}))), undefined),
  }),
  {},
);

interface Refusal extends InferOutput<typeof answer> {
  /** Missing when there was no answer. */
  status?: number;
  /** Of the request. */
  url?: string;
}

export function readRefusal(reason: unknown): Refusal {
  if (!isAxiosError(reason)) {
    return {};
  }
  const {response, config} = reason;
  return {...parse(answer, response?.data), status: response?.status, url: config?.url};
}
