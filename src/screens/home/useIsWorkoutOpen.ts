import {useNavigation} from '@react-navigation/native';
import {useCallback, useSyncExternalStore} from 'react';

const WORKOUT_STACKS = ['ConnectionStack', 'PlacementStack', 'ExerciseStack'];

/** For a tab: whether pages of a workout lie above the tabs. */
export function useIsWorkoutOpen(): boolean {
  const pages = useNavigation().getParent();
  const subscribe = useCallback(
    (listener: () => void) => pages?.addListener('state', listener) ?? (() => {}),
    [pages],
  );
  const read = () =>
    pages?.getState().routes.some(({name}) => WORKOUT_STACKS.includes(name)) ?? false;
  return useSyncExternalStore(subscribe, read, read);
}
