import {useEffect} from 'react';
import {ScrollView, StyleSheet} from 'react-native';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {colors} from '@/theme/colors';
import type {AssessmentFinding} from '../../service/results';
import {InsightItem} from './InsightItem';
import {reportFindings} from './orderFindings';

interface InsightsComponentProps {
  data: readonly AssessmentFinding[];
  /** Positions in `data`. */
  expandedItems: readonly number[];
  /** Gets the position of the finding to open or close. */
  onPress: (position: number) => void;
}

/** Room for the button over the foot of the screen. */
const BOTTOM_SPACE = 90;

/** The tab with the findings. */
export function InsightsComponent({data, expandedItems, onPress}: InsightsComponentProps) {
  const bottom = useBottomInset();
  useEffect(() => reportFindings(data), [data]);

  return (
    <ScrollView
      contentContainerStyle={[styles.content, {paddingBottom: BOTTOM_SPACE + bottom}]}
      style={styles.list}
    >
      {data.map((finding, position) => (
        <InsightItem
          isExpanded={expandedItems.includes(position)}
          item={finding}
          key={finding.key}
          onPress={() => onPress(position)}
        />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  list: {flex: 1, backgroundColor: colors.light_grey5},
  content: {gap: 8, paddingTop: 16},
});
