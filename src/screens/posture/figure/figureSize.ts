import {calcHeight, calcWidth} from '@/utils/sizeUtils';

/** Of the large ring, in points. */
export const RING_SIZE = Math.round(Math.min(calcWidth(240), calcHeight(240)));
export const RING_WIDTH = Math.round((RING_SIZE * 14) / 240);
/** Of the figure inside it. */
export const FIGURE_SIZE = RING_SIZE - 2 * RING_WIDTH;
