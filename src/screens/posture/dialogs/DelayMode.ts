import type {Colors} from '@/theme/colors';
import type {TextSize, TextStyleName} from '@/theme/typography';

/** The looks of a clock with a number in it. */
export enum DelayMode {
  /** At rest. */
  ICON,
  /** Counts down to the next vibration. */
  COUNTER,
  VIBRATING,
  /** One of several choices. */
  DIALOG_ICON,
  DIALOG_SELECTED,
}

type TextLook = readonly [size: TextSize, style: TextStyleName];

interface Look {
  /** The clock. */
  svgStyle: keyof Colors;
  /** The number in it. */
  contentStyle: TextLook;
  /** The label under it. */
  textStyle: TextLook;
}

const LOOKS: Readonly<Record<DelayMode, Look>> = {
  [DelayMode.ICON]: {
    svgStyle: 'slate_grey',
    contentStyle: ['body_large', 'DarkGreySemiBold'],
    textStyle: ['body_small', 'GreySemiBold'],
  },
  [DelayMode.COUNTER]: {
    svgStyle: 'wrong',
    contentStyle: ['body_large', 'RedSemiBold'],
    textStyle: ['body_small', 'RedSemiBold'],
  },
  [DelayMode.VIBRATING]: {
    svgStyle: 'black',
    contentStyle: ['body_large', 'RedFormSemiBold'],
    textStyle: ['body_small', 'RedFormSemiBold'],
  },
  [DelayMode.DIALOG_ICON]: {
    svgStyle: 'grey',
    contentStyle: ['subtitle', 'DarkGreySemiBold'],
    textStyle: ['caption', 'DarkGreySemiBold'],
  },
  [DelayMode.DIALOG_SELECTED]: {
    svgStyle: 'primary',
    contentStyle: ['title', 'WhiteSemiBold'],
    textStyle: ['body_small', 'PrimarySemiBold'],
  },
};

export const getValue = <Kind extends keyof Look>(kind: Kind, mode: DelayMode): Look[Kind] =>
  LOOKS[mode][kind];
