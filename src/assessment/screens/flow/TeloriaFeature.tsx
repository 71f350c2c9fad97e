import {useFocusEffect} from '@react-navigation/native';
import {observer} from 'mobx-react-lite';
import {useCallback, useEffect, useEffectEvent, useState} from 'react';
import {type QAEvent, QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {useAppState} from '@/hooks/useAppState';
import {useTimeout} from '@/hooks/useTimeout';
import {Logger} from '@/services/logger/Logger';
import {MobileDevice} from '@/services/phone/MobileDevice';
import {colors} from '@/theme/colors';
import {analyzingAssessmentScreenConfig} from '../../constants/pages';
import type {PreAssessmentScreens} from '../../constants/vocabulary';
import {FLOW_PARTS} from '../../flow/flowParts';
import {useVexaNetworkState} from '../../hooks/useVexaNetworkState';
import {useVexaRootStore} from '../../rootStore/useVexaRootStore';
import {ErrorContainer} from '../errors/ErrorContainer';
import {PostAssessmentContainer} from '../postAssessment/PostAssessmentContainer';
import {PreAssessmentContainer} from '../preAssessment/PreAssessmentContainer';
import {AssessmentContainer} from '../recording/AssessmentContainer';

interface TeloriaFeatureProps {
  /** The header with its progress bar has to go, or may come back. */
  onFullScreen: (isFullScreen: boolean) => void;
  /** The position among the pages before the camera work. */
  setCurrentScreenIndex: (index: number) => void;
  onBackgroundColorChange: (color: string) => void;
  /** The user has seen the results. */
  onFinish: () => void;
  /** The assessment has ended without results. */
  onAbort: () => void;
  /** Back from the first page; the assessment may go on later. */
  onBackPress: () => void;
  /** The header's "Skip" was tapped, and the user has yet to confirm it. */
  skipPressed: boolean;
  setSkipPressed: (isPressed: boolean) => void;
  preAssessmentScreensList: readonly PreAssessmentScreens[];
  questionnaireData?: unknown;
  sameJoint?: 'yes' | 'no';
}

/**
 * ms. While somebody is filmed, the error view costs them all films. A phone that changes networks is offline for
 * only a moment, though iPhones say so for five seconds.
 */
const SHORT_OUTAGE = 10_000;

const logStep = (event: QAEvent, text: string): void =>
  Logger.log(LogSeverity.INFO, LogTag.VEXA, event, text);

/** The camera assessment from its first page to its results. */
export const TeloriaFeature = observer(function TeloriaFeature({
  onFullScreen,
  setCurrentScreenIndex,
  onBackgroundColorChange,
  onFinish,
  onAbort,
  onBackPress,
  skipPressed,
  setSkipPressed,
  preAssessmentScreensList,
  questionnaireData,
  sameJoint,
}: TeloriaFeatureProps) {
  const {flowHandler, assessmentErrorRecovery, assessmentStatusManager, reset} = useVexaRootStore();
  const {currentFlowPart, setCurrentFlowPart} = flowHandler;
  const {isInternetDown, isServerReachable} = useVexaNetworkState();
  const isCutOff = isInternetDown || !isServerReachable;
  const isFilming = currentFlowPart === FLOW_PARTS.ASSESSMENT;
  const {isBackground} = useAppState();

  // The error view stays until it gives way by itself.
  const [isErrorShown, setIsErrorShown] = useState(false);
  if (isCutOff && !isFilming && !isErrorShown) {
    setIsErrorShown(true);
  }
  // While the app is away, its time proves nothing.
  useTimeout(
    () => setIsErrorShown(true),
    isCutOff && isFilming && !isBackground ? SHORT_OUTAGE : null,
  );
  const hasError = isCutOff && isErrorShown;

  // Asks again for what to film: a request that failed before this page was there has shown no error view. Not at
  // once, because the page around this one only begins the assessment after it.
  useTimeout(assessmentErrorRecovery.handleOnRecovery, isCutOff ? null : 0);

  useFocusEffect(
    useCallback(() => {
      MobileDevice.setIdleTimer(true);
      return () => MobileDevice.setIdleTimer(false);
    }, []),
  );

  const followState = useEffectEvent(() => {
    if (currentFlowPart !== FLOW_PARTS.PRE_ASSESSMENT || hasError) {
      onFullScreen(true);
    }
    if (currentFlowPart === FLOW_PARTS.POST_ASSESSMENT || hasError) {
      onBackgroundColorChange(colors.white);
    }
    if (hasError) {
      Logger.log(
        LogSeverity.ERROR,
        LogTag.VEXA,
        QAEvents.NETWORK_STATUS,
        `isInternetDown: ${isInternetDown}, isServerReachable: ${isServerReachable}, flowPart: ${currentFlowPart}`,
      );
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them is a change that the effect tells of
  useEffect(() => followState(), [currentFlowPart, hasError, isInternetDown, isServerReachable]);

  const abort = () => {
    reset();
    onAbort();
    logStep(QAEvents.ASSESSMENT_EXIT, 'assessment exit');
  };

  const startAssessment = () => {
    setCurrentFlowPart(FLOW_PARTS.ASSESSMENT);
    logStep(QAEvents.ASSESSMENT_START, 'assessment start');
  };

  const goBackToPreAssessment = () => {
    logStep(QAEvents.ASSESSMENT_BACK_PRESS, 'assessment back button press');
    setCurrentFlowPart(FLOW_PARTS.PRE_ASSESSMENT);
    logStep(QAEvents.PRE_ASSESSMENT_START, 'pre assessment start');
  };

  const startPostAssessment = () => {
    if (assessmentStatusManager.shouldAbort) {
      abort();
      return;
    }
    setCurrentFlowPart(FLOW_PARTS.POST_ASSESSMENT);
    logStep(QAEvents.POST_ASSESSMENT_START, 'post assessment start');
  };

  const finish = () => {
    reset();
    onFinish();
  };

  if (isErrorShown) {
    return (
      <ErrorContainer
        errorOccurred={isErrorShown}
        hideErrorScreen={() => setIsErrorShown(false)}
        isInternetDown={isInternetDown}
        isServerReachable={isServerReachable}
        onAbort={flowHandler.postAssessment.assessmentResultsObject ? finish : abort}
        withError={hasError}
      />
    );
  }
  switch (currentFlowPart) {
    case FLOW_PARTS.PRE_ASSESSMENT:
      return (
        <PreAssessmentContainer
          onAbort={abort}
          onBackgroundColorChange={onBackgroundColorChange}
          onBackPress={onBackPress}
          onFinish={startAssessment}
          onFullScreen={onFullScreen}
          onScreenChange={setCurrentScreenIndex}
          screensConfig={preAssessmentScreensList}
          setSkipPressed={setSkipPressed}
          skipPressed={skipPressed}
        />
      );
    case FLOW_PARTS.ASSESSMENT:
      return (
        <AssessmentContainer
          onAbort={abort}
          onBackgroundColorChange={onBackgroundColorChange}
          onFinish={startPostAssessment}
          onTestInstructionBackPress={goBackToPreAssessment}
        />
      );
    case FLOW_PARTS.POST_ASSESSMENT:
      return (
        <PostAssessmentContainer
          analyzingAssessmentScreenConfig={analyzingAssessmentScreenConfig}
          onAbort={abort}
          onFinish={finish}
          questionnaireData={questionnaireData}
          sameJoint={sameJoint}
        />
      );
    default:
      return null;
  }
});
