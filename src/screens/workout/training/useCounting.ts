import {reaction} from 'mobx';
import {useEffect} from 'react';
import type {ExerciseStore} from '@/stores/exercise/ExerciseStore';

/** Has the sensor count while the user exercises, and rest while something lies over the exercise. */
export function useCounting(
  exerciseStore: ExerciseStore,
  isExercising: boolean,
  withSensor: boolean,
): void {
  const {session} = exerciseStore;

  useEffect(() => {
    session?.setPause(!isExercising);
    // Other pages need the angle as well.
    return () => session?.setPause(false);
  }, [session, isExercising]);

  useEffect(() => {
    if (!isExercising || !withSensor) {
      return;
    }
    const stop = reaction(() => session?.normalizedAngle, exerciseStore.checkNormROE, {
      fireImmediately: true,
    });
    return () => {
      stop();
      exerciseStore.resetInterval();
    };
  }, [exerciseStore, session, isExercising, withSensor]);
}
