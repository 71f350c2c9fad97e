import {useEffect} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {BOTTOM_BUTTON_ROOM} from '@/components/common/BottomButton';
import {Text} from '@/components/common/Text';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {InsightsGeneral} from '../../drawings/icons';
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

/** The tab with the findings. */
export function InsightsComponent({data, expandedItems, onPress}: InsightsComponentProps) {
  const bottom = useBottomInset();
  useEffect(() => reportFindings(data), [data]);

  return (
    <ScrollView
      contentContainerStyle={[styles.content, {paddingBottom: BOTTOM_BUTTON_ROOM + bottom}]}
      style={styles.list}
    >
      {data.length === 0 && (
        <View style={styles.nothing}>
          <View style={styles.picture}>
            <InsightsGeneral height={96} width={96} />
          </View>
          <Text style={typography.body_large.DarkGreyRegular}>nothing_found</Text>
        </View>
      )}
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
  content: {flexGrow: 1, gap: 8, paddingTop: 16},
  nothing: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16},
  picture: {overflow: 'hidden', borderRadius: 48},
});
