import {type BaseIssue, type BaseSchema, getDotPath, type InferOutput, safeParse} from 'valibot';

export type AnswerSchema = BaseSchema<unknown, unknown, BaseIssue<unknown>>;

/**
 * Checks what the server has answered. An answer of the wrong shape is a failed request. The error
 * names the field alone: values can be personal.
 */
export function readAnswer<Schema extends AnswerSchema>(
  schema: Schema,
  answer: unknown,
): InferOutput<Schema> {
  const {success, output, issues} = safeParse(schema, answer, {abortEarly: true});
  if (success) {
    return output;
  }
  const field = getDotPath(issues[0]);
  throw new Error(`Unexpected answer of the server${field ? `: ${field}` : ''}`);
}
