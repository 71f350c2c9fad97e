import {StyleSheet} from 'react-native';
import {lazyValues} from '@/utils/lazyValues';
import {mapValues} from '@/utils/mapValues';
import {calcWidth} from '@/utils/sizeUtils';
import {type Colors, colors} from './colors';
import {type FontFamily, fonts} from './fonts';
import {namedTextStyles} from './namedTextStyles';
import {textSizes} from './textSizes';

export type TextSize = keyof typeof textSizes;
export type TextStyleName = keyof typeof namedTextStyles;

export interface TypographyStyle {
  fontSize: number;
  lineHeight: number;
  fontFamily: FontFamily;
  color: string;
}

export type SizeStyles = Record<TextStyleName, TypographyStyle>;

export function textStyle(
  size: TextSize,
  color: string,
  fontFamily: FontFamily = fonts.regular,
): TypographyStyle {
  return {...textSizes[size], fontFamily, color};
}

export function createTextStyle(size: TextSize, palette: Colors = colors): SizeStyles {
  return StyleSheet.create(
    mapValues(namedTextStyles, ([color, weight]) => textStyle(size, palette[color], fonts[weight])),
  );
}

/** The first screen needs few of the hundreds of styles, and making them takes the browser a while. */
export function createTypography(palette: Colors): Readonly<Record<TextSize, SizeStyles>> {
  return lazyValues(textSizes, (_, size) => createTextStyle(size, palette));
}

export const typography = createTypography(colors);

/** How many times as large the phone's text size may make a label whose room can't grow. */
export const LABEL_SIZE_LIMIT = 1.3;
/** The same for labels side by side, which have less room on a narrow screen. Phones ignore a limit below 1. */
export const COLUMN_LABEL_SIZE_LIMIT = Math.max(calcWidth(LABEL_SIZE_LIMIT), 1);
