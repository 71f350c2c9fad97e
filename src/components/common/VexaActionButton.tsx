import type {ReactNode} from 'react';
import {
  ActivityIndicator,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  type ViewStyle,
} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {colors} from '@/theme/colors';
import {LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {calcHeight} from '@/utils/sizeUtils';
import {Text} from './Text';

interface VexaActionButtonProps {
  /** Shown as it is. */
  buttonText?: string;
  buttonTextStyle?: StyleProp<TextStyle>;
  onPress: () => void;
  buttonContainerStyle?: StyleProp<ViewStyle>;
  /** While `status` is true the button shows a spinner and `title`. */
  loading?: {status: boolean; title?: string};
  disabled?: boolean;
  /** A drawing before the label. */
  svg?: ReactNode;
}

/** The camera assessment's button. */
export function VexaActionButton({
  buttonText,
  buttonTextStyle,
  onPress,
  buttonContainerStyle,
  loading,
  disabled = false,
  svg,
}: VexaActionButtonProps) {
  const isLoading = loading?.status === true;
  return (
    <TouchableOpacity
      accessibilityRole="button"
      aria-busy={isLoading}
      disabled={disabled}
      onPress={() => onPress()}
      style={[styles.button, buttonContainerStyle, disabled && styles.disabled]}
    >
      {isLoading ? (
        <ActivityIndicator color={colors.blue_corp} size="small" style={styles.leading} />
      ) : (
        svg && <SvgView style={styles.leading} svg={svg} />
      )}
      <Text
        isNotTranslated
        // Beside or below a page, which needs the room more.
        maxFontSizeMultiplier={LABEL_SIZE_LIMIT}
        style={[styles.label, isLoading ? typography.body_large.BlueSemiBold : buttonTextStyle]}
      >
        {isLoading ? loading.title : buttonText}
      </Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: calcHeight(56),
    paddingVertical: 8,
    paddingHorizontal: 16,
    borderRadius: 12,
  },
  disabled: {backgroundColor: colors.light_grey_opaque, opacity: 0.5},
  leading: {marginRight: 8},
  label: {flexShrink: 1, textAlign: 'center'},
});
