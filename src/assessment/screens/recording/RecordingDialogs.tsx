/*
 * Shows one of three sheets, for leaving the assessment, skipping the test or a stopped recording,
 * by the visibility flags of the slideshow handler. The stopped sheet leads to the other two, and
 * cancelling either leads back to it while the recording is interrupted. Confirming closes the
 * sheets before the caller's onClose or onSkip moves on. Exit and skip answers are also reported
 * to analytics.
 */
import {observer} from 'mobx-react-lite';
import type {ComponentType} from 'react';
import {VexaAnalytics} from '../../analytics/VexaAnalytics';
import {VexaAnalyticEvents} from '../../analytics/vocabulary';
import type {ScreenSlideshowHandler} from '../../flow/ScreenSlideshowHandler';
import {RecordingStoppedDialog, SmallAssessmentDialog} from '../dialogs';
import type {AssessmentDialogProps} from './AssessmentDialog';
import {DIALOG_TYPE, type defaultDialogProps} from './defaultDialogProps';
import type {SlideshowPlayer} from './SlideshowPlayer';

export interface RecordingDialogsProps {
  handler: ScreenSlideshowHandler;
  player: SlideshowPlayer;
  /** The user leaves the assessment. */
  onClose: () => void;
  /** The user leaves the test out. */
  onSkip: () => void;
  onInstructionsPress: () => void;
  testName: string;
  /** The sheet in which the dialogs stand. */
  DialogWrapper: ComponentType<AssessmentDialogProps>;
  dialogsProps: typeof defaultDialogProps;
}

/** What interrupts the filming, one at a time. */
export const RecordingDialogs = observer(function RecordingDialogs({
  handler,
  player,
  onClose,
  onSkip,
  onInstructionsPress,
  testName,
  DialogWrapper,
  dialogsProps: {exitDialogProps, skipDialogProps, recordingStoppedDialogProps},
}: RecordingDialogsProps) {
  // These methods are called detached from the handler, so they have to be bound to it. Reading
  // the flags during render is what makes observer redraw the sheets.
  const {dialogsStates, isStoppedDialogVisible, openStoppedDialog, openExitDialog} = handler;

  const reportExit = (answer: string) =>
    VexaAnalytics.sendEvent(VexaAnalyticEvents.znt_exit, {screen: testName, answer});
  // The answers are fixed words, independent of the button texts: a confirmed skip reports 'skip'
  // where a confirmed exit reports 'Yes'.
  const reportSkip = (answer: string) =>
    VexaAnalytics.sendEvent(VexaAnalyticEvents.znt_assessment_skip, {answer, test_type: testName});

  // dismissExit picks the next step: the stopped sheet again if the recording was interrupted,
  // otherwise the slideshow goes on from the held countdown.
  const stay = () => {
    reportExit('Cancel');
    player.dismissExit();
  };
  const leave = () => {
    handler.closeAllDialogs();
    onClose();
    reportExit('Yes');
  };
  const keepTest = () => {
    openStoppedDialog();
    reportSkip('Cancel');
  };
  const skipTest = () => {
    handler.closeAllDialogs();
    onSkip();
    reportSkip('skip');
  };
  // Unlike leave and skipTest this closes no sheet and keeps the interruption, so the player's
  // start() finds the recording still stopped afterwards.
  const showInstructions = () => {
    handler.setIsInstructionsPress(true);
    onInstructionsPress();
  };

  return (
    <>
      <DialogWrapper
        dialogType={DIALOG_TYPE.SMALL}
        displayName="RecordingExitDialog"
        isVisible={dialogsStates.isExitDialogVisible}
      >
        <SmallAssessmentDialog {...exitDialogProps} onLeft={stay} onRight={leave} />
      </DialogWrapper>
      <DialogWrapper
        dialogType={DIALOG_TYPE.SMALL}
        displayName="RecordingSkipDialog"
        isVisible={dialogsStates.isSkipDialogVisible}
      >
        <SmallAssessmentDialog {...skipDialogProps} onLeft={keepTest} onRight={skipTest} />
      </DialogWrapper>
      <DialogWrapper
        dialogType={DIALOG_TYPE.LARGE}
        displayName="RecordingStoppedDialog"
        isVisible={isStoppedDialogVisible}
      >
        <RecordingStoppedDialog
          {...recordingStoppedDialogProps}
          onCenter={player.restart}
          onInstructions={showInstructions}
          onLeft={openExitDialog}
          onRight={handler.openSkipDialog}
        />
      </DialogWrapper>
    </>
  );
});
