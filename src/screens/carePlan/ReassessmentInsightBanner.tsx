import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {InsightBulbIcon} from './InsightBulbIcon';

/** Says that a new assessment has changed the plan. */
export const ReassessmentInsightBanner = () => (
  <View style={styles.banner}>
    <InsightBulbIcon />
    <Text style={styles.text}>reassessment_insight_banner</Text>
  </View>
);

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingVertical: 16,
    paddingHorizontal: 24,
    backgroundColor: colors.yellow,
  },
  text: {...typography.body_medium.DarkRegular, flex: 1},
});
