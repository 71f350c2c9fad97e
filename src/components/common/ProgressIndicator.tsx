import {memo} from 'react';
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native';
import {automationIDs} from '@/constants/automationIDs';
import {StepIndicator} from './StepIndicator';
import {Text} from './Text';

interface ProgressIndicatorProps {
  /** Number of steps. */
  length?: number;
  /** The current step, counted from 1. */
  ordinal?: number;
  textStyle?: StyleProp<TextStyle>;
  /** Places the row, which lies over its parent. */
  style?: StyleProp<ViewStyle>;
}

export const ProgressIndicator = memo(function ProgressIndicator({
  length = 0,
  ordinal = 1,
  textStyle,
  style,
}: ProgressIndicatorProps) {
  return (
    <View style={[styles.row, style]}>
      <View
        style={styles.steps}
        testID={`${automationIDs.progressIndicator} ${length}, ${ordinal}`}
      >
        <StepIndicator currentPosition={ordinal - 1} stepCount={length} />
      </View>
      <Text isNotTranslated style={textStyle} testID={automationIDs.progressIndicatorText}>
        {`${ordinal}/${length}`}
      </Text>
    </View>
  );
});

const styles = StyleSheet.create({
  row: {position: 'absolute', flexDirection: 'row', alignItems: 'center', gap: 12},
  steps: {flex: 1},
});
