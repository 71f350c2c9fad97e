/** "MOBILITY" becomes "Mobility". */
export const upperCaseToTitle = (text: string): string =>
  text.charAt(0) + text.slice(1).toLowerCase();

/** "HIPS_AND_PELVIS" becomes " Hips & Pelvis". Reports know the titles with the space in front. */
export const screamingSnakeCaseToTitle = (text: string): string =>
  text
    .split('_')
    .map(part => (part === 'AND' ? ' &' : ` ${upperCaseToTitle(part)}`))
    .join('');

/** Halves go up, also below zero. */
export const round = (value: number, decimals = 0): number =>
  Math.round(value * 10 ** decimals) / 10 ** decimals;
