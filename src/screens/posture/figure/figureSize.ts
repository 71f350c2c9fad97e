import {SCREEN_HEIGHT} from '@/constants/appConstants';
import {calcWidth} from '@/utils/sizeUtils';

/** What stands above and below the ring, in points: a low screen still shows the controls. */
const SURROUNDINGS = 430;
const SMALLEST_RING = 130;

/** Of the large ring, in points. */
export const RING_SIZE = Math.round(
  Math.min(calcWidth(240), Math.max(SCREEN_HEIGHT - SURROUNDINGS, SMALLEST_RING)),
);
export const RING_WIDTH = Math.round((RING_SIZE * 14) / 240);
/** Of the figure inside it. */
export const FIGURE_SIZE = RING_SIZE - 2 * RING_WIDTH;
