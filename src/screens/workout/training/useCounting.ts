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
    // The last angle is from before the break, and a new calibration may have moved its start.
    const lastAngle = session?.currentAngle;
    const stop = reaction(
      () => (session?.currentAngle === lastAngle ? undefined : session?.normalizedAngle),
      exerciseStore.checkNormROE,
    );
    return () => {
      stop();
      exerciseStore.resetInterval();
    };
  }, [exerciseStore, session, isExercising, withSensor]);
}
