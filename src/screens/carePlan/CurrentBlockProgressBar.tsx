import {StyleSheet, View} from 'react-native';
import {useControlName} from '@/components/common/useControlName';
import {automationIDs} from '@/constants/automationIDs';
import {colors} from '@/theme/colors';
import {testId} from '@/utils/testId';
import {ProgressDots} from './ProgressDots';

interface CurrentBlockProgressBarProps {
  /** One entry for each playlist. */
  steps: readonly unknown[];
  /** Percent. */
  progress: number;
}

const HEIGHT = 16;

export function CurrentBlockProgressBar({steps, progress}: CurrentBlockProgressBarProps) {
  const label = useControlName('progress');
  return (
    <View
      {...testId(automationIDs.carePlanCurrentBlockProgressSlider)}
      accessibilityLabel={label}
      accessibilityRole="progressbar"
      accessible
      aria-valuemax={100}
      aria-valuemin={0}
      aria-valuenow={Math.round(progress)}
      style={styles.track}
    >
      <ProgressDots count={steps.length} />
      <View style={[styles.fill, {width: `${progress}%`}]}>
        <View style={styles.marker} />
      </View>
    </View>
  );
}

const MARKER_SIZE = 24;

const styles = StyleSheet.create({
  track: {
    height: HEIGHT,
    borderRadius: HEIGHT / 2,
    backgroundColor: colors.blue_shade1_opacity,
  },
  fill: {
    height: HEIGHT,
    // Room for the marker before the first playlist is done.
    minWidth: MARKER_SIZE,
    justifyContent: 'center',
    borderRadius: HEIGHT / 2,
    backgroundColor: colors.correct,
  },
  marker: {
    position: 'absolute',
    right: 0,
    width: MARKER_SIZE,
    height: MARKER_SIZE,
    borderWidth: 3,
    borderColor: colors.white,
    borderRadius: MARKER_SIZE / 2,
    backgroundColor: colors.correct,
    boxShadow: [{offsetX: 0, offsetY: 1, blurRadius: 4, color: colors.transparent_twenty_percent}],
  },
});
