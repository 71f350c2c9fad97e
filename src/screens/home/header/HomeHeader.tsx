import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {DotsProgressIndicator} from '@/components/common/progressIndicators';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {CARD_WIDTH} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {BLOCK_NAME} from '@/constants/planBlocks';
import {typography} from '@/theme/typography';
import {GhostHeader} from './GhostHeader';

interface HomeHeaderProps {
  onMyPlanPress: () => void;
  /** The position of the plan's block, from 1. */
  currentBlockOrdinal: number;
  /** The position of the open playlist in its block, from 1. */
  progressValue?: number;
  /** No plan is known yet. */
  isFetching: boolean;
}

/** The most playlists that a block has. */
export const PROGRESS_STEPS = 13;

/** Where the user stands in the plan, and the way to it. */
export function HomeHeader({
  onMyPlanPress,
  currentBlockOrdinal,
  progressValue,
  isFetching,
}: HomeHeaderProps) {
  if (isFetching) {
    return <GhostHeader />;
  }
  const blockName = BLOCK_NAME[currentBlockOrdinal];
  return (
    <View style={styles.header}>
      <View style={styles.row}>
        {blockName && (
          <Text
            style={[typography.body_large.DarkSemiBold, styles.block]}
            testID={`${automationIDs.blockNameText}_${blockName}`}
          >
            {blockName}
          </Text>
        )}
        <TouchableOpacity
          accessibilityRole="link"
          hitSlop={12}
          onPress={onMyPlanPress}
          style={styles.link}
        >
          <Text style={typography.body_medium.GreySemiBold} testID={automationIDs.myPlanText}>
            my_plan_home
          </Text>
          <SvgView svg={<icons.IconArrowRightGrey />} testID={automationIDs.myPlanIcon} />
        </TouchableOpacity>
      </View>
      <DotsProgressIndicator
        max={PROGRESS_STEPS}
        min={0}
        sliderLength={CARD_WIDTH}
        values={[progressValue ?? 0]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  header: {gap: 12, paddingTop: 12, paddingBottom: 12, marginHorizontal: 24},
  row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12, rowGap: 4},
  block: {flexShrink: 1},
  link: {flexDirection: 'row', alignItems: 'center', gap: 4, marginLeft: 'auto'},
});
