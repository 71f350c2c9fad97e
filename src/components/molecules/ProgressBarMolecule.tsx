import {memo} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {ProgressBarAtom} from '@/components/atoms/ProgressBarAtom';

export interface ProgressBarMoleculeProps {
  /** What screen readers call each bar. */
  label?: string;
  /** One segment per value, each filled to so many percent. */
  array?: number[];
  containerStyle?: StyleProp<ViewStyle>;
  barStyle?: StyleProp<ViewStyle>;
}

/** A row of bars. */
export const ProgressBarMolecule = memo(function ProgressBarMolecule({
  label,
  array = [],
  containerStyle,
  barStyle,
}: ProgressBarMoleculeProps) {
  return (
    <View style={[styles.row, containerStyle]}>
      {array.map((progress, segment) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a segment is its place
        <ProgressBarAtom key={segment} label={label} progress={progress} style={barStyle} />
      ))}
    </View>
  );
});

const styles = StyleSheet.create({row: {flexDirection: 'row', gap: 8}});
