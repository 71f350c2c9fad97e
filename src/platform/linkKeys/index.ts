import type {LinkKeys} from './types';

/** Phones reach the links of a text through the screen reader. */
export const linkKeys: LinkKeys = () => ({});
