import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {IS_KINDRA} from '@/constants/appConstants';
import {VIBRATION_STRENGTH_TYPES, type VibrationStrengthType} from '@/device/vibrationPatterns';
import {colors} from '@/theme/colors';
import {LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {calcWidth} from '@/utils/sizeUtils';

/** How each strength is drawn: the stronger, the larger. */
const LOOKS = {
  gentle: {Icon: icons.IconStrengthGentle, size: calcWidth(20), borderWidth: 2},
  medium: {Icon: icons.IconStrengthMedium, size: calcWidth(26), borderWidth: 3},
  strong: {Icon: icons.IconStrengthStrong, size: calcWidth(33), borderWidth: 4},
} as const;

interface StrengthProps {
  /** The strength byte of the sensor's settings. */
  active: number;
  onPress: (strength: VibrationStrengthType) => void;
  disabled: boolean;
}

export const Strength = ({disabled, ...picker}: StrengthProps) => (
  <View style={styles.box}>
    <Text accessibilityRole="header" style={[styles.title, disabled && styles.disabled]}>
      vibration_strength
    </Text>
    <Picker {...picker} disabled={disabled} />
  </View>
);

const Picker = ({active, onPress, disabled}: StrengthProps) => (
  <View accessibilityRole="radiogroup" style={styles.options}>
    <View style={styles.line} />
    {Object.values(VIBRATION_STRENGTH_TYPES).map(strength => (
      <Option
        disabled={disabled}
        isActive={strength.value === active}
        key={strength.id}
        onPress={() => onPress(strength)}
        strength={strength}
      />
    ))}
  </View>
);

interface OptionProps {
  strength: VibrationStrengthType;
  isActive: boolean;
  onPress: () => void;
  disabled: boolean;
}

function Option({strength: {id, title}, isActive, onPress, disabled}: OptionProps) {
  const {Icon, size, borderWidth} = LOOKS[id];
  const circle = {width: size, height: size, borderRadius: size / 2, borderWidth};
  return (
    <TouchableOpacity
      accessibilityRole="radio"
      aria-checked={isActive}
      aria-disabled={disabled}
      aria-selected={isActive}
      disabled={disabled}
      onPress={onPress}
      style={styles.option}
    >
      <View style={styles.mark}>
        <View style={[styles.circle, circle, isActive && styles.activeCircle]}>
          {isActive && <Icon fill={CHOSEN_COLOR} height={size} width={size} />}
        </View>
      </View>
      <Text
        maxFontSizeMultiplier={LABEL_SIZE_LIMIT}
        style={[isActive ? styles.activeTitle : styles.optionTitle, disabled && styles.disabled]}
      >
        {title}
      </Text>
    </TouchableOpacity>
  );
}

const MARK_HEIGHT = calcWidth(40);
const CHOSEN_COLOR = IS_KINDRA ? colors.green_shade1 : colors.primary;

const styles = StyleSheet.create({
  box: {paddingVertical: 24},
  title: {...typography.body_large.DarkSemiBold, paddingHorizontal: 24},
  options: {flexDirection: 'row', marginTop: 20},
  // Behind the circles, from the middle of the first option to that of the last.
  line: {
    position: 'absolute',
    top: MARK_HEIGHT / 2,
    left: `${100 / 6}%`,
    right: `${100 / 6}%`,
    height: 1,
    backgroundColor: colors.grey,
  },
  option: {flex: 1, alignItems: 'center', gap: 8},
  mark: {height: MARK_HEIGHT, justifyContent: 'center'},
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    borderColor: colors.grey,
    backgroundColor: colors.white,
  },
  activeCircle: {borderColor: CHOSEN_COLOR, backgroundColor: CHOSEN_COLOR},
  activeTitle: {...typography.body_medium.DarkSemiBold, textAlign: 'center'},
  optionTitle: {
    ...typography.body_small.DarkMedium,
    lineHeight: 20,
    textAlign: 'center',
    opacity: 0.8,
  },
  disabled: {opacity: 0.5},
});
