import {
  Animated,
  Pressable as NativePressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import {Text} from '@/components/common/Text';
import {useGlide} from '@/hooks/useGlide';
import type {KeyOrText} from '@/i18n/i18n';
import {colors} from '@/theme/colors';
import {LABEL_SIZE_LIMIT, typography} from '@/theme/typography';

interface LabeledSegmentToggleProps {
  value: boolean;
  onValueChange?: (value: boolean) => void;
  labelOff: string;
  labelOn: string;
  labelsIsNotTranslated?: boolean;
  /** A line under the switch. */
  status?: string;
  statusIsNotTranslated?: boolean;
  thumbColor?: string;
  readOnly?: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

const SWITCH_WIDTH = 80;
const THUMB_WIDTH = 60;
/** ms */
const SLIDE_DURATION = 220;

/** A switch whose thumb carries the name of the current state. The owner holds the value. */
export function LabeledSegmentToggle({
  value,
  onValueChange,
  labelOff,
  labelOn,
  labelsIsNotTranslated = false,
  status,
  statusIsNotTranslated = false,
  thumbColor,
  readOnly = false,
  disabled = false,
  style,
  testID,
}: LabeledSegmentToggleProps &
  KeyOrText<'labelOff' | 'labelOn', 'labelsIsNotTranslated'> &
  KeyOrText<'status', 'statusIsNotTranslated'>) {
  const offset = useGlide(value ? SWITCH_WIDTH - THUMB_WIDTH : 0, {duration: SLIDE_DURATION});
  const label = value ? labelOn : labelOff;
  const restriction = readOnly ? 'Read only.' : disabled ? 'Disabled.' : '';

  return (
    <View style={style} testID={testID}>
      <NativePressable
        accessibilityHint={
          readOnly ? undefined : `Double tap to switch between ${labelOff} and ${labelOn}`
        }
        accessibilityLabel={`${label}. ${restriction}`.trim()}
        accessibilityRole={readOnly ? 'none' : 'switch'}
        aria-checked={readOnly ? undefined : value}
        aria-disabled={readOnly ? undefined : disabled}
        focusable={!readOnly}
        // It is lower than a thumb.
        hitSlop={12}
        onPress={() => {
          if (!disabled && !readOnly) {
            onValueChange?.(!value);
          }
        }}
        style={styles.switch}
      >
        <View style={[styles.track, disabled && styles.disabledTrack]} />
        <Animated.View
          style={[
            styles.thumb,
            thumbColor !== undefined && {backgroundColor: thumbColor},
            disabled && styles.disabledThumb,
            {transform: [{translateX: offset}]},
          ]}
        >
          {(readOnly || !disabled) && (
            <Text
              isNotTranslated={labelsIsNotTranslated}
              maxFontSizeMultiplier={LABEL_SIZE_LIMIT}
              numberOfLines={1}
              style={styles.label}
            >
              {label}
            </Text>
          )}
        </Animated.View>
      </NativePressable>
      {!!status && (
        <Text isNotTranslated={statusIsNotTranslated} numberOfLines={2} style={styles.status}>
          {status}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  switch: {width: SWITCH_WIDTH, height: 22},
  track: {
    position: 'absolute',
    top: 3,
    width: SWITCH_WIDTH,
    height: 16,
    borderRadius: 8,
    backgroundColor: colors.grey,
    opacity: 0.5,
  },
  disabledTrack: {borderWidth: 4, borderColor: colors.white},
  thumb: {
    width: THUMB_WIDTH,
    height: 22,
    borderRadius: 11,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.primary,
    shadowColor: colors.black,
    shadowOffset: {width: 0, height: 1},
    shadowOpacity: 0.15,
    shadowRadius: 2,
    elevation: 2,
  },
  disabledThumb: {opacity: 0.85},
  label: {
    ...typography.caption.WhiteSemiBold,
    lineHeight: 12,
    letterSpacing: 0.1,
    textAlign: 'center',
    // A line this low cuts the tails of letters.
    paddingVertical: 2,
  },
  status: {...typography.caption.GreyMedium, maxWidth: 160, marginTop: 8},
});
