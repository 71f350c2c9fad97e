import {StyleSheet} from 'react-native';
import {typography} from '@/theme/typography';

/** What the pages before the camera work have in common. */
export const infoStyles = StyleSheet.create({
  title: typography.title.DarkSemiBold,
  description: {...typography.body_large.DarkGreyRegular, marginTop: 8},
  /** Takes the room that the texts leave; on low screens that is little. */
  picture: {flex: 1, alignSelf: 'stretch', minHeight: 120, marginTop: 16},
});
