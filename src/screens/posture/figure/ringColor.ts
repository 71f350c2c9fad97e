import {colors} from '@/theme/colors';
import {isActive, type ZuzState} from './zuzState';

/** Of the rings around the figure and beside the minutes. */
export const getRingColor = (zuzState: ZuzState | undefined): string =>
  isActive(zuzState) ? colors.primary : colors.light_grey4;
