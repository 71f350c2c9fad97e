import {mapValues} from '@/utils/mapValues';
import {isPlainObject} from '@/utils/objects';

/** The same lists and records with every value in them as a text. */
export function convertToStrings(value: unknown): unknown {
  if (Array.isArray(value)) {
    return value.map(convertToStrings);
  }
  return isPlainObject(value) ? mapValues(value, convertToStrings) : String(value);
}
