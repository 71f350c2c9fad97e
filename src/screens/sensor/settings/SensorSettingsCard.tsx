import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, type TextStyle, TouchableOpacity, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import type {TextKey} from '@/i18n/i18n';
import {colors} from '@/theme/colors';
import {LABEL_SIZE_LIMIT, typography} from '@/theme/typography';

/** By their titles: what lies behind these can be looked at without the sensor. */
const ALLOWED_CARDS_WITHOUT_SENSOR: readonly TextKey[] = ['vibration', 'upright_range'];

interface SensorSettingsCardProps {
  title: TextKey;
  /** What is set: a catalogue key unless `isActionTitleNotTranslated`. */
  actionTitle: string;
  onPress: () => void;
  /** No sensor is connected. */
  disabled: boolean;
  icon?: ReactNode;
  titleStyle?: StyleProp<TextStyle>;
  isActionTitleNotTranslated?: boolean;
  testIdIcon?: string;
  testIdTitle?: string;
  testIdActionTitle?: string;
  testIdArrowIcon?: string;
}

/** A setting and its value, which leads to where it can be changed. */
export const SensorSettingsCard = ({
  title,
  actionTitle,
  onPress,
  disabled,
  icon,
  titleStyle,
  isActionTitleNotTranslated,
  testIdIcon,
  testIdTitle,
  testIdActionTitle,
  testIdArrowIcon,
}: SensorSettingsCardProps) => {
  const isClosed = disabled && !ALLOWED_CARDS_WITHOUT_SENSOR.includes(title);
  return (
    <TouchableOpacity
      accessibilityRole="button"
      aria-disabled={isClosed}
      disabled={isClosed}
      onPress={onPress}
      style={styles.card}
    >
      <View style={[styles.row, disabled && styles.disabled]}>
        {icon && <SvgView svg={icon} testID={testIdIcon} />}
        <Text
          maxFontSizeMultiplier={LABEL_SIZE_LIMIT}
          style={[styles.title, titleStyle]}
          testID={testIdTitle}
        >
          {title}
        </Text>
        <Text
          isNotTranslated={isActionTitleNotTranslated}
          maxFontSizeMultiplier={LABEL_SIZE_LIMIT}
          style={styles.actionTitle}
          testID={testIdActionTitle}
        >
          {actionTitle}
        </Text>
        <SvgView svg={<icons.IconArrowRight color={colors.primary} />} testID={testIdArrowIcon} />
      </View>
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  card: {minHeight: 64, justifyContent: 'center', paddingVertical: 12, paddingHorizontal: 24},
  row: {flexDirection: 'row', alignItems: 'center', gap: 8},
  title: {...typography.body_large.DarkSemiBold, flex: 1},
  actionTitle: {...typography.body_large.PrimarySemiBold, maxWidth: '50%', textAlign: 'right'},
  disabled: {opacity: 0.5},
});
