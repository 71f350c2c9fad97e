import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {BRAND_NAME} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import type {TextKey} from '@/i18n/i18n';
import {typography} from '@/theme/typography';

interface SensorInstructionProps {
  /** A drawing. */
  icon: ReactNode;
  title: TextKey;
  /** Its place among the instructions. */
  index: number;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** One thing to look after at the phone or the sensor. */
export const SensorInstruction = ({
  icon,
  title,
  index,
  containerStyle,
  textStyle,
}: SensorInstructionProps) => (
  <View style={[styles.row, containerStyle]}>
    <SvgView svg={icon} testID={`${automationIDs.sensorInstructionIcon}_${index}`} />
    <Text
      options={{brand: BRAND_NAME}}
      style={[styles.title, textStyle]}
      testID={`${automationIDs.sensorInstructionText}_${index}`}
    >
      {title}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 16},
  title: {...typography.body_medium.DarkGreyMedium, flexShrink: 1},
});
