import {isAxiosError} from 'axios';

/** What the backend says about a request that it did not fulfil. */
interface Refusal {
  /** None when there was no answer. */
  status?: number;
  /** What was asked for. */
  url?: string;
  /** A code of the backend. */
  error?: string;
  message?: string;
  /** Which fields were wrong. */
  errors?: {dataPath: string; message: string}[];
}

export function readRefusal(reason: unknown): Refusal {
  if (!isAxiosError<Pick<Refusal, 'error' | 'message' | 'errors'>>(reason)) {
    return {};
  }
  const {response, config} = reason;
  return {
    ...response?.data,
    status: response?.status,
    url: config?.url,
  };
}
