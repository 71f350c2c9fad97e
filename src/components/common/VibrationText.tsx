import {memo} from 'react';
import {StyleSheet} from 'react-native';
import {automationIDs} from '@/constants/automationIDs';
import {LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import type {ProgressTextFontSize} from './progressTextFontSize';
import {Text} from './Text';

interface VibrationTextProps {
  vibrationCount?: number;
  fontSize: ProgressTextFontSize;
}

/** How often the sensor has buzzed. */
export const VibrationText = memo(function VibrationText({
  vibrationCount = 0,
  fontSize,
}: VibrationTextProps) {
  return (
    <Text
      isNotTranslated
      maxFontSizeMultiplier={LABEL_SIZE_LIMIT}
      style={[typography[fontSize].DarkSemiBold, styles.gap]}
      testID={automationIDs.postureTargetValue}
    >
      {String(vibrationCount)}
    </Text>
  );
});

const styles = StyleSheet.create({gap: {marginLeft: 4}});
