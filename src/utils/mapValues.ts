/** A new record with the same keys; each value is made from the old one. */
export function mapValues<Key extends string, Value, Result>(
  record: Readonly<Record<Key, Value>>,
  makeValue: (value: Value, key: Key) => Result,
): Record<Key, Result> {
  const result = {} as Record<Key, Result>;
  for (const key in record) {
    result[key] = makeValue(record[key], key);
  }
  return result;
}
