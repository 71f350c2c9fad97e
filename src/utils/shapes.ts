import {
  array,
  fallback,
  type GenericSchema,
  optional,
  pipe,
  safeParse,
  transform,
  unknown,
} from 'valibot';

// For data from outside: a damaged part counts as missing and spoils nothing else.

/** A field that is missing or of another shape is undefined. */
export const orMissing = <Schema extends GenericSchema>(schema: Schema) =>
  fallback(optional(schema), undefined);

/** A list without the items of another shape. */
export const listOf = <Schema extends GenericSchema>(schema: Schema) =>
  pipe(
    array(unknown()),
    transform(items =>
      items.flatMap(item => {
        const {success, output} = safeParse(schema, item);
        return success ? [output] : [];
      }),
    ),
  );
