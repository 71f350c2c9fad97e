import {StyleSheet, View} from 'react-native';
import {ActiveIndicator} from '@/components/common/ActiveIndicator';
import {Text} from '@/components/common/Text';
import {automationIDs} from '@/constants/automationIDs';
import {typography} from '@/theme/typography';
import {PostureCardState} from './postureCardStates';

export function PostureCardHeader({postureCardState}: {postureCardState: PostureCardState}) {
  const {Active, ComingSoon, WeeklyGoalAchieved} = PostureCardState;
  const isComing = postureCardState === ComingSoon;
  return (
    <View style={styles.row}>
      <Text
        style={isComing ? typography.caption.PurpleSemiBold : typography.caption.GreySemiBold}
        testID={automationIDs.postureHeaderText}
      >
        {isComing ? 'coming_soon_home' : 'posture_training'}
      </Text>
      {[Active, WeeklyGoalAchieved].includes(postureCardState) && <ActiveIndicator />}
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
