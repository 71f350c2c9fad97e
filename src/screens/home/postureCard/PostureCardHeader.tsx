/*
 * Draws the top row of the posture card: a caption and, in two of the states, a small indicator at
 * the other end. Both follow from the state passed in, and nothing is kept between renders.
 */
import {StyleSheet, View} from 'react-native';
import {ActiveIndicator} from '@/components/common/ActiveIndicator';
import {Text} from '@/components/common/Text';
import {automationIDs} from '@/constants/automationIDs';
import {typography} from '@/theme/typography';
import {PostureCardState} from './postureCardStates';

export function PostureCardHeader({postureCardState}: {postureCardState: PostureCardState}) {
  const {Active, ComingSoon, WeeklyGoalAchieved} = PostureCardState;
  const isComing = postureCardState === ComingSoon;
  // Active and WeeklyGoalAchieved share the link role and the indicator. Inactive gets neither,
  // though it shows minutes too. The purple caption depends on ComingSoon alone.
  const isActive = [Active, WeeklyGoalAchieved].includes(postureCardState);
  return (
    <View style={styles.row}>
      <Text
        // These cards have no other text that says where they lead.
        accessibilityRole={isActive ? 'link' : undefined}
        style={isComing ? typography.caption.PurpleSemiBold : typography.caption.GreySemiBold}
        testID={automationIDs.postureHeaderText}
      >
        {isComing ? 'coming_soon_home' : 'posture_training'}
      </Text>
      {isActive && <ActiveIndicator />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
  },
});
