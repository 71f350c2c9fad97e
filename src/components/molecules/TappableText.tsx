import {memo} from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  type TouchableOpacityProps,
} from 'react-native';
import {Text} from '@/components/common/Text';
import type {TranslationOptions} from '@/i18n/i18n';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

export enum TextType {
  LINK = 0,
  NORMAL = 1,
  DISABLED = 2,
}

export interface TappableTextProps
  extends Pick<TouchableOpacityProps, 'accessible' | 'activeOpacity' | 'onPress' | 'style'> {
  /** A catalogue key unless `isNotTranslated` is set. */
  children: string;
  isNotTranslated?: boolean;
  options?: TranslationOptions;
  type?: TextType;
  styleText?: StyleProp<TextStyle>;
  /** Identifier of the title. */
  testID?: string;
}

/** A text that works as a button. */
export const TappableText = memo(function TappableText({
  children,
  isNotTranslated,
  options,
  type = TextType.NORMAL,
  styleText,
  testID,
  accessible = false,
  activeOpacity = 1,
  ...touchableProps
}: TappableTextProps) {
  const disabled = type === TextType.DISABLED;
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessible={accessible}
      activeOpacity={activeOpacity}
      disabled={disabled}
      // A line of text is too low for a thumb.
      hitSlop={12}
      {...touchableProps}
    >
      <Text
        accessibilityState={{disabled}}
        isNotTranslated={isNotTranslated}
        options={options}
        style={[titleStyles[type], styleText]}
        testID={testID}
      >
        {children}
      </Text>
    </TouchableOpacity>
  );
});

const titleStyles = StyleSheet.create({
  [TextType.LINK]: {
    ...typography.body_large.DarkMedium,
    color: colors.blue_shade1,
    textDecorationLine: 'underline',
  },
  [TextType.NORMAL]: typography.body_large.DarkSemiBold,
  [TextType.DISABLED]: typography.body_large.GreyMedium,
});
