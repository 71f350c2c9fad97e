import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {useControlName} from '@/components/common/useControlName';
import {colors} from '@/theme/colors';
import {testId as toTestId} from '@/utils/testId';

interface ProgressProps {
  /** The ordinal of the current playlist. */
  value: number;
  quantityOfWorkouts: number;
  carePlanComplete: boolean;
  height: number;
  testId: string;
  /** Stands at the end of the filled part. */
  marker?: ReactNode;
}

/** Percent. Shows that there is something to fill, before the first playlist is done. */
const SHORTEST_FILL = 5;

/** How many of a block's playlists are done. */
export function Progress({
  value,
  quantityOfWorkouts,
  carePlanComplete,
  height,
  testId,
  marker,
}: ProgressProps) {
  const label = useControlName('progress');
  const finished = value - 1;
  const percent = carePlanComplete ? 100 : (finished / Math.max(quantityOfWorkouts, 1)) * 100;
  const width = marker ? percent : Math.max(percent, SHORTEST_FILL);
  return (
    <View
      {...toTestId(`${testId}-${finished}`)}
      accessibilityLabel={label}
      accessibilityRole="progressbar"
      accessible
      aria-valuemax={100}
      aria-valuemin={0}
      aria-valuenow={Math.round(percent)}
      style={[styles.track, {height, borderRadius: height / 2}]}
    >
      <View style={[styles.fill, {height, width: `${width}%`, borderRadius: height / 2}]}>
        {marker}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  track: {width: '100%', backgroundColor: colors.grey_shade3},
  fill: {alignItems: 'flex-end', justifyContent: 'center', backgroundColor: colors.correct},
});
