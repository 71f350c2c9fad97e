import {StyleSheet} from 'react-native';
import {typography} from '@/theme/typography';

export const CELL_ICON_HEIGHT = 48;

/** Each control stands above its label, and all labels on one line. */
export const cellStyles = StyleSheet.create({
  cell: {flex: 1, alignItems: 'center', gap: 4, paddingVertical: 12, paddingHorizontal: 4},
  icon: {height: CELL_ICON_HEIGHT, alignItems: 'center', justifyContent: 'center'},
  label: {...typography.body_small.GreySemiBold, textAlign: 'center'},
});
