import {StyleSheet} from 'react-native';
import {typography} from '@/theme/typography';

/** How the steps of the wizard lay out their controls. */
export const commonStyles = StyleSheet.create({
  column: {padding: 16, gap: 12},
  centeredColumn: {padding: 16, gap: 12, alignItems: 'center'},
  row: {flexDirection: 'row', flexWrap: 'wrap', gap: 12},
  title: typography.subtitle.DarkSemiBold,
});
