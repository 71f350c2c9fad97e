/** "#1a2b3c" becomes [26, 43, 60]. */
export const colorToNum = (color: string): number[] =>
  (color.slice(1).match(/..?/g) ?? []).map(pair => Number.parseInt(pair, 16));

/** The number at share t of the way from a to b, as two hexadecimal digits. */
export const numberBetween = (a: number, b: number, t: number): string =>
  Math.round(a + (b - a) * t)
    .toString(16)
    .padStart(2, '0');

/** The colour at share t of the way between two, without the leading "#". */
export const interpolateColor = (
  from: readonly number[],
  to: readonly number[],
  t: number,
): string => from.map((value, index) => numberBetween(value, to[index] ?? value, t)).join('');
