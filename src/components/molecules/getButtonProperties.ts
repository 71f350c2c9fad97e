import {
  type ColorValue,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import {ButtonEventTypes} from '@/constants/analyticValues';
import {IS_ORVELLO} from '@/constants/appConstants';
import {colors as buildColors, type Colors} from '@/theme/colors';
import {withOpacity} from '@/utils/withOpacity';

export type ButtonMode = 'primary' | 'secondary' | 'text';

export enum ButtonSize {
  small = 0,
  medium = 1,
  large = 2,
}

export interface ButtonState {
  mode: ButtonMode;
  disabled?: boolean;
  pressed?: boolean;
  buttonSize?: ButtonSize;
  customButtonColor?: ColorValue;
  customTextColor?: ColorValue;
  /** The caller's style of the pressable box. */
  style?: StyleProp<ViewStyle>;
  btnTextStyle?: StyleProp<TextStyle>;
  btnTextStylePressed?: StyleProp<TextStyle>;
}

export interface ButtonLook {
  /** In design width units. */
  minWidth: number | undefined;
  buttonWidth: '50%' | '100%' | undefined;
  backgroundColor: ColorValue;
  textColor: ColorValue;
  borderColor: ColorValue;
  borderWidth: 0 | 3;
  borderRadius: number;
  eventType: (typeof ButtonEventTypes)[ButtonMode];
}

export interface ButtonBrand {
  colors: Colors;
  isOrvello: boolean;
}

const buildBrand: ButtonBrand = {colors: buildColors, isOrvello: IS_ORVELLO};

/** How a button looks, from its mode, its state, the brand and the colours that its owner asked for. */
export function getButtonProperties(state: ButtonState, brand = buildBrand): ButtonLook {
  return {
    minWidth: getButtonMinWidth(state),
    buttonWidth: buttonWidths[state.buttonSize ?? ButtonSize.large],
    backgroundColor: backgroundColor(state, brand),
    textColor: textColor(state, brand),
    borderColor: borderColor(state, brand),
    borderWidth: borderWidth(state, brand),
    borderRadius: 12,
    eventType: ButtonEventTypes[state.mode],
  };
}

export function getButtonMinWidth({mode}: Pick<ButtonState, 'mode'>): number | undefined {
  return mode === 'primary' ? 200 : undefined;
}

const buttonWidths = {
  [ButtonSize.small]: undefined,
  [ButtonSize.medium]: '50%',
  [ButtonSize.large]: '100%',
} as const;

function backgroundColor(
  {mode, disabled, customButtonColor}: ButtonState,
  {colors, isOrvello}: ButtonBrand,
): ColorValue {
  if (disabled) {
    if (mode === 'primary') {
      return colors.light_grey2;
    }
    return isOrvello ? 'transparent' : colors.light_grey_opaque;
  }
  if (customButtonColor) {
    return customButtonColor;
  }
  const byMode = {
    primary: colors.buttonPrimary,
    secondary: colors.buttonSecondary,
    text: 'transparent',
  };
  return byMode[mode];
}

function textColor(state: ButtonState, brand: ButtonBrand): ColorValue {
  const {mode, disabled, customTextColor} = state;
  const {colors, isOrvello} = brand;
  if (disabled && isOrvello) {
    return withOpacity(colors.slate_grey, 0.5);
  }
  if (!disabled && customTextColor) {
    return customTextColor;
  }
  if (mode === 'primary') {
    return disabled ? withOpacity(colors.dark_text, 0.5) : primaryTextColor(state, colors);
  }
  const color = state.pressed ? pressedTextColor(state, brand) : idleTextColor(state, colors);
  return disabled ? withOpacity(color, 0.4) : color;
}

/** White titles would vanish on a box that its owner painted white. */
function primaryTextColor({style, btnTextStyle}: ButtonState, colors: Colors): ColorValue {
  if (StyleSheet.flatten(style)?.backgroundColor === colors.white) {
    return colors.dark_text;
  }
  return opaqueColorOf(btnTextStyle) ?? colors.buttonTextPrimary;
}

function pressedTextColor(
  {mode, btnTextStylePressed}: ButtonState,
  {colors, isOrvello}: ButtonBrand,
): ColorValue {
  const brandColor = mode === 'text' || isOrvello ? colors.secondary : colors.blue_corp;
  return opaqueColorOf(btnTextStylePressed) ?? brandColor;
}

function idleTextColor({mode, btnTextStyle}: ButtonState, colors: Colors): ColorValue {
  const ownColor =
    mode === 'text' ? StyleSheet.flatten(btnTextStyle)?.color : opaqueColorOf(btnTextStyle);
  return ownColor ?? colors.buttonTextSecondary;
}

function opaqueColorOf(style: StyleProp<TextStyle>): ColorValue | undefined {
  const color = StyleSheet.flatten(style)?.color;
  return color === undefined ? undefined : withOpacity(color, 1);
}

function borderColor(
  {mode, disabled, pressed}: ButtonState,
  {colors, isOrvello}: ButtonBrand,
): ColorValue {
  if (disabled && isOrvello) {
    return withOpacity(colors.slate_grey, 0.5);
  }
  if (mode === 'primary') {
    if (pressed) {
      return colors.buttonBorderPrimary;
    }
    return disabled ? colors.buttonDisabled : colors.buttonPrimary;
  }
  return mode === 'secondary' && pressed && isOrvello
    ? colors.buttonBorderPrimary
    : colors.buttonBorderSecondary;
}

function borderWidth({mode, pressed}: ButtonState, {isOrvello}: ButtonBrand): 0 | 3 {
  if (mode === 'text' && isOrvello) {
    return 0;
  }
  return mode === 'primary' || pressed || (mode === 'secondary' && isOrvello) ? 3 : 0;
}
