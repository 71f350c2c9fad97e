/*
 * Draws a horizontal bar whose coloured part takes `progress` percent of the track's width. Screen
 * readers get the same figure rounded, on a scale of 0 to 100: 33.4 fills 33.4 % and is announced
 * as 33.
 */
import {memo} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {useControlName} from '@/components/common/useControlName';
import {colors} from '@/theme/colors';

interface ProgressBarAtomProps {
  /** What screen readers call it; "Progress" unless given. */
  label?: string;
  /** Percent. */
  progress?: number;
  fillColor?: string;
  style?: StyleProp<ViewStyle>;
}

export const ProgressBarAtom = memo(function ProgressBarAtom({
  label,
  progress = 0,
  fillColor = colors.primary,
  style,
}: ProgressBarAtomProps) {
  // Called even when `label` is given, since React needs the same hooks in the same order on every
  // render.
  const ownLabel = useControlName('progress');
  return (
    <View
      accessibilityLabel={label ?? ownLabel}
      accessibilityRole="progressbar"
      aria-valuemax={100}
      aria-valuemin={0}
      aria-valuenow={Math.round(progress)}
      style={[styles.track, style]}
    >
      <View style={[styles.fill, {width: `${progress}%`, backgroundColor: fillColor}]} />
    </View>
  );
});

const styles = StyleSheet.create({
  track: {flex: 1, height: 5, borderRadius: 5, backgroundColor: colors.athens_grey},
  fill: {height: '100%', borderRadius: 5},
});
