import {useIsFocused} from '@react-navigation/native';
import {observer} from 'mobx-react-lite';
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import type {BarProgressHandle} from '@/components/common/BarProgressIndicator';
import {ExerciseInstructionBackground} from '@/components/common/ExerciseInstructionBackground';
import {IS_LOW_SCREEN} from '@/constants/appConstants';
import {useAppState} from '@/hooks/useAppState';
import {colors} from '@/theme/colors';
import {VexaAnalyticScreens} from '../../analytics/vocabulary';
import type {TestInstructions} from '../../configuration/assessmentConfig';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';
import {TestInstructionBackground} from '../../drawings/pictures';
import type {AssessmentFlowHandler} from '../../flow/AssessmentFlowHandler';
import {readCachedAnimation} from '../../hooks/readCachedAnimation';
import {useExerciseInstructionDialog} from '../../hooks/useExerciseInstructionDialog';
import {useReplayAnimation} from '../../hooks/useReplayAnimation';
import {useSpokenText} from '../../hooks/useSpokenText';
import {useVexaRootStore} from '../../rootStore/useVexaRootStore';
import {AssessmentExitDialog} from '../dialogs';
import {TestInstructionControls} from './TestInstructionControls';
import {TestInstructionHeader} from './TestInstructionHeader';
import {VexaStepIndicator} from './VexaStepIndicator';

interface TestInstructionProps {
  assessment: AssessmentFlowHandler;
  /** The demonstration is over, or was skipped. */
  onDemoComplete: () => void;
  /** Missing where there is no way back. */
  onBackPress?: () => void;
  /** The user leaves the assessment. */
  onExitPress: () => void;
}

/** Shows how the current test is done. */
export const TestInstruction = observer(function TestInstruction(props: TestInstructionProps) {
  const {currentTestInstructions} = props.assessment;
  return (
    currentTestInstructions && <Demonstration {...props} instructions={currentTestInstructions} />
  );
});

interface DemonstrationProps extends TestInstructionProps {
  instructions: TestInstructions;
}

const Demonstration = observer(function Demonstration({
  assessment,
  instructions,
  onDemoComplete,
  onBackPress,
  onExitPress,
}: DemonstrationProps) {
  const {currentTestIndex, currentTestName = '', numberOfTests, testInstructionsSvgs} = assessment;
  const {asset, demoDuration} = instructions;
  const {useDeviceVideos} = useVexaRootStore().vexaQaModeManager;

  const [isPlay, setIsPlay] = useState(true);
  const isPausedByUser = useRef(false);
  const [isExitDialogVisible, setIsExitDialogVisible] = useState(false);
  const infoDialog = useExerciseInstructionDialog(instructions, currentTestName);
  const progressBar = useRef<BarProgressHandle>(null);

  const isFocused = useIsFocused();
  const {isBackground} = useAppState();
  const voice = useSpokenText(asset.audio, isFocused);
  const {animation, animRef} = useReplayAnimation({
    loop: readCachedAnimation(asset.loop),
    testId: vexaAutomationIDs.vexaExerciseInstructionAnim,
    style: styles.animation,
    isPaused: !isPlay,
  });

  const pause = () => {
    setIsPlay(false);
    animRef.current?.pause();
    voice.pause();
  };
  const resume = () => {
    setIsPlay(true);
    animRef.current?.resume();
    voice.resume();
  };
  const restart = () => {
    setIsPlay(true);
    progressBar.current?.onRestart();
    animRef.current?.reset();
    animRef.current?.play();
    voice.start([asset.audio], 0);
  };

  const pauseForUser = () => {
    isPausedByUser.current = true;
    pause();
  };

  const {modalWasClosed, setModalWasClosed, toggleDialog} = infoDialog;
  const goOnAfterInfo = useEffectEvent(() => {
    setModalWasClosed(false);
    if (!isPausedByUser.current) {
      resume();
    }
  });
  useEffect(() => {
    if (modalWasClosed) {
      goOnAfterInfo();
    }
  }, [modalWasClosed]);

  useEffect(() => {
    if (isFocused) {
      setIsPlay(true);
      return () => {
        setIsPlay(false);
        toggleDialog(false);
      };
    }
  }, [isFocused, toggleDialog]);

  const pauseInBackground = useEffectEvent(pauseForUser);
  useEffect(() => {
    if (isBackground) {
      pauseInBackground();
    }
  }, [isBackground]);

  return (
    <View style={styles.page}>
      <TestInstructionHeader
        currentTestIndex={currentTestIndex}
        onBackPress={onBackPress}
        onExitPress={() => {
          setIsExitDialogVisible(true);
          pause();
        }}
      />
      <VexaStepIndicator
        currentTestIndex={currentTestIndex}
        numOfTests={numberOfTests}
        testInstructionSvgList={testInstructionsSvgs}
      />
      <View style={styles.demonstration}>
        <ExerciseInstructionBackground
          style={IS_LOW_SCREEN && styles.lowBackground}
          svg={<TestInstructionBackground preserveAspectRatio="xMidYMin slice" width="100%" />}
        />
        {animation}
      </View>
      <TestInstructionControls
        demoDuration={useDeviceVideos ? 1 : demoDuration}
        isPlay={isPlay}
        onAnimFinished={onDemoComplete}
        onPause={pauseForUser}
        onPlay={() => {
          isPausedByUser.current = false;
          resume();
        }}
        onRestartInstructions={restart}
        onSkipDemo={onDemoComplete}
        onToggleDialog={() => {
          pause();
          toggleDialog(true);
        }}
        ref={progressBar}
        testName={currentTestName}
      />
      {infoDialog.dialog}
      <AssessmentExitDialog
        isVisible={isExitDialogVisible}
        onClose={() => {
          setIsExitDialogVisible(false);
          isPausedByUser.current = false;
          resume();
        }}
        onExit={() => {
          setIsExitDialogVisible(false);
          onExitPress();
        }}
        screenName={VexaAnalyticScreens.demoInstructions}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: colors.white},
  demonstration: {flex: 1, overflow: 'hidden'},
  // Else hardly more than the top of its hill would show.
  lowBackground: {marginTop: -40},
  animation: {flex: 1},
});
