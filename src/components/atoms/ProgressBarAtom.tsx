import {memo} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {colors} from '@/theme/colors';

interface ProgressBarAtomProps {
  /** Percent. */
  progress?: number;
  style?: StyleProp<ViewStyle>;
}

export const ProgressBarAtom = memo(function ProgressBarAtom({
  progress = 0,
  style,
}: ProgressBarAtomProps) {
  return (
    <View
      accessibilityRole="progressbar"
      aria-valuemax={100}
      aria-valuemin={0}
      aria-valuenow={Math.round(progress)}
      style={[styles.track, style]}
    >
      <View style={[styles.fill, {width: `${progress}%`}]} />
    </View>
  );
});

const styles = StyleSheet.create({
  track: {flex: 1, height: 5, borderRadius: 5, backgroundColor: colors.athens_grey},
  fill: {height: '100%', borderRadius: 5, backgroundColor: colors.primary},
});
