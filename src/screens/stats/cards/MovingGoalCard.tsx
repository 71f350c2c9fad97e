import {memo} from 'react';
import {StyleSheet} from 'react-native';
import {GoalRingCard} from './GoalRingCard';

interface MovingGoalCardProps {
  /** Minutes, as the goal. */
  movingTimeInMin: number;
  goal: number;
  isToday: boolean;
  toggleInfoPopup: () => void;
}

/** Fills the width that it is given. */
export const MovingGoalCard = memo(function MovingGoalCard({
  movingTimeInMin,
  ...card
}: MovingGoalCardProps) {
  return (
    <GoalRingCard
      {...card}
      cardStyle={styles.card}
      title="moving_goal_title"
      value={movingTimeInMin}
    />
  );
});

const styles = StyleSheet.create({
  card: {flex: 1, width: 'auto', marginHorizontal: 0, marginBottom: 0},
});
