import {type ReactNode, useState} from 'react';
import {
  type ColorValue,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import {reportTap} from '@/components/common/reportTap';
import {Text} from '@/components/common/Text';
import {useCatalogueText} from '@/components/common/useCatalogueText';
import type {TranslationOptions} from '@/i18n/i18n';
import {useButtonAnalytics} from '@/services/analytics/analyticsHooks';
import type {ControlAnalyticsProps} from '@/services/analytics/controlAnalytics';
import {typography} from '@/theme/typography';
import {calcHeight, calcWidth} from '@/utils/sizeUtils';
import {testId} from '@/utils/testId';
import {type ButtonMode, ButtonSize, getButtonProperties} from './getButtonProperties';
import {TextLoader} from './TextLoader';

interface ButtonProps {
  mode?: ButtonMode;
  size?: ButtonSize;
  onPress: () => void;
  /** The title: a catalogue key unless `isNotTranslated` is set, or an element. */
  children?: ReactNode;
  isNotTranslated?: boolean;
  /** Says more to a screen reader than the title does. */
  accessibilityLabel?: string;
  tOptions?: TranslationOptions;
  /** Of the title. */
  maxFontSizeMultiplier?: number;
  disabled?: boolean;
  /** Starts in the pressed look. */
  focused?: boolean;
  /** While `status` is true the button shows a spinner with `title` and can't be pressed. */
  loading?: {status: boolean; title?: string};
  leading?: ReactNode;
  trailing?: ReactNode;
  /** Style of the outer box; `btnStyle` is that of the pressable one. */
  style?: StyleProp<ViewStyle>;
  btnStyle?: StyleProp<ViewStyle>;
  btnStylePressed?: StyleProp<ViewStyle>;
  btnTextStyle?: StyleProp<TextStyle>;
  /** Only its colour counts. */
  btnTextStylePressed?: StyleProp<TextStyle>;
  leadingStyle?: StyleProp<ViewStyle>;
  trailingStyle?: StyleProp<ViewStyle>;
  customButtonColor?: ColorValue;
  customTextColor?: ColorValue;
  testID?: string;
  testIDTitle?: string;
  testIDLeading?: string;
  testIDTrailing?: string;
  analyticsProps?: ControlAnalyticsProps;
  triggerAnalytics?: boolean;
}

export function Button({
  mode = 'primary',
  size = ButtonSize.large,
  onPress,
  children,
  isNotTranslated = false,
  accessibilityLabel,
  tOptions,
  maxFontSizeMultiplier,
  disabled = false,
  focused = false,
  loading,
  leading,
  trailing,
  style,
  btnStyle,
  btnStylePressed,
  btnTextStyle,
  btnTextStylePressed,
  leadingStyle,
  trailingStyle,
  customButtonColor,
  customTextColor,
  testID,
  testIDTitle,
  testIDLeading,
  testIDTrailing,
  analyticsProps,
  triggerAnalytics = true,
}: ButtonProps) {
  const [isTouched, setIsTouched] = useState(focused);
  const isLoading = loading?.status === true;
  const pressed = isTouched && !(isLoading && disabled);
  const title = useCatalogueText({children, isNotTranslated, options: tOptions});

  const look = getButtonProperties({
    mode,
    disabled,
    pressed,
    buttonSize: size,
    customButtonColor,
    customTextColor,
    style: btnStyle,
    btnTextStyle,
    btnTextStylePressed,
  });
  const {sendAnalytics} = useButtonAnalytics(children, look.eventType, {
    analyticsProps,
    isNotTranslated,
  });

  const ownBackground = StyleSheet.flatten(btnStyle)?.backgroundColor;
  const titleStyle = [styles.title, btnTextStyle, {color: look.textColor}];

  return (
    <View
      {...testId(testID)}
      accessible={false}
      aria-disabled={disabled}
      style={[look.minWidth !== undefined && {minWidth: calcWidth(look.minWidth)}, style]}
    >
      <TouchableOpacity
        accessibilityLabel={
          accessibilityLabel ?? (!isLoading && typeof title === 'string' ? title : undefined)
        }
        accessibilityRole="button"
        activeOpacity={1}
        aria-busy={isLoading}
        disabled={disabled || isLoading}
        onPress={() => {
          if (triggerAnalytics) {
            reportTap(sendAnalytics);
          }
          onPress();
        }}
        onPressIn={() => setIsTouched(true)}
        onPressOut={() => setIsTouched(false)}
        style={[
          styles.box,
          {
            backgroundColor: look.backgroundColor,
            borderColor: (!disabled && customButtonColor) || look.borderColor,
            borderWidth: look.borderWidth,
            borderRadius: look.borderRadius,
          },
          btnStyle,
          !pressed && ownBackground !== undefined && {borderColor: ownBackground},
          pressed && btnStylePressed,
        ]}
      >
        {isLoading ? (
          <TextLoader color={look.textColor} isNotTranslated={isNotTranslated} style={titleStyle}>
            {loading.title}
          </TextLoader>
        ) : (
          <View style={styles.content}>
            {leading && (
              <View style={leadingStyle} testID={testIDLeading}>
                {leading}
              </View>
            )}
            <Text
              isNotTranslated
              maxFontSizeMultiplier={maxFontSizeMultiplier}
              style={titleStyle}
              testID={testIDTitle}
            >
              {title}
            </Text>
            {trailing && (
              <View style={trailingStyle} testID={testIDTrailing}>
                {trailing}
              </View>
            )}
          </View>
        )}
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    minHeight: calcHeight(56),
    paddingVertical: calcHeight(8),
    paddingHorizontal: calcWidth(12),
  },
  content: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8},
  title: {
    ...typography.subtitle.DarkSemiBold,
    letterSpacing: 0,
    flexShrink: 1,
    textAlign: 'center',
    textAlignVertical: 'center',
  },
});
