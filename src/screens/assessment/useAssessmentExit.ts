import {CommonActions, StackActions, useIsFocused, useNavigation} from '@react-navigation/native';
import {useEffect, useEffectEvent, useState} from 'react';
import {useVexaRootStore} from '@/assessment';
import {VexaAssessmentType} from '@/assessment/constants/vocabulary';
import {FeatureType} from '@/constants/userConstants';
import {settings} from '@/platform/settings';
import {getAnalyticsPrefixForWeb, getFeatureForWeb} from '@/services/analytics/programPrefix';
import {navigationRef} from '@/services/navigation/navigationRef';
import {
  isSetupOpen,
  navigateToVelmoWebView,
  resetToHome,
} from '@/services/navigation/navigationUtils';
import type {MyPlanStackParams} from '@/services/navigation/routes';
import type {RootStore} from '@/stores/RootStore';
import {reportFailure} from '@/utils/reportFailure';
import {unawaited} from '@/utils/unawaited';

/** How the user has left the assessment. */
export const VEXAStates = {done: 'done', skip: 'skip', back: 'back'} as const;
export type VEXAStates = (typeof VEXAStates)[keyof typeof VEXAStates];

/** How web pages know the camera program. */
export const VEXA_WEB_PARAMS = {
  prefix: getAnalyticsPrefixForWeb(FeatureType.ZNT),
  feature: getFeatureForWeb(FeatureType.ZNT),
};

interface AssessmentOccasion {
  assessmentType: string;
  /** The answers to the questions before the assessment, if there were any. */
  questionnaireData?: unknown;
  sameJoint?: 'yes' | 'no';
}

/** The way out of the assessment. Only the first exit counts. */
export function useAssessmentExit(
  {vexaMode, userStore, carePlanStore}: RootStore,
  {assessmentType, questionnaireData, sameJoint}: AssessmentOccasion,
) {
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const [state, setState] = useState<VEXAStates>();
  const [isPlanReady, setIsPlanReady] = useState(false);

  useEffect(() => {
    if (state === VEXAStates.done) {
      carePlanStore
        .triggerCP()
        .catch(error => reportFailure('Building the plan', error))
        .finally(() => setIsPlanReady(true));
    }
  }, [state, carePlanStore]);

  // Whoever closes the app over their first results finds their plan at the next start; see `finishAssessment`.
  const hasResults = useVexaRootStore().flowHandler.postAssessment.assessmentResultsObject !== null;
  useEffect(() => {
    if (hasResults) {
      unawaited(
        'Noting the results',
        userStore.updateUser({isVEXADone: true}, {updateServer: false}),
      );
    }
  }, [hasResults, userStore]);

  /** "Back" leads from there to a first page, not into the questions that had led to the assessment. */
  const openPlan = <Screen extends keyof MyPlanStackParams>(
    screen: Screen,
    params?: MyPlanStackParams[Screen],
  ) => {
    if (isSetupOpen()) {
      navigation.dispatch(StackActions.popToTop());
    } else {
      resetToHome(navigation);
    }
    navigationRef.dispatch(CommonActions.navigate('MyPlanStack', {screen, params}));
  };

  const leave = useEffectEvent((): void => {
    const isReassessment = assessmentType === VexaAssessmentType.REASSESSMENT;
    if (vexaMode) {
      navigation.dispatch(StackActions.popTo('MainStack'));
    } else if (questionnaireData) {
      if (isReassessment || sameJoint === 'yes') {
        // Only a finished assessment has changed the plan.
        openPlan('MyPlan', {isReassessment: state === VEXAStates.done});
      } else {
        openPlan('MyPlanSwitch', {questionnaireData});
      }
    } else if (isReassessment) {
      navigation.goBack();
    } else if (state === VEXAStates.back) {
      navigation.dispatch(StackActions.popToTop());
      navigateToVelmoWebView(navigationRef, {
        url: settings.ZNT_ONBOARDING_URL,
        provideToken: true,
        isHeaderShown: false,
        additionalURLParams: {VEXAState: VEXAStates.back, ...VEXA_WEB_PARAMS},
      });
    } else {
      const isVEXADone = state === VEXAStates.done;
      unawaited(
        'Noting the end of the assessment',
        userStore.updateUser({isVEXADone, isScreeningDone: true, isSetupDone: true}),
      );
      openPlan('PlanDetails');
    }
  });

  // Somebody may have opened another page while the plan was being built.
  const isDue = isFocused && state !== undefined && (state !== VEXAStates.done || isPlanReady);
  useEffect(() => {
    if (isDue) {
      leave();
    }
  }, [isDue]);

  const exit = (newState: VEXAStates): void => {
    const {isVEXADone, isSetupDone} = userStore.currentUser ?? {};
    // Whoever leaves the redo of their first assessment has the results of its first run.
    const hasFirstResults = isVEXADone && !isSetupDone;
    setState(earlier => earlier ?? (hasFirstResults ? VEXAStates.done : newState));
  };

  return {isLeaving: state !== undefined, exit};
}
