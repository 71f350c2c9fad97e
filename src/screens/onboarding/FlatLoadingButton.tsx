/*
 * Draws a rounded button with an icon, a label and an arrow. While loading, a spinner replaces the
 * play icon, the label turns grey and taps are ignored; the caller owns that flag and this
 * component keeps no state.
 */
import {
  ActivityIndicator,
  type StyleProp,
  StyleSheet,
  TouchableOpacity,
  type ViewStyle,
} from 'react-native';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import type {TextKey} from '@/i18n/i18n';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

interface FlatLoadingButtonProps {
  label: TextKey;
  /**
   * Set on the label's text, not on the touchable around it.
   */
  testId: string;
  onPress: () => void;
  /** What it opens is not there yet. */
  loading: boolean;
  /**
   * Applied after the button's own style, so it wins where both set the same value.
   */
  containerStyle?: StyleProp<ViewStyle>;
}

/** Opens a video, once that has been downloaded. */
export const FlatLoadingButton = ({
  label,
  testId,
  onPress,
  loading,
  containerStyle,
}: FlatLoadingButtonProps) => (
  <TouchableOpacity
    accessibilityRole="button"
    aria-busy={loading}
    disabled={loading}
    onPress={onPress}
    style={[styles.button, containerStyle]}
  >
    {loading ? <ActivityIndicator color={colors.grey} size="small" /> : <icons.IconPlayPurple />}
    <Text style={[styles.label, loading && styles.waiting]} testID={testId}>
      {label}
    </Text>
    <icons.IconArrowRightGrey />
  </TouchableOpacity>
);

/**
 * The radius is half of the minimum height, which gives round ends. The height is a minimum so
 * that large letters can stretch the button, and the label may shrink to leave room for the arrow.
 */
const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 44,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderWidth: 1,
    borderColor: colors.grey_light1,
    borderRadius: 22,
  },
  label: {...typography.body_small.PurpleSemiBold, flexShrink: 1},
  waiting: {color: colors.grey},
});
