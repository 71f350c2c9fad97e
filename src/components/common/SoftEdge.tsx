import {StyleSheet, View} from 'react-native';
import {colors} from '@/theme/colors';
import {withOpacity} from '@/utils/withOpacity';

export const SOFT_EDGE_HEIGHT = 16;

/** Stands right below something that scrolls, which then ends softly in the page's colour. */
export const SoftEdge = ({color = colors.white}: {color?: string}) => (
  <View
    pointerEvents="none"
    style={[
      styles.edge,
      {backgroundImage: `linear-gradient(${withOpacity(color, 0)}, ${withOpacity(color, 1)})`},
    ]}
  />
);

const styles = StyleSheet.create({edge: {height: SOFT_EDGE_HEIGHT, marginTop: -SOFT_EDGE_HEIGHT}});
