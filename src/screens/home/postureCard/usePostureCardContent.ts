/*
 * Decides what the posture card shows: first the state, from the user's feature, introduction and
 * training, then the content that belongs to it. Tips come from useTimedContent, which this hook
 * tells whether a stored tip may stay for the day or for the week. Two values are remembered
 * across renders, the last day with training and the last content shown.
 */
import {useState} from 'react';
import {POSTURE_WEEKLY_TIPS} from '@/constants/storageKeys';
import type {PostureGoalTraining} from '@/database/UserConfigs';
import {secToMinutes} from '@/device/sensorHelpers';
import {useToday} from '@/hooks/useToday';
import {isDateWithinNDays, toDayId, wasItThisDay, wasItThisWeek} from '@/utils/dateUtils';
import {useTimedContent} from '../useTimedContent';
import {
  type PostureCardContent,
  postureCardWeeklyContent,
  posturePlaceholderContent,
  postureUnlockedContent,
} from './postureCardContent';
import {PostureCardState} from './postureCardStates';

/** Who trained today or yesterday gets a new tip every day, others one a week. */
const TRAINED_LATELY_DAYS = 2;

type Goal = Pick<PostureGoalTraining, 'upTimeInSec' | 'goalInMin' | 'timeStampUptime'>;

/** What the posture card of the exercise program's home says. */
export function usePostureCardContent(
  isPostureOnboardingDone: boolean,
  isPostureActive: boolean,
  hasPostureFeature: boolean,
  {upTimeInSec, goalInMin, timeStampUptime}: Goal,
): {postureCardState: PostureCardState; postureInfo: PostureCardContent} {
  // getState compares the training day with the current day, so its answer can change at midnight
  // without any new props.
  useToday();
  const [lastUptimeDay, setLastUptimeDay] = useState(timeStampUptime);
  // Keeps the last known day when the prop turns empty, so the daily rhythm isn't lost. Setting
  // state while rendering makes React render again at once; the comparison ends that after one
  // round.
  if (timeStampUptime && timeStampUptime !== lastUptimeDay) {
    setLastUptimeDay(timeStampUptime);
  }
  const {timedContent} = useTimedContent(postureCardWeeklyContent, POSTURE_WEEKLY_TIPS, {
    // Read at midnight, too, before anything is drawn again.
    get wasUpdatedCb() {
      // Today and yesterday count: training on the 14th still gives daily tips on the 15th, but no
      // longer on the 16th.
      const hasTrainedLately =
        lastUptimeDay && isDateWithinNDays(toDayId(lastUptimeDay), TRAINED_LATELY_DAYS);
      return hasTrainedLately ? wasItThisDay : wasItThisWeek;
    },
  });

  // The order is the priority. Someone without the feature sees ComingSoon even while active, and
  // a pause counts only if the training was today.
  const getState = (): PostureCardState => {
    if (!hasPostureFeature) {
      return PostureCardState.ComingSoon;
    }
    if (!isPostureOnboardingDone) {
      return PostureCardState.Unlocked;
    }
    if (isPostureActive) {
      // Reaching the goal exactly is enough: 3600 seconds against 60 minutes is
      // WeeklyGoalAchieved.
      return secToMinutes(upTimeInSec) >= goalInMin
        ? PostureCardState.WeeklyGoalAchieved
        : PostureCardState.Active;
    }
    return timeStampUptime && wasItThisDay(toDayId(timeStampUptime))
      ? PostureCardState.Inactive
      : PostureCardState.WeeklyPostureCard;
  };
  const postureCardState = getState();

  // The other states show minutes. What was there before them stays for the next one.
  const contents: Partial<Record<PostureCardState, PostureCardContent>> = {
    [PostureCardState.ComingSoon]: posturePlaceholderContent,
    [PostureCardState.Unlocked]: postureUnlockedContent,
    [PostureCardState.WeeklyPostureCard]: timedContent,
  };
  const [shownBefore, setShownBefore] = useState(postureUnlockedContent);
  const postureInfo = contents[postureCardState] ?? shownBefore;
  // Compared by identity, so the contents have to be lasting objects. One built anew on each
  // render would set state without end.
  if (postureInfo !== shownBefore) {
    setShownBefore(postureInfo);
  }
  return {postureCardState, postureInfo};
}
