import {ScrollView, StyleSheet} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {Text} from '@/components/common/Text';
import {SVG} from '@/components/icons/SVG';
import {TAB_BAR_HEIGHT} from '@/constants/appConstants';
import {typography} from '@/theme/typography';
import {calcHeight} from '@/utils/sizeUtils';

/** In place of the cards of a past day without training. */
export function NoDataPlaceholder() {
  const {bottom} = useSafeAreaInsets();
  return (
    <ScrollView
      alwaysBounceVertical={false}
      contentContainerStyle={[styles.content, {paddingBottom: bottom + TAB_BAR_HEIGHT + 24}]}
    >
      {/* Also with large letters: the text speaks of it. */}
      <SVG.IconComingSoonCat height={PICTURE_HEIGHT} />
      <Text style={styles.text}>stats_no_training_data</Text>
    </ScrollView>
  );
}

const PICTURE_HEIGHT = calcHeight(190);

const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    paddingTop: 8,
    paddingHorizontal: 24,
  },
  text: {...typography.body_large.DarkGreyMedium, textAlign: 'center'},
});
