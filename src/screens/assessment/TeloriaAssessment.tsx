import {type RouteProp, useIsFocused, useRoute} from '@react-navigation/native';
import {useEffect, useEffectEvent, useState} from 'react';
import {
  initVexa,
  resetVexa,
  setAnalyticsVexa,
  setUserAuthTokenVexa,
  TeloriaFeature,
  VexaQAModeComponent,
} from '@/assessment';
import {
  highActivityPreAssessmentScreensList,
  lowActivityPreAssessmentScreensList,
} from '@/assessment/constants/pageLists';
import {VexaActivityLevel, VexaAssessmentType} from '@/assessment/constants/vocabulary';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {BlockingLoader} from '@/components/molecules/BlockingLoader';
import {Analytics} from '@/services/analytics/Analytics';
import type {RootStackParams} from '@/services/navigation/routes';
import {colors} from '@/theme/colors';
import {readAnswers} from '@/utils/questionnaire';
import {HeaderProgressBar} from './HeaderProgressBar';
import {SafeFrame} from './SafeFrame';
import {useAssessmentExit, VEXAStates} from './useAssessmentExit';

/** The way into the camera assessment and out of it. */
export const TeloriaAssessment = withStores(function TeloriaAssessment({store}: StoreProps) {
  const {userStore, authStore, carePlanStore} = store;
  const {currentUser} = userStore;
  const {params = {}} = useRoute<RouteProp<RootStackParams, 'VexaAssessment'>>();
  const {sameJoint, assessmentType = VexaAssessmentType.INITIAL} = params;
  // The first questions of new users come without answers to save.
  const questionnaireData = readAnswers(params.questionnaireData)?.length
    ? params.questionnaireData
    : undefined;

  const [activityLevel, setActivityLevel] = useState<string>(
    params.activityLevel ?? currentUser?.activityLevel ?? VexaActivityLevel.LOW,
  );
  const [isFlowShown, setIsFlowShown] = useState(!store.qaMode);
  const [isFullScreen, setIsFullScreen] = useState(false);
  const [currentScreenIndex, setCurrentScreenIndex] = useState(0);
  const [backgroundColor, setBackgroundColor] = useState<string>(colors.white);
  const [skipPressed, setSkipPressed] = useState(false);
  const isFocused = useIsFocused();
  const {isLeaving, exit} = useAssessmentExit(store, {
    assessmentType,
    questionnaireData,
    sameJoint,
  });

  const userId = String(currentUser?.userId);
  const userDetails = {
    activity_level: activityLevel,
    gender: currentUser?.gender,
    weight: currentUser?.weight,
    height: currentUser?.height,
  };
  const begin = useEffectEvent(() => {
    void carePlanStore.refreshCPAndPL(true);
    setUserAuthTokenVexa(authStore.jwt ?? null);
    setAnalyticsVexa(Analytics);
    initVexa(userId, userDetails);
  });
  useEffect(() => {
    begin();
    // Some ways out skip the flow's own end: the plan after a reassessment, or "back" while offline.
    return resetVexa;
  }, []);

  if (isLeaving) {
    return (
      <SafeFrame>
        <BlockingLoader visible={isFocused} />
      </SafeFrame>
    );
  }
  if (!isFlowShown) {
    return (
      <SafeFrame>
        <VexaQAModeComponent
          onSubmit={() => setIsFlowShown(true)}
          qaSetActivityLevel={setActivityLevel}
          userDetails={userDetails}
          userId={userId}
        />
      </SafeFrame>
    );
  }
  const pages =
    activityLevel === VexaActivityLevel.HIGH
      ? highActivityPreAssessmentScreensList
      : lowActivityPreAssessmentScreensList;
  return (
    <SafeFrame style={{backgroundColor}}>
      {!isFullScreen && (
        <HeaderProgressBar
          currentIndex={currentScreenIndex + 1}
          numOfSteps={pages.length}
          onSkip={() => setSkipPressed(true)}
        />
      )}
      <TeloriaFeature
        onAbort={() => exit(VEXAStates.skip)}
        onBackgroundColorChange={setBackgroundColor}
        onBackPress={() => exit(VEXAStates.back)}
        onFinish={() => exit(VEXAStates.done)}
        onFullScreen={setIsFullScreen}
        preAssessmentScreensList={pages}
        questionnaireData={questionnaireData}
        sameJoint={sameJoint}
        setCurrentScreenIndex={setCurrentScreenIndex}
        setSkipPressed={setSkipPressed}
        skipPressed={skipPressed}
      />
    </SafeFrame>
  );
});
