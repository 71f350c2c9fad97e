import {
  DEFAULT_GOAL,
  LARGE_GOAL_INCREASE,
  LARGE_INCREASE_CUTOFF,
  MAX_GOAL,
  SMALL_GOAL_INCREASE,
} from '@/constants/postureConstants';

/** The next step of the ladder that daily goals climb, in minutes. */
export const increaseGoal = (goal: number): number =>
  Math.min(
    goal + (goal >= LARGE_INCREASE_CUTOFF ? LARGE_GOAL_INCREASE : SMALL_GOAL_INCREASE),
    MAX_GOAL,
  );

/** The first step of the ladder that is not below a number of minutes. */
export function validateGoalSelection(minutes: number): number {
  let goal = DEFAULT_GOAL;
  while (Number.isInteger(minutes) && goal < minutes && goal < MAX_GOAL) {
    goal = increaseGoal(goal);
  }
  return goal;
}
