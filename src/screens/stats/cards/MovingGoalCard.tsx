import {memo} from 'react';
import {fillWidth, GoalRingCard} from './GoalRingCard';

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
      cardStyle={fillWidth}
      title="moving_goal_title"
      value={movingTimeInMin}
    />
  );
});
