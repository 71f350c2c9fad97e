/*
 * Joins the slideshow of the current set to the camera, the voice and the dialogs. A
 * SlideshowPlayer, made once per mount, moves the handler from screen to screen, and this observer
 * redraws from the handler's current screen and the player's countdown. Taps, dialog answers and
 * the page leaving the front flow back into the player. Film results bypass it and go from the
 * camera to the caller's callbacks.
 */
import {observer} from 'mobx-react-lite';
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {Pressable, StyleSheet} from 'react-native';
import {useIsInFront} from '@/hooks/useIsInFront';
import {useNewest} from '@/utils/useNewest';
import {useSpokenText} from '../../hooks/useSpokenText';
import type {CameraRef, RecordingNote} from '../../kit/Camera';
import {useVexaRootStore} from '../../rootStore/useVexaRootStore';
import {AssessmentSlideshowCamera} from './AssessmentSlideshowCamera';
import {defaultDialogProps} from './defaultDialogProps';
import {RecordingDialogs, type RecordingDialogsProps} from './RecordingDialogs';
import {SlideshowPlayer} from './SlideshowPlayer';

interface ScreenHandlerProps
  extends Omit<RecordingDialogsProps, 'handler' | 'player' | 'dialogsProps'> {
  onRecordingStart: (note: RecordingNote) => void;
  /** Also for interrupted recordings, and possibly when the next set or page is on. */
  onRecordingFinish: (path: string, note: RecordingNote) => void;
  onRecordingFail: (note: RecordingNote) => void;
  /** The screens of the set are over. */
  onLastScreen: () => void;
  dialogsProps?: typeof defaultDialogProps;
}

/** Leads the user through a set and films it. */
export const ScreenHandler = observer(function ScreenHandler({
  onRecordingStart,
  onRecordingFinish,
  onRecordingFail,
  onLastScreen,
  dialogsProps = defaultDialogProps,
  ...dialogs
}: ScreenHandlerProps) {
  const {flowHandler, vexaQaModeManager} = useVexaRootStore();
  const {assessment} = flowHandler;
  const handler = assessment.screenSlideshowHandler;
  const {currentScreen} = handler;
  const camera = useRef<CameraRef>(null);
  const newestOnLastScreen = useNewest(onLastScreen);

  const isInFront = useIsInFront();
  const voice = useSpokenText(currentScreen?.screen.asset?.audio, isInFront);
  // The initializer runs once, so the player keeps what the first render saw. Anything that may
  // change later has to be read at call time, as camera.current, the fields of assessment and
  // newestOnLastScreen.current are.
  const [player] = useState(
    () =>
      new SlideshowPlayer(handler, {
        camera: {
          startRecording: note => camera.current?.startRecording(note),
          stopRecording: () => camera.current?.stopRecording(),
        },
        voice,
        // Made when a film begins, so the film keeps its test and set even if it is delivered
        // after the flow has moved on.
        createNote: () => ({
          testKey: assessment.currentTestKey ?? '',
          setIndex: assessment.currentSetIndex,
          isInterrupted: false,
        }),
        // With useDeviceVideos each screen counts down from 1 and so stands for two seconds.
        getDuration: ({durationInSec}) => (vexaQaModeManager.useDeviceVideos ? 1 : durationInSec),
        onLastScreen: () => newestOnLastScreen.current(),
      }),
  );
  // start() returns its own cleanup, so unmounting stops the ticks and marks a running film as
  // interrupted.
  useEffect(() => player.start(), [player]);

  // Starts as true because start() already plays for a page that mounts in front. If it mounts
  // behind, the effect below runs after the one above, and leave() stops the ticks again.
  const wasInFront = useRef(true);
  const follow = useEffectEvent(() => {
    if (isInFront !== wasInFront.current) {
      wasInFront.current = isInFront;
      isInFront ? player.comeBack() : player.leave();
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the player follows its changes
  useEffect(() => follow(), [isInFront]);

  if (!currentScreen) {
    return null;
  }

  return (
    <>
      <Pressable accessible={false} onPress={player.tap} style={styles.page} tabIndex={-1}>
        <AssessmentSlideshowCamera
          countdownTimer={player.countdown}
          currentScreen={currentScreen.screen}
          currentValue={player.recordedSeconds}
          isActive={isInFront}
          isPlay={player.isRecording}
          onClosePress={player.askForExit}
          onPlay={player.tap}
          onRecordingFail={onRecordingFail}
          onRecordingFinish={onRecordingFinish}
          onRecordingStart={onRecordingStart}
          ref={camera}
        />
      </Pressable>
      <RecordingDialogs
        {...dialogs}
        dialogsProps={dialogsProps}
        handler={handler}
        player={player}
      />
    </>
  );
});

const styles = StyleSheet.create({page: {flex: 1}});
