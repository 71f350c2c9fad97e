/*
 * Draws the card with the day's posture goal: a title, the target in minutes and a trophy, all of
 * which change their look once the goal is complete. It holds no state and makes no comparison
 * itself; the caller decides about completion and about what a press opens.
 */
import {StyleSheet, View} from 'react-native';
import {Card} from '@/components/common/Card';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {automationIDs} from '@/constants/automationIDs';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {testId} from '@/utils/testId';

interface GoalCardProps {
  /** Explains the goal. */
  onPress: () => void;
  /** Minutes upright. */
  targetValue?: number;
  /**
   * Decided by the caller; the card doesn't know how many minutes have been reached.
   */
  isCompleted: boolean;
}

/** Today's goal. */
export function GoalCard({onPress, targetValue = 0, isCompleted}: GoalCardProps) {
  // Held under a capitalised name, because JSX would take a lowercase one for a built-in element.
  const Trophy = isCompleted ? icons.IconTrophyDone : icons.IconTrophySmall;
  return (
    <Card cardStyle={styles.card} onPress={onPress}>
      <Text
        accessibilityRole="button"
        style={styles.title}
        testID={automationIDs.postureGoalCardText}
      >
        {isCompleted ? 'uptime_complete' : 'daily_goal_title'}
      </Text>
      <View style={[styles.goal, isCompleted && styles.completeGoal]}>
        <Text
          options={{value: targetValue}}
          style={
            isCompleted ? typography.body_large.DoneSemiBold : typography.body_large.DarkSemiBold
          }
          testID={automationIDs.postureGoalCardGoal}
        >
          minLowerCaseWithSpace
        </Text>
        <View {...testId(automationIDs.postureGoalCardIcon)}>
          <Trophy height={20} width={20} />
        </View>
      </View>
    </Card>
  );
}

/**
 * The goal has a transparent border from the start, so completing it changes a colour and not the
 * size. Without that border the card's content would shift by 2 on each side.
 */
const styles = StyleSheet.create({
  // Beside very large letters the goal takes a row of its own.
  card: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12, padding: 16},
  title: {...typography.body_large.DarkSemiBold, flexBasis: '40%', flexGrow: 1, flexShrink: 1},
  goal: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginLeft: 'auto',
    paddingVertical: 6,
    paddingHorizontal: 14,
    borderWidth: 2,
    borderColor: colors.transparent,
    borderRadius: 20,
    backgroundColor: colors.grey_shade2,
  },
  completeGoal: {borderColor: colors.correct},
});
