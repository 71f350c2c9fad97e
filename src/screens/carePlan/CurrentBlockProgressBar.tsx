import {StyleSheet, View} from 'react-native';
import {automationIDs} from '@/constants/automationIDs';
import {colors} from '@/theme/colors';
import {ProgressTrack} from './ProgressTrack';

interface CurrentBlockProgressBarProps {
  /** One entry for each playlist. */
  steps: readonly unknown[];
  /** Percent. */
  progress: number;
}

/** Percent; leaves room for the marker before the first playlist is done. */
const SHORTEST_FILL = 8;

export const CurrentBlockProgressBar = ({steps, progress}: CurrentBlockProgressBarProps) => (
  <ProgressTrack
    dots={steps.length}
    height={16}
    marker={<View style={styles.marker} />}
    percent={progress}
    shortestFill={SHORTEST_FILL}
    testID={automationIDs.carePlanCurrentBlockProgressSlider}
  />
);

const MARKER_SIZE = 24;

const styles = StyleSheet.create({
  marker: {
    width: MARKER_SIZE,
    height: MARKER_SIZE,
    borderWidth: 3,
    borderColor: colors.white,
    borderRadius: MARKER_SIZE / 2,
    backgroundColor: colors.correct,
    boxShadow: [{offsetX: 0, offsetY: 1, blurRadius: 4, color: colors.transparent_twenty_percent}],
  },
});
