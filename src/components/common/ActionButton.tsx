/*
 * Draws a button as an outer box with a touchable inside. `type` picks a look, which supplies the
 * styles for the box, the disabled state and the pressed state; the callers' styles are layered
 * with these, later entries winning. Inside, either a loader or the row of icons and title is
 * shown. The pressed state is tracked here because the built-in fading is turned off with
 * `activeOpacity={1}`.
 */
import {type ReactNode, useState} from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {TextLoader} from '@/components/molecules/TextLoader';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {calcHeight} from '@/utils/sizeUtils';
import {testId} from '@/utils/testId';
import {actionButtonLooks, type ButtonType, ButtonTypes} from './actionButtonLooks';
import {Text} from './Text';

interface ActionButtonProps {
  /**
   * Called without the touch event, so a handler with optional parameters does not receive one by
   * accident.
   */
  onPress: () => void;
  type?: ButtonType;
  /** The title: a catalogue key unless `isNotTranslated` is set. */
  children?: string;
  isNotTranslated?: boolean;
  disabled?: boolean;
  /**
   * While `status` is true, a loader with this title replaces the icons and the normal title. It
   * does not block presses; only `disabled` does.
   */
  loading?: {status: boolean; title?: string};
  /** A vector drawing before the title. */
  icon?: ReactNode;
  /** Any element before the title, after `icon`. */
  iconElement?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /**
   * Applied after `styleButtonPress`, so a property set in both keeps this value even while the
   * button is held. The size styles come later still, so a `paddingVertical` given here is
   * overridden.
   */
  styleButton?: StyleProp<ViewStyle>;
  styleButtonPress?: StyleProp<ViewStyle>;
  styleIcon?: StyleProp<ViewStyle>;
  btnTextStyle?: StyleProp<TextStyle>;
  btnTextPressedStyle?: StyleProp<TextStyle>;
  testID?: string;
  testIDTitle?: string;
  testIDIcon?: string;
}

/** The older filled button. New screens use `Button`. */
export function ActionButton({
  onPress,
  type,
  children,
  isNotTranslated,
  disabled = false,
  loading,
  icon,
  iconElement,
  style,
  styleButton,
  styleButtonPress,
  styleIcon,
  btnTextStyle,
  btnTextPressedStyle,
  testID,
  testIDTitle,
  testIDIcon,
}: ActionButtonProps) {
  const [isPressed, setIsPressed] = useState(false);
  // Without a `type` this is undefined, and the button has no look of its own beyond the shared
  // layout and the caller's styles.
  const look = type && actionButtonLooks[type];
  const isSmall = type === ButtonTypes.SmallButton;
  // Shared by the title and the loader, so both change together when the button is disabled.
  const titleColor = disabled ? colors.dark_text : colors.white;
  // Order matters: the caller's style can replace the colour, the pressed style can replace that,
  // and the small button's typography comes last and wins over them all for whatever it sets.
  const titleStyle = [
    styles.title,
    {color: titleColor},
    btnTextStyle,
    isPressed && btnTextPressedStyle,
    isSmall && typography.infoTitle.GreyMedium,
  ];

  return (
    <View
      {...testId(testID)}
      accessible={false}
      aria-disabled={disabled}
      style={[look?.box, disabled && look?.disabled, style]}
    >
      <TouchableOpacity
        accessibilityRole="button"
        activeOpacity={1}
        disabled={disabled}
        onPress={() => onPress()}
        onPressIn={() => setIsPressed(true)}
        onPressOut={() => setIsPressed(false)}
        style={[
          styles.button,
          isPressed && look?.pressed,
          isPressed && styleButtonPress,
          styleButton,
          isSmall ? styles.smallHeight : styles.fullHeight,
        ]}
      >
        {loading?.status ? (
          <TextLoader color={titleColor} isNotTranslated={isNotTranslated} style={titleStyle}>
            {loading.title}
          </TextLoader>
        ) : (
          <View style={styles.content}>
            {icon && <SvgView style={styleIcon} svg={icon} testID={testIDIcon} />}
            {iconElement && <View style={styles.iconElement}>{iconElement}</View>}
            {children !== undefined && (
              <Text isNotTranslated={isNotTranslated} style={titleStyle} testID={testIDTitle}>
                {children}
              </Text>
            )}
          </View>
        )}
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  button: {alignItems: 'center', justifyContent: 'center', paddingHorizontal: 12},
  smallHeight: {paddingVertical: 6},
  fullHeight: {minHeight: calcHeight(56), paddingVertical: calcHeight(8)},
  content: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center'},
  iconElement: {marginRight: 8},
  title: {
    ...typography.subtitle.DarkSemiBold,
    letterSpacing: 0,
    flexShrink: 1,
    textAlign: 'center',
    textAlignVertical: 'center',
  },
});
