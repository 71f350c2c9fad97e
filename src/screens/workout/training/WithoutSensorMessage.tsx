/*
 * Draws a pill with an icon and a short text in one of two looks. The flag sensorless alone picks
 * background, icon, letters and words, so they change together: white letters on blue if the
 * exercise needs no sensor, dark ones on white if the user goes without it.
 */
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {automationIDs} from '@/constants/automationIDs';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

interface WithoutSensorMessageProps {
  /** The exercise needs no sensor. Otherwise the user has chosen to go without it. */
  sensorless: boolean;
  /**
   * Comes last among the styles, so it can override those of the pill, for example to place it.
   */
  style?: StyleProp<ViewStyle>;
}

/** Says that nothing counts the repetitions, and why. */
export const WithoutSensorMessage = ({sensorless, style}: WithoutSensorMessageProps) => (
  <View style={[styles.pill, sensorless ? styles.sensorless : styles.chosen, style]}>
    <SvgView
      svg={sensorless ? <icons.IconTavoWhite /> : <icons.IconTavoRed />}
      testID={automationIDs.exerciseWithoutSensorIcon}
    />
    <Text
      style={[typography.body_small[sensorless ? 'WhiteMedium' : 'DarkMedium'], styles.text]}
      testID={automationIDs.exerciseWithoutSensorText}
    >
      {sensorless ? 'no_sensor_required' : 'sensorless_mode'}
    </Text>
  </View>
);

/**
 * flexShrink lets a long translation wrap inside the pill, where the text would otherwise run past
 * its edge.
 */
const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    alignSelf: 'center',
    paddingVertical: 6,
    paddingHorizontal: 12,
    borderRadius: 16,
  },
  sensorless: {backgroundColor: colors.blue_corp},
  chosen: {backgroundColor: colors.white},
  text: {flexShrink: 1},
});
