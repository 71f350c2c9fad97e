import {StyleSheet, View} from 'react-native';
import {colors} from '@/theme/colors';

/** Small dots, spread evenly over the track that they lie on. */
export const ProgressDots = ({count}: {count: number}) => (
  <View style={styles.row}>
    {Array.from({length: count}, (_, dot) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its place
      <View key={dot} style={styles.dot} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: {
    ...StyleSheet.absoluteFill,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-around',
  },
  dot: {width: 4, height: 4, borderRadius: 2, backgroundColor: colors.blue_shade1_opacity3},
});
