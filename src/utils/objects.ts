export type PlainObject = Record<string, unknown>;

/** An object as JSON knows it: no list, no date, no instance of a platform class. */
export function isPlainObject(value: unknown): value is PlainObject {
  if (typeof value !== 'object' || value === null) {
    return false;
  }
  const prototype = Object.getPrototypeOf(value);
  return prototype === null || Object.getPrototypeOf(prototype) === null;
}

export function omit<Source extends object, Key extends keyof Source>(
  source: Source,
  keys: readonly Key[],
): Omit<Source, Key> {
  const copy = {...source};
  for (const key of keys) {
    delete copy[key];
  }
  return copy;
}

/** Only the named keys. One that the source lacks is there without a value. */
export function pick<Source extends object, Key extends keyof Source>(
  source: Source,
  keys: readonly Key[],
): Pick<Source, Key> {
  const copy = {} as Pick<Source, Key>;
  for (const key of keys) {
    copy[key] = source[key];
  }
  return copy;
}

/** Lifts nested fields to the top level: `b` inside of `a` becomes `a_b`. Lists stay values. */
export function flattenObject(
  source: PlainObject,
  prefix = '',
  result: PlainObject = {},
): PlainObject {
  for (const [key, value] of Object.entries(source)) {
    const path = prefix ? `${prefix}_${key}` : key;
    if (isPlainObject(value)) {
      flattenObject(value, path, result);
    } else {
      result[path] = value;
    }
  }
  return result;
}

/** Finds the named keys at any depth and visits each member of their values. */
export function recursiveSearch(
  tree: object,
  keys: readonly string[],
  visit: (member: unknown) => void,
): void {
  for (const [key, value] of Object.entries(tree)) {
    if (typeof value !== 'object' || value === null) {
      continue;
    }
    if (keys.includes(key)) {
      for (const member of Object.values(value)) {
        if (member !== null && member !== undefined) {
          visit(member);
        }
      }
    } else {
      recursiveSearch(value, keys, visit);
    }
  }
}
