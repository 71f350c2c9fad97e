import {StyleSheet, View} from 'react-native';
import {colors} from '@/theme/colors';
import {getPlotTop} from './chartArea';

interface SingleChartDotProps {
  /** Percent. */
  y: number;
  left?: number;
  right?: number;
}

/** Marks the first or the last value of a chart. */
export const SingleChartDot = ({y, left, right}: SingleChartDotProps) => (
  <View style={[styles.dot, {left, right, top: getPlotTop(y) - RADIUS}]}>
    <View style={styles.centre} />
  </View>
);

const RADIUS = 4;

const styles = StyleSheet.create({
  dot: {
    position: 'absolute',
    width: 2 * RADIUS,
    height: 2 * RADIUS,
    borderRadius: RADIUS,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.white,
  },
  centre: {width: 4, height: 4, borderRadius: 2, backgroundColor: colors.primary},
});
