import {type NavigationProp, useNavigation} from '@react-navigation/native';
import {observer} from 'mobx-react-lite';
import {useEffect, useEffectEvent, useMemo, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {BottomButton} from '@/components/common/BottomButton';
import {FreshPage} from '@/components/common/FreshPage';
import {BlockingLoader} from '@/components/molecules/BlockingLoader';
import {AnalyticProperties} from '@/constants/analyticProperties';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {Analytics} from '@/services/analytics/Analytics';
import type {RootStackParams} from '@/services/navigation/routes';
import {colors} from '@/theme/colors';
import {readAnswers} from '@/utils/questionnaire';
import {VexaAnalytics} from '../../analytics/VexaAnalytics';
import {VexaAnalyticEvents} from '../../analytics/vocabulary';
import type {AssessmentResult} from '../../service/results';
import {InsightsAndScoresTabs} from './InsightsAndScoresTabs';
import {InsightsComponent} from './InsightsComponent';
import {orderFindings, reportFindings} from './orderFindings';
import {ResultHeader} from './ResultHeader';
import {TAB_TYPE} from './resultTabs';
import {ScoresComponent} from './ScoresComponent';
import {saveQuestionnaireOnce} from './saveQuestionnaireOnce';
import {useComparison} from './useComparison';

interface InsightsAndScoresScreenProps {
  scoringData: AssessmentResult;
  /** What "View My Plan" does, unless there are answers that may change the plan. */
  onNext?: () => void;
  /** The answers that a reassessment began with. */
  questionnaireData?: unknown;
  /** Whether a reassessment is about the joint of the current plan. */
  sameJoint?: 'yes' | 'no';
  hideBackButton?: boolean;
}

/** What an assessment has found: scores, findings, and what has changed since an earlier one. */
export const InsightsAndScoresScreen = observer(function InsightsAndScoresScreen({
  scoringData,
  onNext,
  questionnaireData,
  sameJoint,
  hideBackButton = false,
}: InsightsAndScoresScreenProps) {
  const navigation = useNavigation<NavigationProp<RootStackParams>>();
  const [selectedTab, setSelectedTab] = useState<TAB_TYPE>(TAB_TYPE.BODY);
  /** Positions of the open findings. */
  const [expandedItems, setExpandedItems] = useState<readonly number[]>([]);
  const [isSaving, setIsSaving] = useState(false);
  const [isLeaving, setIsLeaving] = useState(false);
  const {isComparing, ...comparison} = useComparison(scoringData);
  const {assessmentOption} = comparison;

  const bodyPartData = useMemo(() => orderFindings(scoringData.findings), [scoringData]);
  useEffect(() => reportFindings(bodyPartData), [bodyPartData]);

  /** Answers about another joint are saved with the user's choice between the two plans. */
  const saveAnswers = async (): Promise<boolean> => {
    const answers = sameJoint === 'yes' && readAnswers(questionnaireData);
    const saving = answers ? saveQuestionnaireOnce(scoringData.battery, answers) : false;
    if (typeof saving === 'boolean') {
      return saving;
    }
    setIsSaving(true);
    const isSaved = await saving;
    setIsSaving(false);
    return isSaved;
  };
  const saveAtFirst = useEffectEvent(saveAnswers);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another comparison is a chance for answers that could not be saved
  useEffect(() => void saveAtFirst(), [scoringData, questionnaireData, assessmentOption]);

  const onTabPress = (tab: TAB_TYPE) => {
    setSelectedTab(tab);
    void Analytics.sendEvent(AnalyticEvents.tab_tapped, {[AnalyticProperties.tabName]: tab});
    if (tab === TAB_TYPE.BODY) {
      setExpandedItems([]);
    } else if (tab !== selectedTab) {
      VexaAnalytics.sendEvent(VexaAnalyticEvents.znt_assessment_summary_insights_view);
    }
  };

  const toggleFinding = (position: number) =>
    setExpandedItems(
      expandedItems.includes(position)
        ? expandedItems.filter(item => item !== position)
        : [...expandedItems, position],
    );

  const showFindings = (bodyPart: string) => {
    onTabPress(TAB_TYPE.INSIGHT);
    setExpandedItems(
      bodyPartData.flatMap(({body_part}, position) => (body_part === bodyPart ? [position] : [])),
    );
  };

  const viewPlan = async () => {
    if (!questionnaireData) {
      onNext?.();
    } else if (sameJoint === 'yes') {
      // They change the plan, which the next page asks for at once.
      setIsLeaving(true);
      const isReassessment = await saveAnswers();
      setIsLeaving(false);
      // Somebody may have opened another page meanwhile, or have been signed out.
      if (navigation.isFocused()) {
        const params = {fromScreen: 'AssessmentSummary', isReassessment};
        navigation.navigate('MyPlanStack', {screen: 'MyPlan', params});
      }
    } else {
      const params = {scoringData, questionnaireData};
      navigation.navigate('MyPlanStack', {screen: 'MyPlanSwitch', params});
    }
  };

  return (
    <FreshPage>
      <ResultHeader
        date={scoringData.assessment_date}
        onBack={hideBackButton ? undefined : navigation.goBack}
      />
      <InsightsAndScoresTabs onTabPress={onTabPress} selectedTab={selectedTab} />
      <View style={styles.content}>
        {selectedTab === TAB_TYPE.BODY ? (
          <ScoresComponent
            {...comparison}
            // Scores that are there don't wait until the answers are saved.
            isLoading={isComparing || (isSaving && !assessmentOption)}
            onLabelPress={showFindings}
          />
        ) : (
          <InsightsComponent
            data={bodyPartData}
            expandedItems={expandedItems}
            onPress={toggleFinding}
          />
        )}
      </View>
      {Boolean(onNext || questionnaireData) && (
        <BottomButton btnText="View My Plan" onPress={() => void viewPlan()} />
      )}
      <BlockingLoader visible={isLeaving && isSaving} />
    </FreshPage>
  );
});

const styles = StyleSheet.create({content: {flex: 1, backgroundColor: colors.light_grey5}});
