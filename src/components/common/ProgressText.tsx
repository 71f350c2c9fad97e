import {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {automationIDs} from '@/constants/automationIDs';
import {typography} from '@/theme/typography';
import type {ProgressTextFontSize} from './progressTextFontSize';
import {Text} from './Text';

interface ProgressTextProps {
  /** Minutes. */
  currentValue?: number;
  targetValue?: number;
  /** The value is growing right now. */
  active?: boolean;
  fontSize: ProgressTextFontSize;
  /** Where there is no room for larger texts. */
  maxFontSizeMultiplier?: number;
}

/** Reached and wanted minutes, as in 35/60min. */
export const ProgressText = memo(function ProgressText({
  currentValue = 0,
  targetValue = 0,
  active = false,
  fontSize,
  maxFontSizeMultiplier,
}: ProgressTextProps) {
  const {OrangeSemiBold, GreySemiBold, DarkSemiBold} = typography[fontSize];
  return (
    <View style={styles.row}>
      <Text
        isNotTranslated
        maxFontSizeMultiplier={maxFontSizeMultiplier}
        style={active ? OrangeSemiBold : GreySemiBold}
        testID={automationIDs.postureCurrentValue}
      >
        {currentValue || active ? String(currentValue) : '-'}
      </Text>
      <Text isNotTranslated maxFontSizeMultiplier={maxFontSizeMultiplier} style={DarkSemiBold}>
        /
      </Text>
      <Text
        maxFontSizeMultiplier={maxFontSizeMultiplier}
        options={{value: targetValue}}
        style={DarkSemiBold}
        testID={automationIDs.postureTargetValue}
      >
        minLowerCaseNoSpace
      </Text>
    </View>
  );
});

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center'},
});
