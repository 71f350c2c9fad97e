import {StyleSheet, type TextProps} from 'react-native';

type Limits = Pick<TextProps, 'allowFontScaling' | 'maxFontSizeMultiplier' | 'style'>;

/** The style of a text that follows the system's text size only so far, or not at all. */
export const limitTextSize = ({allowFontScaling, maxFontSizeMultiplier, style}: Limits) => {
  if (allowFontScaling !== false && !maxFontSizeMultiplier) {
    return style;
  }
  const size =
    allowFontScaling === false ? '1' : `min(${maxFontSizeMultiplier}, var(--system-text-size, 1))`;
  return Object.assign({}, StyleSheet.flatten(style), {'--text-size': size});
};
