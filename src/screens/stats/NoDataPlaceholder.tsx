import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {TAB_BAR_HEIGHT} from '@/constants/appConstants';
import {typography} from '@/theme/typography';
import {calcHeight} from '@/utils/sizeUtils';

/** In place of the cards of a past day without training. */
export function NoDataPlaceholder() {
  return (
    <View style={styles.page}>
      <icons.IconComingSoonCat height={PICTURE_HEIGHT} />
      <Text style={styles.text}>stats_no_training_data</Text>
    </View>
  );
}

const PICTURE_HEIGHT = calcHeight(190);

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 24,
    paddingHorizontal: 24,
    paddingBottom: 2 * TAB_BAR_HEIGHT,
  },
  text: {...typography.body_large.DarkGreyMedium, textAlign: 'center'},
});
