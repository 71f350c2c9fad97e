import {useIsFocused, useNavigation} from '@react-navigation/native';
import {observer} from 'mobx-react-lite';
import {useEffect, useEffectEvent} from 'react';
import {AnalyticProperties} from '@/constants/analyticProperties';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {POSTURE_KINDRA_VIDEO} from '@/constants/postureConstants';
import {secToMinutes} from '@/device/sensorHelpers';
import {usePostureMigration} from '@/hooks/usePostureMigration';
import {useTavo} from '@/hooks/useTavo';
import {Analytics} from '@/services/analytics/Analytics';
import {postureTabNavigation} from '@/services/navigation/postureTabNavigation';
import type {RootStore} from '@/stores/RootStore';
import type {StatsByDay} from '@/stores/stats/StatsStore';
import {asDayId, formatLocalDate} from '@/utils/dateUtils';
import {PostureCard} from './PostureCard';
import {postureStateMapper} from './postureCardStates';
import {usePostureCardContent} from './usePostureCardContent';

/** The posture card of the exercise program's home, and where it leads. */
export const PostureCardContainer = observer(function PostureCardContainer({
  store: {userStore, postureStore, statsStore, language},
}: {
  store: RootStore;
}) {
  const navigation = useNavigation();
  const {isPostureActive} = useTavo();
  const {isPostureOnboardingDone, isPostureOptInNeeded} = userStore.currentUser ?? {};
  const {postureGoalData} = postureStore.uptimeGoalManager;
  const {postureCardState, postureInfo} = usePostureCardContent(
    isPostureOnboardingDone === true,
    isPostureActive,
    userStore.hasPostureFeature,
    {...postureGoalData, timeStampUptime: findLastUptimeDay(statsStore.stats)},
  );
  const {migratePostureUser} = usePostureMigration(true);

  const isFocused = useIsFocused();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a download that failed begins anew when the user comes or goes
  useEffect(() => {
    void postureStore.loadAsset(POSTURE_KINDRA_VIDEO(language));
  }, [postureStore, language, isFocused]);

  const report = (event: string) => {
    void Analytics.sendEvent(event, {
      [AnalyticProperties.screenName]: AnalyticScreens.Home,
      [AnalyticProperties.state]: postureStateMapper(postureCardState, postureInfo.text),
    });
  };
  const reportView = useEffectEvent(() => report(AnalyticEvents.posture_card_view));
  // biome-ignore lint/correctness/useExhaustiveDependencies: each state is reported once
  useEffect(() => reportView(), [postureCardState]);

  const open = () => {
    report(AnalyticEvents.posture_card_tapped);
    postureTabNavigation(navigation, {
      isPostureOnboardingDone,
      isPostureOptInNeeded,
      migratePostureUser,
    });
  };
  return (
    <PostureCard
      currentPostureContent={postureInfo}
      onPress={open}
      postureCardState={postureCardState}
      uptimeGoal={postureGoalData.goalInMin}
      uptimeInMin={secToMinutes(postureGoalData.upTimeInSec)}
    />
  );
});

/** The goal record has such a date, too, but it also counts days on which nobody wore the sensor. */
function findLastUptimeDay(stats: StatsByDay): string | null {
  const days = Object.entries(stats).filter(([, day]) => day?.upTimeInSec);
  return days.length > 0
    ? formatLocalDate(asDayId(Math.max(...days.map(([dayId]) => Number(dayId)))))
    : null;
}
