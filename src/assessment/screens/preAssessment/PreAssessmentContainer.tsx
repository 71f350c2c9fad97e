import {observer} from 'mobx-react-lite';
import {useEffect, useEffectEvent, useState} from 'react';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {useBackHandler} from '@/hooks/useBackHandler';
import {Logger} from '@/services/logger/Logger';
import {colors} from '@/theme/colors';
import {LatestReply} from '@/utils/LatestReply';
import {unawaited} from '@/utils/unawaited';
import {VexaAnalytics} from '../../analytics/VexaAnalytics';
import {VexaAnalyticEvents} from '../../analytics/vocabulary';
import {vexaCheckYourselfConfig} from '../../constants/pages';
import {PreAssessmentScreens} from '../../constants/vocabulary';
import {checkGalleryPermissions, requestCameraPermission} from '../../kit/permissions';
import {useVexaRootStore} from '../../rootStore/useVexaRootStore';
import {AssessmentInfoScreen} from './AssessmentInfoScreen';
import {CHECK_MY_POSITION} from './BottomNavigationBar';
import {CheckYourselfScreen} from './CheckYourselfScreen';
import {useOpenSettingsDialog} from './useOpenSettingsDialog';

const {QUESTION_ONE, QUESTION_TWO} = PreAssessmentScreens;

interface PreAssessmentContainerProps {
  /** The pages in their order. The last one stands for the check of the user's position. */
  screensConfig: readonly PreAssessmentScreens[];
  onScreenChange: (index: number) => void;
  onFullScreen: (isFullScreen: boolean) => void;
  onBackgroundColorChange: (color: string) => void;
  skipPressed: boolean;
  setSkipPressed: (isPressed: boolean) => void;
  onAbort: () => void;
  /** Back from the first page. */
  onBackPress: () => void;
  onFinish: () => void;
}

/** The gallery gets copies of the recordings. An assessment needs only the camera. */
async function askForCamera(): Promise<boolean> {
  await checkGalleryPermissions();
  return requestCameraPermission(isGranted =>
    VexaAnalytics.sendEvent(VexaAnalyticEvents.znt_onboarding_camera_access, {
      answer: isGranted ? 'Ok' : "Don't allow",
    }),
  );
}

/** Leads the user to the right spot in front of the camera. */
export const PreAssessmentContainer = observer(function PreAssessmentContainer({
  screensConfig,
  onScreenChange,
  onFullScreen,
  onBackgroundColorChange,
  skipPressed,
  setSkipPressed,
  onAbort,
  onBackPress,
  onFinish,
}: PreAssessmentContainerProps) {
  const {flowHandler} = useVexaRootStore();
  const {preAssessment, isAssessmentReady, initAssessment, handleOnQuestionsAnswered} = flowHandler;
  const {currentScreen, setCurrentScreen, setPreAssessmentQuestionResponses} = preAssessment;
  const index = screensConfig.indexOf(currentScreen);
  const isLastPage = index === screensConfig.length - 2;

  const [isChecking, setIsChecking] = useState(false);
  const [cameraReply] = useState(() => new LatestReply());
  const settingsDialog = useOpenSettingsDialog(onAbort, () => setIsChecking(true));

  useEffect(() => Logger.log(LogSeverity.INFO, LogTag.VEXA, QAEvents.PRE_ASSESSMENT_START), []);

  const tellPage = useEffectEvent(onScreenChange);
  useEffect(() => {
    tellPage(index);
  }, [index]);

  const tellLook = useEffectEvent(() => {
    onFullScreen(isChecking);
    onBackgroundColorChange(isChecking ? colors.dark_text : colors.white);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the look changes with it
  useEffect(() => tellLook(), [isChecking]);

  useEffect(() => {
    if (isAssessmentReady) {
      initAssessment();
    }
  }, [isAssessmentReady, initAssessment]);

  const openCamera = () => {
    if (cameraReply.isAwaited) {
      return;
    }
    const opening = cameraReply.take(askForCamera(), isGranted =>
      isGranted ? setIsChecking(true) : settingsDialog.show(),
    );
    unawaited('Opening the camera', opening);
  };

  const goOn = () => {
    const next = screensConfig[index + 1];
    if (isLastPage) {
      openCamera();
    } else if (next) {
      setCurrentScreen(next);
    }
  };

  const goBack = () => {
    cameraReply.dropOpen();
    const previous = screensConfig[index - 1];
    if (isChecking) {
      setIsChecking(false);
    } else if (previous) {
      setCurrentScreen(previous);
    } else {
      onBackPress();
    }
  };
  useBackHandler(() => {
    goBack();
    return true;
  });

  const getNextLabel = () => {
    if (isLastPage) {
      return CHECK_MY_POSITION;
    }
    return currentScreen === QUESTION_ONE || currentScreen === QUESTION_TWO ? undefined : 'Next';
  };

  return (
    <>
      {isChecking ? (
        <CheckYourselfScreen
          config={vexaCheckYourselfConfig}
          onBackPress={goBack}
          onNext={() => {
            onFinish();
            VexaAnalytics.sendEvent(VexaAnalyticEvents.znt_onboarding_complete);
          }}
        />
      ) : (
        <AssessmentInfoScreen
          activityLevelHigh={screensConfig.includes(QUESTION_ONE)}
          btnText={getNextLabel()}
          currentScreen={currentScreen}
          handleOnQuestionsAnswered={handleOnQuestionsAnswered}
          onAbort={onAbort}
          onAdditionalTestAdded={setPreAssessmentQuestionResponses}
          onBackPress={goBack}
          onNext={goOn}
          setSkipPressed={setSkipPressed}
          skipPressed={skipPressed}
        />
      )}
      {settingsDialog.dialog}
    </>
  );
});
