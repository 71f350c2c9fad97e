/*
 * Demonstrates an exercise with a looping animation and spoken cues, then opens Training when the
 * user presses play or the start bar runs out. Focus and a working animation together decide
 * whether the demonstration runs; losing either stops the cues. If the animation fails, control
 * goes to the ErrorAsset sheet: its onClose reports the failure and hides it, and its onModalHide
 * records the skip and goes home. Refs guard the two exits, so an exercise isn't started twice in
 * one run and hiding the sheet doesn't repeat a skip.
 */
import {
  type NavigationProp,
  type ParamListBase,
  useIsFocused,
  useNavigation,
} from '@react-navigation/native';
import {observer} from 'mobx-react-lite';
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {ExerciseInstructionBackground} from '@/components/common/ExerciseInstructionBackground';
import {ProgressIndicator} from '@/components/common/ProgressIndicator';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {LazyAsset} from '@/components/media/assets/LazyAsset';
import {SCREEN_HEIGHT} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {PlaylistItemType} from '@/constants/playlistConstants';
import {LOOP_BOTTOM_POSITION, LOOP_HEIGHT_DECIMAL} from '@/constants/trainingConstants';
import type {ExerciseRecord} from '@/database/playlistSchemas';
import {ConnectionMode} from '@/device/sensorCodes';
import {useTavo} from '@/hooks/useTavo';
import type {AnimationHandle} from '@/platform/animation';
import {SpokenCues} from '@/services/audio/SpokenCues';
import {goToHomeTab} from '@/services/navigation/navigationUtils';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {getInstructions} from '@/utils/getInstructions';
import {unawaited} from '@/utils/unawaited';
import {ConnectionDeviceWrapper} from '../../connection/failure/ConnectionDeviceWrapper';
import {useBleErrorDialogs} from '../../connection/permissions/useBleErrorDialogs';
import {BatteryWrapper} from '../../sensor/BatteryWrapper';
import {ErrorAsset} from '../assetError/ErrorAsset';
import {TrainingAnalytics} from '../TrainingAnalytics';
import {useInterruption} from '../useInterruption';
import {useWorkoutItem, useWorkoutParams} from '../useWorkoutItem';
import {InstructionBottomArea} from './InstructionBottomArea';

/**
 * Only exercises have a sensors field, so lessons and a missing item draw nothing. The check sits
 * outside Demonstration so that its hooks can count on an exercise.
 */
export const ExerciseInstruction = withStores(function ExerciseInstruction(props: StoreProps) {
  const item = useWorkoutItem();
  return item && 'sensors' in item ? <Demonstration {...props} exercise={item} /> : null;
});

type DemonstrationProps = Pick<StoreProps, 'store'> & {exercise: ExerciseRecord};

/** Shows an exercise before the user does it. */
const Demonstration = observer(function Demonstration({store, exercise}: DemonstrationProps) {
  const {carePlanStore, userStore, peripheralStore, automationMode} = store;
  const {carePlan, currentBlock, playlist} = carePlanStore;
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const {playlistId, workoutId, playlistLength} = useWorkoutParams();
  const isFocused = useIsFocused();
  const bottom = useBottomInset();
  const {isConnected, currentDevice} = useTavo();
  const {connectionErrorDialog, checkPermissionsWithHandledDialog} = useBleErrorDialogs();
  // The initializer makes one player for the life of the page; a new one on each render would
  // leave the old cues out of reach.
  const [cues] = useState(() => new SpokenCues());
  const animation = useRef<AnimationHandle>(null);
  // Set when Training is opened and cleared by begin. It is a ref because two calls may come
  // before the next render, and the second must already see it.
  const hasLeft = useRef(false);
  // Tells onModalHide that the skip is already recorded.
  const isSkipped = useRef(false);
  const [isPaused, setIsPaused] = useState(false);
  // The address that failed, and at the same time the switch for the error sheet. It is compared
  // with undefined, not tested for truth, so an empty address counts as a failure as well.
  const [failedAsset, setFailedAsset] = useState<string>();

  const {title, ordinal, desc, assets, verbalInstructions} = exercise;
  const {isZNTSensorless} = userStore;
  const exerciseIsWithoutSensor = exercise.sensors.length === 0;
  const withSensor = userStore.currentUser?.withSensor === true;
  // Both sides must agree: a user with a sensor doing an exercise whose sensors list is empty
  // counts as without sensor.
  const isWithSensor = withSensor && !exerciseIsWithoutSensor;
  // Turns false when Training covers the page and true again on return, which starts the
  // demonstration anew.
  const isStarted = isFocused && failedAsset === undefined;
  // Cheap to make on every render, as it keeps nothing between calls, and it thus always describes
  // the current exercise.
  const analytics = new TrainingAnalytics(exercise, AnalyticScreens.demo);

  // Runs again for a new connection or another device, so a sensor that reconnects while this page
  // exists is put in this mode too.
  useEffect(() => {
    if (isConnected && currentDevice) {
      unawaited('Switching to exercise mode', currentDevice.setMode(ConnectionMode.MSK));
    }
  }, [isConnected, currentDevice]);

  // Clears what the last run left behind, so coming back from Training finds neither a pause nor a
  // closed exit. As an effect event it reads the current cues' texts without restarting the effect
  // when they change.
  const begin = useEffectEvent(() => {
    hasLeft.current = false;
    setIsPaused(false);
    animation.current?.resume();
    cues.start([verbalInstructions?.demoComingUp, verbalInstructions?.demoGetIntoPosition]);
  });
  useEffect(() => {
    if (isStarted) {
      begin();
      // Runs on loss of focus, on a failed animation and when the page goes away, so no cue speaks
      // over another screen.
      return () => cues.stop();
    }
  }, [cues, isStarted]);

  // The flag, the voice and the animation have to change together here and in resume; the flag
  // also reaches the start bar through InstructionBottomArea.
  const pause = () => {
    setIsPaused(true);
    cues.pause();
    animation.current?.pause();
    analytics.sendAnalytics(AnalyticEvents.playlist_demo_pause_tapped);
  };
  const resume = () => {
    setIsPaused(false);
    cues.resume();
    animation.current?.resume();
    analytics.sendAnalytics(AnalyticEvents.playlist_demo_resume_tapped);
  };
  // Rewinds the animation first, then begin lifts a pause and speaks the cues from the first one.
  // The start bar is rewound separately by InstructionBottomArea.
  const replay = () => {
    animation.current?.reset();
    animation.current?.play();
    begin();
    analytics.sendAnalytics(AnalyticEvents.playlist_demo_replay_tapped);
  };
  // Reached both by the play button and by the start bar running out. When the two come close
  // together, the first wins and the second returns early, so one start is reported and one
  // navigation made.
  const startExercise = () => {
    if (hasLeft.current) {
      return;
    }
    hasLeft.current = true;
    analytics.sendAnalytics(AnalyticEvents.playlist_exercise_start);
    navigation.navigate('Training', {
      workoutId,
      playlistId,
      playlistLength,
      title,
      exerciseIsWithoutSensor,
      isZNTSensorless,
    });
  };

  // Records the skip in analytics and the store, but leaves navigation to the caller. The set
  // under way doesn't count as done: with the sensor, currentSets 3 is reported as 2, and without
  // it both counts are false.
  const skip = () => {
    isSkipped.current = true;
    const {currentSets, currentReps} = userStore;
    analytics.skipExercise(
      'Asset Error',
      isWithSensor && currentSets - 1,
      isWithSensor && currentReps,
    );
    // Marks the item as done in the store, so a skipped exercise isn't left open there.
    carePlanStore.setIsDone(PlaylistItemType.EXERCISE, undefined, exercise.id);
    analytics.logPlaylistProgression(
      AnalyticEvents.playlist_exercise_skip,
      exerciseIsWithoutSensor,
      withSensor,
      carePlan,
      currentBlock,
      playlist,
    );
  };
  // An interruption while the sheet is open can't wait for the button, so the skip is recorded at
  // once. Clearing the address hides the sheet, and isSkipped then keeps onModalHide from
  // recording it again or going home.
  useInterruption(() => {
    if (failedAsset !== undefined) {
      setFailedAsset(undefined);
      skip();
    }
  });

  // Both wrappers pause the demonstration when one of their dialogs appears, so it doesn't run on
  // towards Training behind it. In automation mode they are told that the sensor is connected.
  return (
    <ConnectionDeviceWrapper
      exerciseIsWithoutSensor={exerciseIsWithoutSensor}
      handleConnection={() => checkPermissionsWithHandledDialog(peripheralStore.connectWithRetries)}
      // While the exercise lies above this page, only its own wrapper shows dialogs.
      isConnected={isConnected || automationMode || !isFocused}
      onPopupVisible={pause}
      screenName={AnalyticScreens.demo}
    >
      <BatteryWrapper
        isConnected={isConnected || automationMode}
        isFocused={isFocused}
        onPopupVisible={pause}
        screenName={AnalyticScreens.demo}
      >
        <View style={styles.page}>
          <ExerciseInstructionBackground
            style={styles.background}
            svg={
              <icons.InstructionBkg
                height="100%"
                preserveAspectRatio="xMinYMin slice"
                width="100%"
              />
            }
          />
          <ProgressIndicator
            length={playlistLength}
            ordinal={ordinal}
            style={styles.progress}
            textStyle={typography.body_small.DarkMedium}
          />
          <View style={[styles.stage, {bottom: bottom + LOOP_BOTTOM_POSITION}]}>
            <LazyAsset
              assetStyle={styles.animation}
              lottieProps={{loop: true, ref: animation}}
              onError={url => {
                // Storing the address opens the sheet and makes isStarted false, which stops the
                // cues; pause then halts the start bar's input and the animation.
                setFailedAsset(url);
                pause();
              }}
              style={styles.loop}
              testID={automationIDs.instructionLoop}
              url={assets?.loop ?? ''}
            />
          </View>
          <InstructionBottomArea
            {...getInstructions(desc)}
            exerciseIsWithoutSensor={exerciseIsWithoutSensor}
            isPaused={isPaused}
            isStarted={isStarted}
            isZNTSensorless={isZNTSensorless}
            onAnimationDone={startExercise}
            onPausePress={pause}
            onPlayPress={isPaused ? resume : startExercise}
            onReplayPress={replay}
            sendAnalytics={analytics.sendAnalytics}
            title={title}
            withoutSensor={!isWithSensor}
          />
        </View>
        <ErrorAsset
          carePlan={carePlan}
          currentBlock={currentBlock}
          exercise={exercise}
          isVisible={failedAsset !== undefined}
          onClose={() => {
            // The report needs the address, so it comes before the state is cleared. Clearing only
            // hides the sheet; the skip waits for onModalHide.
            analytics.errorAsset(failedAsset, isWithSensor, carePlan, currentBlock, playlist);
            setFailedAsset(undefined);
          }}
          onModalHide={() => {
            // Going home waits until the sheet has gone, and happens only if an interruption
            // hasn't dealt with the skip already.
            if (!isSkipped.current) {
              skip();
              // After the last item there is nothing to go on with.
              const isLast = ordinal === playlistLength;
              // With 5 items, skipping the one with ordinal 5 finishes the playlist, while
              // skipping ordinal 4 interrupts it.
              goToHomeTab(isLast ? {isPlaylistFinished: true} : {isPlaylistInterrupted: true});
            }
          }}
          playlist={playlist}
        />
        {connectionErrorDialog}
      </BatteryWrapper>
    </ConnectionDeviceWrapper>
  );
});

/**
 * The stage gets its bottom edge where it is drawn, from the screen's inset; the loop may shrink
 * below its share of the screen height when the stage is shorter.
 */
const styles = StyleSheet.create({
  page: {flex: 1, overflow: 'hidden', backgroundColor: colors.white},
  background: {height: '100%'},
  progress: {top: 16, right: 24, left: 24},
  // Between the steps and the card.
  stage: {position: 'absolute', top: 48, right: 0, left: 0, justifyContent: 'flex-end'},
  loop: {flexShrink: 1, width: '100%', height: SCREEN_HEIGHT * LOOP_HEIGHT_DECIMAL},
  animation: {width: '100%', height: '100%'},
});
