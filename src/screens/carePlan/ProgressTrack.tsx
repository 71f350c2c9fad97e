import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {useControlName} from '@/components/common/useControlName';
import {colors} from '@/theme/colors';
import {testId} from '@/utils/testId';

interface ProgressTrackProps {
  percent: number;
  /** The least that is drawn as filled, in percent. */
  shortestFill?: number;
  height: number;
  /** Spread evenly over the track. */
  dots?: number;
  /** Stands at the end of the filled part. */
  marker?: ReactNode;
  color?: string;
  testID?: string;
}

export function ProgressTrack({
  percent,
  shortestFill = 0,
  height,
  dots = 0,
  marker,
  color = colors.blue_shade1_opacity,
  testID,
}: ProgressTrackProps) {
  const label = useControlName('progress');
  const shape = {height, borderRadius: height / 2};
  return (
    <View
      {...testId(testID)}
      accessibilityLabel={label}
      accessibilityRole="progressbar"
      accessible
      aria-valuemax={100}
      aria-valuemin={0}
      aria-valuenow={Math.round(percent)}
      style={[shape, {backgroundColor: color}]}
    >
      <View style={styles.dots}>
        {Array.from({length: dots}, (_, dot) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its place
          <View key={dot} style={styles.dot} />
        ))}
      </View>
      <View style={[shape, styles.fill, {width: `${Math.max(percent, shortestFill)}%`}]}>
        {marker}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  dots: {
    ...StyleSheet.absoluteFill,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-around',
  },
  dot: {width: 4, height: 4, borderRadius: 2, backgroundColor: colors.blue_shade1_opacity3},
  fill: {alignItems: 'flex-end', justifyContent: 'center', backgroundColor: colors.correct},
});
