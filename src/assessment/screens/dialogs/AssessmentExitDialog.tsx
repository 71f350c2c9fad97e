import type {SheetControl} from '@/components/dialogs/modal/Modal';
import {VexaAnalytics} from '../../analytics/VexaAnalytics';
import {
  VexaAnalyticEvents,
  type VexaAnalyticScreens,
  VexaPopupCloseSource,
} from '../../analytics/vocabulary';
import {AssessmentPopup} from './AssessmentPopup';
import {
  type AssessmentPopupContent,
  defaultExerciseInstructionsExitContent,
} from './assessmentPopups';

interface AssessmentExitDialogProps extends SheetControl {
  onClose: () => void;
  onExit: () => void;
  /** Where the user is asked; every answer is reported with it. */
  screenName: VexaAnalyticScreens;
  content?: AssessmentPopupContent;
}

/** Asks before the user leaves or skips the assessment. Its owner hides it in both handlers. */
export function AssessmentExitDialog({
  onClose,
  onExit,
  screenName,
  content = defaultExerciseInstructionsExitContent,
  ...sheet
}: AssessmentExitDialogProps) {
  const answerWith = (answer: string, act: () => void) => () => {
    act();
    VexaAnalytics.sendEvent(VexaAnalyticEvents.znt_exit, {screen: screenName, answer});
  };

  return (
    <AssessmentPopup
      {...sheet}
      content={content}
      displayName="TestInstructionExitDialog"
      onBackdropClose={answerWith(VexaPopupCloseSource.GRAY_AREA, onClose)}
      onClose={answerWith(VexaPopupCloseSource.X, onClose)}
      onLeft={answerWith('Cancel', onClose)}
      onRight={answerWith('Yes', onExit)}
    />
  );
}
