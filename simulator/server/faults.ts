import {
  boolean,
  type InferOutput,
  maxValue,
  minValue,
  number,
  optional,
  parse,
  pipe,
  record,
  strictObject,
  string,
  unknown,
} from 'valibot';

const FaultSchema = strictObject({
  /** Answers with this and with `body`, in place of doing anything. */
  status: optional(pipe(number(), minValue(200), maxValue(599))),
  body: optional(unknown()),
  /** Of that answer; JSON unless given. */
  contentType: optional(string()),
  /** How much longer the answer is on its way, in ms. */
  delay: optional(number()),
  /** The connection breaks before the request arrives. */
  isLost: optional(boolean()),
  /** The server does its work, and then the connection breaks. */
  isAnswerLost: optional(boolean()),
  /** The server never answers. */
  isStalled: optional(boolean()),
  /** Only the next request meets the fault; else every one until somebody ends it. */
  isOnce: optional(boolean()),
});

/** What goes wrong with a request. */
export type Fault = InferOutput<typeof FaultSchema>;

/** By "METHOD /path" as the app names its requests to the backend, or "*" for every request. */
export type Faults = Record<string, Fault>;

export const readFaults = (body: unknown): Faults => parse(record(string(), FaultSchema), body);
