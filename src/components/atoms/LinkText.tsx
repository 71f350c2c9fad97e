import {
  Text as NativeText,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  View,
} from 'react-native';
import {useHeadingId} from '@/components/common/headingId';
import {useLiveText} from '@/components/common/LiveRegion';
import {hideFromRecordings, type TextProps} from '@/components/common/Text';
import {useCatalogueText} from '@/components/common/useCatalogueText';
import {linkKeys} from '@/platform/linkKeys';
import {
  type ControlAnalyticsProps,
  sendHyperlinkAnalyticEvent,
} from '@/services/analytics/controlAnalytics';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {textId} from '@/utils/testId';
import {cutIntoLinks} from './cutIntoLinks';

interface LinkTextProps extends Omit<TextProps, 'onPress'> {
  /** Style of the parts that show option values. */
  optionStyles?: StyleProp<TextStyle>;
  mode?: 'normal' | 'link';
  disabled?: boolean;
  /** Gets the option whose value was tapped, or nothing for the rest of the text. */
  onPress?: (option?: string) => void;
  triggerAnalytics?: boolean;
  analyticsProps?: ControlAnalyticsProps;
  activeOpacity?: number;
}

/** A text that can be tapped as a whole, and at each value that fills one of its placeholders. */
export function LinkText({
  children,
  isNotTranslated,
  options,
  optionStyles,
  mode = 'normal',
  disabled = false,
  onPress,
  triggerAnalytics = true,
  analyticsProps,
  activeOpacity = 1,
  style,
  testID,
  isPII = false,
  ...nativeProps
}: LinkTextProps) {
  const text = useCatalogueText({children, isNotTranslated, options});
  useLiveText(text);
  const parts = typeof text === 'string' && options ? cutIntoLinks(text, options) : [];
  const hasLinks = parts.some(part => part.option !== undefined);

  const headingId = useHeadingId(nativeProps.accessibilityRole);
  const isTappable = onPress !== undefined && !disabled;

  const tap = (option?: string) => {
    const key = option ?? text;
    if (triggerAnalytics && typeof key === 'string') {
      sendHyperlinkAnalyticEvent(key, analyticsProps);
    }
    onPress?.(option);
  };

  const textElement = (
    <NativeText
      ref={isPII ? hideFromRecordings : undefined}
      {...textId(testID)}
      style={[
        typography.body_large.DarkRegular,
        withoutSpacing(style),
        mode === 'link' && styles.link,
        disabled && typography.body_large.GreyMedium,
      ]}
      {...headingId}
      {...nativeProps}
    >
      {hasLinks
        ? parts.map(({text: part, option}, index) =>
            option === undefined ? (
              part
            ) : (
              <NativeText
                // biome-ignore lint/suspicious/noArrayIndexKey: the same value can stand twice in one text
                key={index}
                {...(isTappable && {
                  ...linkKeys(() => tap(option)),
                  accessibilityRole: 'link',
                  onPress: () => tap(option),
                })}
                style={[typography.body_large.DarkRegular, optionStyles]}
              >
                {part}
              </NativeText>
            ),
          )
        : text}
    </NativeText>
  );

  return (
    <View style={style}>
      {onPress ? (
        <TouchableOpacity
          // One element for the screen reader would swallow the links inside.
          accessible={!hasLinks}
          focusable={!hasLinks}
          accessibilityRole={hasLinks ? undefined : 'button'}
          activeOpacity={activeOpacity}
          disabled={disabled}
          // A line of text is too low for a thumb.
          hitSlop={hasLinks ? undefined : 12}
          onPress={() => tap()}
        >
          {textElement}
        </TouchableOpacity>
      ) : (
        textElement
      )}
    </View>
  );
}

/** Margins and paddings act once, on the box around the text. */
function withoutSpacing(style: StyleProp<TextStyle>): TextStyle {
  return Object.fromEntries(
    Object.entries(StyleSheet.flatten(style) ?? {}).filter(
      ([name]) => !/margin|padding/i.test(name),
    ),
  );
}

const styles = StyleSheet.create({
  link: {
    ...typography.body_large.DarkMedium,
    color: colors.blue_shade1,
    textDecorationLine: 'underline',
  },
});
