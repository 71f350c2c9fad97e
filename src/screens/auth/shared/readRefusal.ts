import {isAxiosError} from 'axios';
import {array, fallback, type InferOutput, object, parse, string} from 'valibot';
import {orMissing} from '@/utils/shapes';

const text = orMissing(string());

/** The body of a refusal. Fields of the wrong type count as missing. */
const answer = fallback(
  object({
    /** The backend's error code. */
    error: text,
    message: text,
    /** The fields that were refused. */
    errors: orMissing(array(object({dataPath: string(), message: string()}))),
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
