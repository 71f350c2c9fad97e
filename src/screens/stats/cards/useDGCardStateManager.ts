import {useFocusEffect} from '@react-navigation/native';
import {useCallback, useState} from 'react';

export enum DailyGoalCardState {
  CurrentDayNoData,
  AnyDayLessThanMin,
  Active,
  GoalAchieved,
}

/** What stands in the middle of the ring. */
export enum DailyGoalCardInnerCircleSvg {
  inactive,
  active,
  complete,
}

function getState(isToday: boolean, minutes = 0, goal?: number): DailyGoalCardState {
  if (minutes === 0) {
    return isToday ? DailyGoalCardState.CurrentDayNoData : DailyGoalCardState.AnyDayLessThanMin;
  }
  return goal !== undefined && minutes >= goal
    ? DailyGoalCardState.GoalAchieved
    : DailyGoalCardState.Active;
}

const innerCircleSvgs: Record<DailyGoalCardState, DailyGoalCardInnerCircleSvg> = {
  [DailyGoalCardState.CurrentDayNoData]: DailyGoalCardInnerCircleSvg.inactive,
  [DailyGoalCardState.AnyDayLessThanMin]: DailyGoalCardInnerCircleSvg.active,
  [DailyGoalCardState.Active]: DailyGoalCardInnerCircleSvg.active,
  [DailyGoalCardState.GoalAchieved]: DailyGoalCardInnerCircleSvg.complete,
};

/** How a day's goal is celebrated. What happens while the page is out of sight shows on return. */
export function useDGCardStateManager(isToday: boolean, minutes?: number, goal?: number) {
  const [state, setState] = useState(() => getState(isToday, minutes, goal));
  useFocusEffect(
    useCallback(() => setState(getState(isToday, minutes, goal)), [isToday, minutes, goal]),
  );
  return {
    innerCircleSvg: innerCircleSvgs[state],
    showConfetti: state === DailyGoalCardState.GoalAchieved,
    activeText: state !== DailyGoalCardState.CurrentDayNoData,
  };
}
