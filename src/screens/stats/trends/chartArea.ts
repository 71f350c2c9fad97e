import {calcWidth} from '@/utils/sizeUtils';

// The improvement charts, in points. Heights are the same on every phone: one point is one percent.

export const PLOT_MARGIN = 8;
export const PLOT_HEIGHT = 100;

/** The framed box, and the drawing in it. */
export const BOX_WIDTH = calcWidth(265);
export const BOX_HEIGHT = 110;
export const DRAWING_HEIGHT = PLOT_HEIGHT + 2 * PLOT_MARGIN;

/** Left of the box, for the percentages. */
export const TICK_WIDTH = 30;

/** Where a percentage lies below the top of the box. */
export const getPlotTop = (percent: number): number => PLOT_MARGIN + PLOT_HEIGHT - percent;
