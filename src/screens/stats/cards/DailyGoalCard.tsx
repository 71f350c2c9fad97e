/*
 * Shows a day's upright minutes against its goal by giving the shared ring card a title and
 * passing everything else through.
 */
import {memo} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {GoalRingCard} from './GoalRingCard';

interface DailyGoalCardProps {
  /** Minutes, as the goal. */
  upTimeInMin: number;
  goal?: number;
  isToday: boolean;
  toggleInfoPopup: () => void;
  cardStyle?: StyleProp<ViewStyle>;
}

export const DailyGoalCard = memo(function DailyGoalCard({
  upTimeInMin,
  ...card
}: DailyGoalCardProps) {
  return <GoalRingCard {...card} title="daily_goal_title" value={upTimeInMin} />;
});
