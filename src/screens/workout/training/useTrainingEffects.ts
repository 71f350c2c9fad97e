import {type NavigationProp, useNavigation} from '@react-navigation/native';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {EventType} from '@/constants/itemEventTypes';
import {PlaylistItemType} from '@/constants/playlistConstants';
import type {ExerciseRecord} from '@/database/playlistSchemas';
import {AudioService} from '@/services/audio/AudioService';
import type {ExerciseStackParams} from '@/services/navigation/routes';
import type {RootStore} from '@/stores/RootStore';
import {TrainingAnalytics} from '../TrainingAnalytics';
import {useWorkout} from '../useWorkout';
import {reportPopup} from './reportPopup';
import type {TrainingEffect, TrainingState} from './trainingFlow';

/** Gives what carries out an effect of the training page's rules. */
export function useTrainingEffects(store: RootStore, exercise: ExerciseRecord) {
  const {carePlanStore, exerciseStore, userStore} = store;
  const navigation = useNavigation<NavigationProp<ExerciseStackParams, 'Training'>>();
  const {goOn} = useWorkout();
  const analytics = new TrainingAnalytics(exercise, AnalyticScreens.exercise);

  return (effect: TrainingEffect, {withSensor}: TrainingState) => {
    const {carePlan, currentBlock, playlist} = carePlanStore;
    switch (effect.type) {
      case 'reportStart':
        return analytics.sendEvent(EventType.start);
      case 'reportPause':
        return analytics.sendEvent(EventType.pause);
      case 'reportComplete':
        return analytics.sendEvent(EventType.complete);
      case 'reportSet':
        return analytics.logPlaylistProgression(
          AnalyticEvents.playlist_exercise_complete,
          exercise.sensors.length === 0,
          userStore.currentUser?.withSensor,
          carePlan,
          currentBlock,
          playlist,
        );
      case 'reportRestart':
        return analytics.restart(effect.popupName);
      case 'reportSkip':
        return analytics.skipExercise(
          effect.popupName,
          withSensor && userStore.currentSets - 1,
          withSensor && userStore.currentReps,
        );
      case 'reportFailure':
        return reportPopup.calibration({eventName: AnalyticEvents.popup_shown});
      case 'reportAsset':
        return analytics.errorAsset(effect.url, withSensor, carePlan, currentBlock, playlist);
      case 'resetCounts':
        userStore.resetExercise();
        return exerciseStore.repAccomplished();
      case 'nextSet':
        return userStore.nextSet();
      case 'silence':
        return void AudioService.unloadAudio();
      case 'markDone':
        navigation.setParams({backBtnDisabled: true});
        return carePlanStore.setIsDone(PlaylistItemType.EXERCISE, undefined, exercise.id);
      case 'nextItem':
        analytics.finishExercise();
        navigation.setParams({backBtnDisabled: false});
        return goOn();
    }
  };
}
