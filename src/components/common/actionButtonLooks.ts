import type {ViewStyle} from 'react-native';
import {colors} from '@/theme/colors';

export const ButtonTypes = {
  SmallButton: 'SmallButton',
  FixNoIcon: 'FixNoIcon',
  FixWithIcon: 'FixWithIcon',
  StretchNoIcon: 'StretchNoIcon',
  StretchWithIcon: 'StretchWithIcon',
  ErrorWithBackground: 'ErrorWithBackground',
  ErrorNoBackground: 'ErrorNoBackground',
  ErrorFixWithBackground: 'ErrorFixWithBackground',
  ErrorFixWithNoBackground: 'ErrorFixWithNoBackground',
} as const;
export type ButtonType = keyof typeof ButtonTypes;

interface ActionButtonLook {
  box: ViewStyle;
  pressed?: ViewStyle;
  disabled?: ViewStyle;
}

const filled = (minWidth: number, backgroundColor: string): ViewStyle => ({
  minWidth,
  backgroundColor,
  borderRadius: 12,
});

const pressedBorder = (borderColor: string): ViewStyle => ({
  borderColor,
  borderWidth: 3,
  borderRadius: 12,
});

const faded: ViewStyle = {
  backgroundColor: colors.light_grey_opaque,
  borderRadius: 12,
  opacity: 0.5,
};

const primary = (minWidth: number): ActionButtonLook => ({
  box: filled(minWidth, colors.primary),
  pressed: pressedBorder(colors.secondary),
  disabled: faded,
});

/** Widths in points; they are not scaled to the screen. */
export const actionButtonLooks: Record<ButtonType, ActionButtonLook> = {
  SmallButton: {
    box: {...filled(10, colors.white), borderWidth: 1, borderColor: colors.grey, height: 'auto'},
    disabled: faded,
  },
  FixNoIcon: primary(83),
  FixWithIcon: primary(115),
  StretchNoIcon: primary(200),
  StretchWithIcon: {box: filled(215, colors.primary)},
  ErrorWithBackground: {
    box: filled(200, colors.athens_grey),
    pressed: pressedBorder(colors.inactive),
  },
  ErrorNoBackground: {box: filled(200, 'transparent')},
  ErrorFixWithBackground: {box: filled(115, colors.athens_grey)},
  ErrorFixWithNoBackground: {box: filled(115, 'transparent')},
};
