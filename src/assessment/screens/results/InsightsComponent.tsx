import {useEffect, useRef, useState} from 'react';
import {ScrollView, type ScrollViewInstance, StyleSheet, View} from 'react-native';
import {BOTTOM_BUTTON_ROOM} from '@/components/common/BottomButton';
import {Text} from '@/components/common/Text';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {useTimeout} from '@/hooks/useTimeout';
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

const TOP_SPACE = 16;
/** ms; findings have opened by then, and the list can be scrolled to the last */
const OPENING_TIME = 400;

/** The tab with the findings. */
export function InsightsComponent({data, expandedItems, onPress}: InsightsComponentProps) {
  const bottom = useBottomInset();
  useEffect(() => reportFindings(data), [data]);

  /** What a mark on the body has led to; it can lie below the others. */
  const [wanted] = useState(expandedItems[0]);
  const wantedTop = useRef(0);
  const list = useRef<ScrollViewInstance>(null);
  useTimeout(
    () => list.current?.scrollTo({y: wantedTop.current - TOP_SPACE}),
    wanted === undefined ? null : OPENING_TIME,
  );

  return (
    <ScrollView
      contentContainerStyle={[styles.content, {paddingBottom: BOTTOM_BUTTON_ROOM + bottom}]}
      ref={list}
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
        <View
          key={finding.key}
          onLayout={({nativeEvent}) => {
            if (position === wanted) {
              wantedTop.current = nativeEvent.layout.y;
            }
          }}
        >
          <InsightItem
            isExpanded={expandedItems.includes(position)}
            item={finding}
            onPress={() => onPress(position)}
          />
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  list: {flex: 1, backgroundColor: colors.light_grey5},
  content: {flexGrow: 1, gap: 8, paddingTop: TOP_SPACE},
  nothing: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16},
  picture: {overflow: 'hidden', borderRadius: 48},
});
