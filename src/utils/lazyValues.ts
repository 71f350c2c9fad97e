/** Like `mapValues`, but each value is made when somebody first reads it. */
export function lazyValues<Key extends string, Value, Result>(
  record: Readonly<Record<Key, Value>>,
  makeValue: (value: Value, key: Key) => Result,
): Readonly<Record<Key, Result>> {
  const result = {} as Record<Key, Result>;
  for (const key in record) {
    Object.defineProperty(result, key, {
      configurable: true,
      enumerable: true,
      get: () => {
        const value = makeValue(record[key], key);
        Object.defineProperty(result, key, {value, enumerable: true});
        return value;
      },
    });
  }
  return result;
}
