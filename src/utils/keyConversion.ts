import {isPlainObject} from './objects';

/** Which way a value travels: to the backend (snake_case) or to the app (camelCase). */
export enum EndpointType {
  REQUEST,
  RESPONSE,
}

type RenameKey = (key: string) => string;

const toSnakeCase: RenameKey = key =>
  key
    .split(/(?=[A-Z])/)
    .join('_')
    .toLowerCase();

const toCamelCase: RenameKey = key => {
  if (key !== '' && !Number.isNaN(Number(key))) {
    return key;
  }
  const joined = key.replace(/[_\-\s]+(.)?/g, (_, next: string = '') => next.toUpperCase());
  return joined.charAt(0).toLowerCase() + joined.slice(1);
};

const inBothCases = (keys: string[]) => keys.flatMap(key => [toSnakeCase(key), key]);

const PROGRAM_CODE_KEYS = inBothCases(['MSK', 'ZNT', 'PST']);

/** Keys of the user record that keep their names on the way to the backend and back. */
export const NON_CONVERTIBLE_USER_KEYS = [
  ...inBothCases(['postureSettings', 'postureGoalTraining', 'pairedDevices', 'activityLevel']),
  ...PROGRAM_CODE_KEYS,
];

function convertKeys(data: unknown, rename: RenameKey, excludedKeys: readonly string[]): unknown {
  if (Array.isArray(data)) {
    return data.map(item => convertKeys(item, rename, excludedKeys));
  }
  if (!isPlainObject(data)) {
    return data;
  }
  const entries = Object.entries(data).map(([key, value]) => {
    if (!excludedKeys.includes(key)) {
      return [rename(key), convertKeys(value, rename, excludedKeys)];
    }
    // The backend only stores what lies inside of an excluded key, and some of its keys are sensor
    // ids. A program's code is the exception: the backend writes the record behind it.
    return [
      key,
      PROGRAM_CODE_KEYS.includes(key) ? convertKeys(value, rename, excludedKeys) : value,
    ];
  });
  return Object.fromEntries(entries);
}

export const toSnakeCaseKeys = (data: unknown) => convertKeys(data, toSnakeCase, []);
export const toCamelCaseKeys = (data: unknown) => convertKeys(data, toCamelCase, []);

/** A converted copy of the data; excluded keys keep their names and what is stored in them. */
export function convertEndpointKeys(
  data: unknown,
  excludedKeys: readonly string[],
  type: EndpointType,
): unknown {
  const rename = type === EndpointType.REQUEST ? toSnakeCase : toCamelCase;
  return convertKeys(data, rename, excludedKeys);
}

/** Applies `toSnakeCaseKeys` or `toCamelCaseKeys`. */
export const convertDataKeys = <Result>(data: unknown, converter: (data: unknown) => Result) =>
  converter(data);
