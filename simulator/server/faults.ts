import * as v from 'valibot';

const FaultSchema = v.strictObject({
  /** Answers with this and with `body`, in place of doing anything. */
  status: v.optional(v.pipe(v.number(), v.minValue(200), v.maxValue(599))),
  body: v.optional(v.unknown()),
  /** How much longer the answer is on its way, in ms. */
  delay: v.optional(v.number()),
  /** The connection breaks before the request arrives. */
  isLost: v.optional(v.boolean()),
  /** The server does its work, and then the connection breaks. */
  isAnswerLost: v.optional(v.boolean()),
  /** The server never answers. */
  isStalled: v.optional(v.boolean()),
  /** Only the next request meets the fault; else every one until somebody ends it. */
  isOnce: v.optional(v.boolean()),
});

/** What goes wrong with a request. */
export type Fault = v.InferOutput<typeof FaultSchema>;

/** By "METHOD /path" as the app names its requests to the backend, or "*" for every request. */
export type Faults = Record<string, Fault>;

export const readFaults = (body: unknown): Faults =>
  v.parse(v.record(v.string(), FaultSchema), body);
