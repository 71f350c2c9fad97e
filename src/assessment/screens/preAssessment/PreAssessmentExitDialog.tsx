/*
 * Wires the shared exit dialog to the pages that come before the filming. The parent owns the
 * visibility: it passes `skipPressed`, and both closing and confirming lower that flag through
 * `setSkipPressed`, while only confirming goes on to `onExitPress`. The page that is open decides
 * which analytics name the dialog gets.
 */
import {VexaAnalyticScreens} from '../../analytics/vocabulary';
import {PreAssessmentScreens} from '../../constants/vocabulary';
import {AssessmentExitDialog, skipAssessmentContent} from '../dialogs';

/** Under which name each page is reported. */
const ANALYTICS_SCREENS = {
  [PreAssessmentScreens.INTRO_SCREEN]: VexaAnalyticScreens.onboardingWelcome,
  [PreAssessmentScreens.QUESTION_ONE]: VexaAnalyticScreens.onboardingQuestionOne,
  [PreAssessmentScreens.QUESTION_TWO]: VexaAnalyticScreens.onboardingQuestionTwo,
  [PreAssessmentScreens.ENV_SCREEN_ONE]: VexaAnalyticScreens.onboardingDress,
  [PreAssessmentScreens.ENV_SCREEN_TWO]: VexaAnalyticScreens.onboardingLighting,
  [PreAssessmentScreens.ENV_SCREEN_THREE]: VexaAnalyticScreens.onboardingPosition,
  [PreAssessmentScreens.CHECK_YOURSELF]: VexaAnalyticScreens.onboardingCheckMyPosition,
};

interface PreAssessmentExitDialogProps {
  skipPressed: boolean;
  setSkipPressed: (isPressed: boolean) => void;
  onExitPress: () => void;
  currentScreen: PreAssessmentScreens;
}

/** Asks whether the user really wants to skip the assessment. */
export const PreAssessmentExitDialog = ({
  skipPressed,
  setSkipPressed,
  onExitPress,
  currentScreen,
}: PreAssessmentExitDialogProps) => (
  <AssessmentExitDialog
    content={skipAssessmentContent}
    isVisible={skipPressed}
    onClose={() => setSkipPressed(false)}
    onExit={() => {
      // Lowered before the exit handler runs, so the dialog does not stay up if the parent remains
      // mounted.
      setSkipPressed(false);
      onExitPress();
    }}
    screenName={ANALYTICS_SCREENS[currentScreen]}
  />
);
