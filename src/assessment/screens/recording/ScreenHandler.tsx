import {observer} from 'mobx-react-lite';
import {type ComponentType, useEffect, useEffectEvent, useRef, useState} from 'react';
import {Pressable, StyleSheet} from 'react-native';
import {useIsInFront} from '@/hooks/useIsInFront';
import {useNewest} from '@/utils/useNewest';
import {VexaAnalytics} from '../../analytics/VexaAnalytics';
import {VexaAnalyticEvents} from '../../analytics/vocabulary';
import {useSpokenText} from '../../hooks/useSpokenText';
import type {CameraRef, RecordingNote} from '../../kit/Camera';
import {useVexaRootStore} from '../../root/useVexaRootStore';
import {RecordingStoppedDialog, SmallAssessmentDialog} from '../dialogs';
import type {AssessmentDialogProps} from './AssessmentDialog';
import {AssessmentSlideshowCamera} from './AssessmentSlideshowCamera';
import {DIALOG_TYPE, defaultDialogProps} from './defaultDialogProps';
import {SlideshowPlayer} from './SlideshowPlayer';

interface ScreenHandlerProps {
  onRecordingStart: (note: RecordingNote) => void;
  /** Also for interrupted recordings, and possibly when the next set or page is on. */
  onRecordingFinish: (path: string, note: RecordingNote) => void;
  /** The user leaves the assessment. */
  onClose: () => void;
  /** The screens of the set are over. */
  onLastScreen: () => void;
  /** The user leaves the test out. */
  onSkip: () => void;
  onInstructionsPress: () => void;
  testName: string;
  /** The sheet in which the dialogs stand. */
  DialogWrapper: ComponentType<AssessmentDialogProps>;
  dialogsProps?: typeof defaultDialogProps;
}

/** Leads the user through a set and films it. */
export const ScreenHandler = observer(function ScreenHandler({
  onRecordingStart,
  onRecordingFinish,
  onClose,
  onLastScreen,
  onSkip,
  onInstructionsPress,
  testName,
  DialogWrapper,
  dialogsProps = defaultDialogProps,
}: ScreenHandlerProps) {
  const {flowHandler, vexaQaModeManager} = useVexaRootStore();
  const {assessment} = flowHandler;
  const handler = assessment.screenSlideshowHandler;
  const {currentScreen, dialogsStates, isStoppedDialogVisible} = handler;
  const camera = useRef<CameraRef>(null);
  const newestOnLastScreen = useNewest(onLastScreen);

  const [player] = useState(
    () =>
      new SlideshowPlayer(handler, {
        camera: {
          startRecording: note => camera.current?.startRecording(note),
          stopRecording: () => camera.current?.stopRecording(),
        },
        createNote: () => ({
          testKey: assessment.currentTestKey ?? '',
          setIndex: assessment.currentSetIndex,
          isInterrupted: false,
        }),
        getDuration: ({durationInSec}) => (vexaQaModeManager.useDeviceVideos ? 1 : durationInSec),
        onLastScreen: () => newestOnLastScreen.current(),
      }),
  );
  useEffect(() => player.start(), [player]);

  const isInFront = useIsInFront();
  const wasInFront = useRef(true);
  const follow = useEffectEvent(() => {
    if (isInFront !== wasInFront.current) {
      wasInFront.current = isInFront;
      isInFront ? player.comeBack() : player.leave();
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the player follows its changes
  useEffect(() => follow(), [isInFront]);
  useSpokenText(currentScreen?.screen.asset?.audio, isInFront);

  if (!currentScreen) {
    return null;
  }

  const reportExit = (answer: string) =>
    VexaAnalytics.sendEvent(VexaAnalyticEvents.znt_exit, {screen: testName, answer});
  const reportSkip = (answer: string) =>
    VexaAnalytics.sendEvent(VexaAnalyticEvents.znt_assessment_skip, {answer, test_type: testName});

  return (
    <Pressable accessible={false} onPress={player.tap} style={styles.page} tabIndex={-1}>
      <AssessmentSlideshowCamera
        countdownTimer={player.countdown}
        currentScreen={currentScreen.screen}
        currentValue={player.recordedSeconds}
        isActive={isInFront}
        isPlay={player.isRecording}
        onClosePress={player.askForExit}
        onPlay={player.tap}
        onRecordingFinish={onRecordingFinish}
        onRecordingStart={onRecordingStart}
        ref={camera}
      />
      <DialogWrapper
        dialogType={DIALOG_TYPE.SMALL}
        displayName="RecordingExitDialog"
        isVisible={dialogsStates.isExitDialogVisible}
      >
        <SmallAssessmentDialog
          {...dialogsProps.exitDialogProps}
          onLeft={() => {
            reportExit('Cancel');
            player.dismissExit();
          }}
          onRight={() => {
            handler.closeAllDialogs();
            onClose();
            reportExit('Yes');
          }}
        />
      </DialogWrapper>
      <DialogWrapper
        dialogType={DIALOG_TYPE.SMALL}
        displayName="RecordingSkipDialog"
        isVisible={dialogsStates.isSkipDialogVisible}
      >
        <SmallAssessmentDialog
          {...dialogsProps.skipDialogProps}
          onLeft={() => {
            handler.openStoppedDialog();
            reportSkip('Cancel');
          }}
          onRight={() => {
            handler.closeAllDialogs();
            onSkip();
            reportSkip('skip');
          }}
        />
      </DialogWrapper>
      <DialogWrapper
        dialogType={DIALOG_TYPE.LARGE}
        displayName="RecordingStoppedDialog"
        isVisible={isStoppedDialogVisible}
      >
        <RecordingStoppedDialog
          {...dialogsProps.recordingStoppedDialogProps}
          onCenter={player.restart}
          onInstructions={() => {
            handler.setIsInstructionsPress(true);
            onInstructionsPress();
          }}
          onLeft={handler.openExitDialog}
          onRight={handler.openSkipDialog}
        />
      </DialogWrapper>
    </Pressable>
  );
});

const styles = StyleSheet.create({page: {flex: 1}});
