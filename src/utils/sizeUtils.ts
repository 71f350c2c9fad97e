import {PixelRatio} from 'react-native';
import {SCREEN_HEIGHT, SCREEN_WIDTH} from '@/constants/appConstants';

/** The screen that the app is drawn for, in points. */
export const DESIGN_WIDTH = 375;
export const DESIGN_HEIGHT = 778;
/** Some screens were drawn for a taller one. */
const TALL_DESIGN_HEIGHT = 812;

/** In physical pixels. */
const SMALL_SCREENS = [{width: 640, height: 1136}];

export const calcWidth = (value: number): number => (SCREEN_WIDTH / DESIGN_WIDTH) * value;
export const calcHeight = (value: number): number => (SCREEN_HEIGHT / DESIGN_HEIGHT) * value;

// Public; the app itself doesn't use it.
export const relativeWidth = calcWidth;
export const relativeHeight = (value: number): number =>
  (SCREEN_HEIGHT / TALL_DESIGN_HEIGHT) * value;

export const percentWidth = (percent: number): number => (SCREEN_WIDTH * percent) / 100;
export const percentHeight = (percent: number): number => (SCREEN_HEIGHT * percent) / 100;

export function getPixelDimensions(): {width: number; height: number} {
  const ratio = PixelRatio.get();
  return {width: SCREEN_WIDTH * ratio, height: SCREEN_HEIGHT * ratio};
}

// Public; the app itself doesn't use it.
export function isSmallDevice(): boolean {
  const {width, height} = getPixelDimensions();
  return SMALL_SCREENS.some(screen => screen.width === width && screen.height === height);
}
