import type {NavigationProp} from '@react-navigation/native';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import type {PostureGoalTraining} from '@/database/UserConfigs';
import {StatsDatePicker} from '@/screens/stats/datePicker/StatsDatePicker';
import type {RootStackParams} from '@/services/navigation/routes';
import type {CarePlanBlock} from '@/stores/carePlan/carePlanSchema';
import type {StatsByDay} from '@/stores/stats/StatsStore';
import type {AppLanguage} from '@/utils/languages';
import {HomeHeader, PROGRESS_STEPS} from './HomeHeader';

interface MSKHomeHeaderContainerProps {
  navigation: Pick<NavigationProp<RootStackParams>, 'navigate'>;
  /** The position of the open playlist. */
  progressValue?: number;
  currentBlock?: CarePlanBlock;
  blocksLength: number;
  carePlanComplete: boolean;
  /** For users who train their posture, too. */
  showStatsDatePicker: boolean;
  statsData: StatsByDay;
  postureGoalData: PostureGoalTraining;
  lang: AppLanguage;
}

export const MSKHomeHeaderContainer = ({
  navigation,
  progressValue,
  currentBlock,
  blocksLength,
  carePlanComplete,
  showStatsDatePicker,
  statsData,
  postureGoalData,
  lang,
}: MSKHomeHeaderContainerProps) => (
  <>
    <HomeHeader
      currentBlockOrdinal={currentBlock?.ordinal ?? blocksLength}
      isFetching={!currentBlock && !carePlanComplete}
      onMyPlanPress={() => navigation.navigate('MyPlanStack', {screen: 'MyPlan'})}
      progressValue={carePlanComplete ? PROGRESS_STEPS : progressValue}
    />
    {showStatsDatePicker && (
      <StatsDatePicker
        data={statsData}
        lang={lang}
        postureGoalData={postureGoalData}
        startingPoint={AnalyticScreens.PostureHome}
      />
    )}
  </>
);
