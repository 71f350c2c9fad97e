import {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {colors} from '@/theme/colors';
import {BOX_WIDTH, DRAWING_HEIGHT} from './chartArea';

/** Stands in for a chart that could not be drawn. */
export const FallbackChart = memo(function FallbackChart() {
  return (
    <View style={styles.chart}>
      <View style={styles.line} />
      <View style={[styles.dot, {left: 10}]} />
      <View style={[styles.dot, {right: 22}]} />
    </View>
  );
});

const styles = StyleSheet.create({
  chart: {width: BOX_WIDTH, height: DRAWING_HEIGHT, justifyContent: 'center'},
  line: {
    alignSelf: 'center',
    width: BOX_WIDTH - 20,
    height: 2,
    backgroundColor: colors.grey,
    opacity: 0.3,
  },
  dot: {
    position: 'absolute',
    top: 54,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: colors.primary,
    opacity: 0.5,
  },
});
