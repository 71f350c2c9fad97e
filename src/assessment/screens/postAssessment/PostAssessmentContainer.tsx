import {observer} from 'mobx-react-lite';
import {useEffect} from 'react';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {useBackHandler} from '@/hooks/useBackHandler';
import {Logger} from '@/services/logger/Logger';
import {POST_ASSESSMENT_SCREENS} from '../../flow/flowParts';
import {useVexaRootStore} from '../../rootStore/useVexaRootStore';
import {InsightsAndScoresScreen} from '../results/InsightsAndScoresScreen';
import {AnalysisSummaryScreen} from './AnalysisSummaryScreen';
import {AnalyzingAssessmentScreen, type AnalyzingTexts} from './AnalyzingAssessmentScreen';

const {ANALYZING, SUMMARY, INSIGHTS} = POST_ASSESSMENT_SCREENS;

interface PostAssessmentContainerProps {
  /** The user has seen the results. */
  onFinish: () => void;
  /** There are no results. */
  onAbort: () => void;
  analyzingAssessmentScreenConfig: AnalyzingTexts;
  questionnaireData?: unknown;
  sameJoint?: 'yes' | 'no';
}

/** From the analysis to the results. */
export const PostAssessmentContainer = observer(function PostAssessmentContainer({
  onFinish,
  onAbort,
  analyzingAssessmentScreenConfig,
  questionnaireData,
  sameJoint,
}: PostAssessmentContainerProps) {
  const {flowHandler, assessmentStatusManager} = useVexaRootStore();
  const {postAssessment, redoAssessment} = flowHandler;
  const {currentScreenType, assessmentResultsObject} = postAssessment;
  useBackHandler();

  useEffect(() => {
    if (postAssessment.currentScreenType === ANALYZING) {
      assessmentStatusManager.start();
    }
    Logger.log(LogSeverity.INFO, LogTag.VEXA, QAEvents.POST_ASSESSMENT_START);
  }, [postAssessment, assessmentStatusManager]);

  /** The bar is full: at the estimated time, or a moment after the outcome has become known. */
  const endAnalysis = () => {
    if (!postAssessment.shouldIncreaseAnalyzingAnimation) {
      // The phone may have slept meanwhile. The poll goes on, and its outcome fills the bar once more.
      return;
    }
    assessmentStatusManager.stop();
    if (assessmentStatusManager.shouldAbort) {
      onAbort();
    } else {
      postAssessment.onAnalyzingAnimationScreenNext();
    }
  };

  const redo = () => {
    assessmentStatusManager.setRedo();
    redoAssessment();
  };

  switch (currentScreenType) {
    case ANALYZING:
      return (
        <AnalyzingAssessmentScreen
          analyzingTime={assessmentStatusManager.timeToAnalyze}
          config={analyzingAssessmentScreenConfig}
          isIncreased={postAssessment.shouldIncreaseAnalyzingAnimation}
          onExit={onAbort}
          onNext={endAnalysis}
        />
      );
    case SUMMARY:
      return (
        <AnalysisSummaryScreen
          allSetsUnsuccessful={assessmentStatusManager.allSetsUnsuccessful}
          onAbort={onAbort}
          onNext={() => postAssessment.setCurrentScreenType(INSIGHTS)}
          onRedo={redo}
        />
      );
    case INSIGHTS:
      return (
        assessmentResultsObject && (
          <InsightsAndScoresScreen
            hideBackButton
            onNext={onFinish}
            questionnaireData={questionnaireData}
            sameJoint={sameJoint}
            scoringData={assessmentResultsObject}
          />
        )
      );
  }
});
