/*
 * Takes the user through one exercise by way of a flow of events and states. Buttons, timers, the
 * focus of the page and the sensor's connection and calibration are all reported with tell, and
 * the state that comes back decides which overlay is visible, which timers run and whether the
 * sensor is in use. The effects of the flow are made from the store and the exercise by
 * useTrainingEffects. Wrappers around the page watch the connection and the battery, and both can
 * lead to going on without the sensor.
 */
import {type NavigationProp, useIsFocused, useNavigation} from '@react-navigation/native';
import {observer} from 'mobx-react-lite';
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {CALIBRATION_TRANSITION_ANIMATION_TIME} from '@/constants/animationConstants';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import {AUDIO_TIP_TIMEOUT, DONE_EXERCISE_TIMEOUT} from '@/constants/trainingConstants';
import {VisibleDialogs} from '@/constants/visibleDialogs';
import type {ExerciseRecord} from '@/database/playlistSchemas';
import {CALIBRATION_LIMIT} from '@/device/calibrationConstants';
import {CalibrationStatus} from '@/device/sensorCodes';
import {useBackHandler} from '@/hooks/useBackHandler';
import {useTavo} from '@/hooks/useTavo';
import {useTimeout} from '@/hooks/useTimeout';
import {ConnectionDeviceWrapper} from '@/screens/connection/failure/ConnectionDeviceWrapper';
import {useBleErrorDialogs} from '@/screens/connection/permissions/useBleErrorDialogs';
import {BatteryWrapper} from '@/screens/sensor/BatteryWrapper';
import {AudioService} from '@/services/audio/AudioService';
import {navigationRef} from '@/services/navigation/navigationUtils';
import type {ExerciseStackParams} from '@/services/navigation/routes';
import {ErrorAsset} from '../assetError/ErrorAsset';
import {WorkoutSummaryWrapper} from '../summary/WorkoutSummaryWrapper';
import {useInterruption} from '../useInterruption';
import {useWorkoutItem, useWorkoutParams} from '../useWorkoutItem';
import {Calibration} from './calibration/Calibration';
import {useGetIntoPosition} from './calibration/useGetIntoPosition';
import {DoneBlurView} from './DoneBlurView';
import {Pause} from './dialogs/Pause';
import {Relax} from './dialogs/Relax';
import {ExerciseView} from './ExerciseView';
import {isExercising, openTraining} from './trainingFlow';
import {useTrainingEffects} from './useTrainingEffects';
import {useTrainingFlow} from './useTrainingFlow';

/** The user does one exercise of the playlist, set by set. */
export const Training = withStores(function Training(props: StoreProps) {
  // The check is for the key, not for its content: an exercise with an empty list of sensors is
  // still drawn, while an item without the key gives an empty page.
  const item = useWorkoutItem();
  return item && 'sensors' in item ? <TrainedExercise {...props} exercise={item} /> : null;
});

type TrainedExerciseProps = Pick<StoreProps, 'store'> & {exercise: ExerciseRecord};

/**
 * Apart from Training, so that the hooks below can count on having an exercise.
 */
const TrainedExercise = observer(function TrainedExercise({store, exercise}: TrainedExerciseProps) {
  const {automationMode, carePlanStore, exerciseStore, peripheralStore, userStore} = store;
  const {id, sensors, sets, verbalInstructions} = exercise;
  const navigation = useNavigation<NavigationProp<ExerciseStackParams, 'Training'>>();
  const {playlistId = 0, playlistLength} = useWorkoutParams();
  const isFocused = useIsFocused();
  const {isConnected, currentDevice} = useTavo();
  // Undefined as long as there is no current device, and passed on to the flow like that.
  const calibration = currentDevice?.session.calibrationAckAndData.calibrationAck;
  // A trait of the exercise itself. The withSensor of the flow can be false for other reasons,
  // too, such as the user's choice.
  const exerciseIsWithoutSensor = sensors.length === 0;
  const {checkPermissionsWithHandledDialog, connectionErrorDialog} = useBleErrorDialogs();

  // Only a stored choice of exactly false turns the sensor off; an unknown user or an unset choice
  // leaves it on. The last item is the one whose ordinal equals the length of the playlist, such
  // as 5 of 5.
  const [state, tell] = useTrainingFlow(
    () =>
      openTraining({
        withSensor:
          userStore.currentUser?.withSensor !== false &&
          !userStore.isZNTSensorless &&
          !exerciseIsWithoutSensor,
        isConnected,
        calibration,
        isLastItem: exercise.ordinal === playlistLength,
      }),
    useTrainingEffects(store, exercise),
  );
  const {overlay, withSensor} = state;

  // Also runs on mount. It relies on tell staying the same between renders, or it would report the
  // sensor after each of them.
  useEffect(() => {
    tell({type: 'sensorChanged', isConnected, calibration});
  }, [tell, isConnected, calibration]);

  // The user store outlives this page, so its exercise is reset on the way in and on the way out.
  // A new id runs the cleanup first and then begins again.
  useEffect(() => {
    userStore.resetExercise();
    userStore.updateExerciseProgress(id);
    return () => userStore.resetExercise();
  }, [userStore, id]);

  // After the item is done, going back would skip the end of the workout, which has to be recorded.
  useBackHandler(() => state.isItemDone);
  // The questions at the end of a workout wait for the user's return.
  useInterruption(() => tell({type: 'left'}), overlay !== VisibleDialogs.SUMMARY);

  // A page on top does not unmount this one, so the sound has to be stopped here. Ending the tips
  // keeps those still due from starting behind the other page.
  useEffect(() => {
    if (!isFocused) {
      void AudioService.stopAll();
      tell({type: 'tipsEnded'});
    }
  }, [isFocused, tell]);

  const playTips = () => {
    if (verbalInstructions?.exerciseInitialTips) {
      void AudioService.play(verbalInstructions.exerciseInitialTips);
    }
    // Told as soon as the sound starts, not when it is over, and also for an exercise without
    // tips, which would otherwise stay due.
    tell({type: 'tipsEnded'});
  };
  useTimeout(playTips, state.areTipsDue ? AUDIO_TIP_TIMEOUT : null);

  // Until the sensor is calibrated there is nothing that the user could do.
  const isCalibrating =
    isExercising(state) && withSensor && calibration === CalibrationStatus.CALIBRATING;
  // A calibration that never comes to an end is treated like a refused one. The event carries the
  // countdown it belongs to, so that the flow can compare it with its current one.
  useTimeout(
    () => tell({type: 'calibrationRefused', countdown: state.countdown}),
    isCalibrating ? CALIBRATION_LIMIT : null,
  );
  // A failure is not reported at once but after the length of three transitions, provided that the
  // state is still failing by then.
  useTimeout(
    () => tell({type: 'failureDue'}),
    state.isFailing ? 3 * CALIBRATION_TRANSITION_ANIMATION_TIME : null,
  );
  useTimeout(
    () => tell({type: 'celebrated'}),
    overlay === VisibleDialogs.DONE ? DONE_EXERCISE_TIMEOUT : null,
  );

  // Yields the seconds for the Calibration panel. The wait ends in one of two events, either
  // countdownEnded or calibrationRefused, each with its countdown.
  const secondsLeft = useGetIntoPosition({
    // With another page on top, the countdown waits for the user's return.
    isOn: isFocused && overlay === VisibleDialogs.CALIBRATION,
    countdown: state.countdown,
    withSensor,
    sounds: verbalInstructions,
    onEnd: countdown => tell({type: 'countdownEnded', countdown}),
    onRefused: countdown => tell({type: 'calibrationRefused', countdown}),
  });

  const goWithoutSensor = () => tell({type: 'sensorGivenUp'});
  // The order matters: the failure is closed and the page left before the settings open, so the
  // user does not come back from there to this exercise.
  const contactSupport = () => {
    tell({type: 'failureClosed'});
    navigation.goBack();
    navigationRef.navigate('SettingsStack', {screen: 'ContactUs'});
  };
  const pause = () => tell({type: 'paused'});
  // The count is read when the set ends. Of 2 sets, the one that ends while currentSets is 1 has
  // another to come, and the one that ends at 2 is the last.
  const finishSet = () => tell({type: 'setFinished', hasMoreSets: userStore.currentSets < sets});

  // The overlay is a single value, so no two of summary, calibration, praise, rest, pause and
  // asset error are asked for at once. An asset error ends in two steps: assetErrorClosed when it
  // is closed, and skipped once its dialog is hidden.
  return (
    <WorkoutSummaryWrapper isVisible={overlay === VisibleDialogs.SUMMARY} playlistId={playlistId}>
      <ConnectionDeviceWrapper
        exerciseIsWithoutSensor={exerciseIsWithoutSensor}
        handleConnection={() =>
          checkPermissionsWithHandledDialog(peripheralStore.connectWithRetries)
        }
        // Once the exercise is done, nobody needs the sensor for it any more.
        isConnected={isConnected || automationMode || state.isItemDone}
        screenName={AnalyticScreens.exercise}
        withoutSensorPressed={goWithoutSensor}
      >
        <BatteryWrapper
          isConnected={isConnected}
          isFocused={isFocused && !state.isItemDone}
          screenName={AnalyticScreens.exercise}
          withoutSensorPressed={goWithoutSensor}
        >
          <View style={styles.page}>
            <ExerciseView
              exercise={exercise}
              exerciseStore={exerciseStore}
              exerciseWithSensor={withSensor}
              isExercising={isFocused && isExercising(state)}
              isMocked={automationMode}
              onAssetFailed={url => tell({type: 'assetFailed', url})}
              onPause={pause}
              onRestart={() => tell({type: 'restarted'})}
              onSetFinished={finishSet}
              onSkip={() => tell({type: 'skipped'})}
              title={exercise.title}
              userStore={userStore}
            />
            <Calibration
              automationMode={automationMode}
              contactSupport={contactSupport}
              overlay={overlay}
              secondsLeft={secondsLeft}
              withoutSensorPressed={() => {
                // Keeps the choice with the user, where the opening state of the next exercise
                // reads it. goWithoutSensor itself only sends an event to the flow that is
                // running.
                userStore.setIsExercisingWithSensor(false);
                goWithoutSensor();
              }}
              withSensor={withSensor}
            />
            <DoneBlurView isVisible={overlay === VisibleDialogs.DONE} />
          </View>
          <Relax
            audio={verbalInstructions?.restBetweenSets}
            isVisible={overlay === VisibleDialogs.RELAX}
            onEnd={() => tell({type: 'restEnded'})}
          />
          <Pause
            isVisible={overlay === VisibleDialogs.PAUSE}
            onRestart={() => tell({type: 'restarted', popupName: 'Pause'})}
            onResume={() => tell({type: 'resumed'})}
            onSkip={() => tell({type: 'skipped', popupName: 'Pause'})}
          />
          <ErrorAsset
            carePlan={carePlanStore.carePlan}
            currentBlock={carePlanStore.currentBlock}
            exercise={exercise}
            isVisible={overlay === VisibleDialogs.ASSETS_ERROR}
            onClose={() => tell({type: 'assetErrorClosed'})}
            onModalHide={() => tell({type: 'skipped', popupName: 'Asset Error'})}
            playlist={carePlanStore.playlist}
          />
          {connectionErrorDialog}
        </BatteryWrapper>
      </ConnectionDeviceWrapper>
    </WorkoutSummaryWrapper>
  );
});

const styles = StyleSheet.create({page: {flex: 1}});
