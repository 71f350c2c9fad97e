import {type RouteProp, useRoute} from '@react-navigation/native';
import {useEffect, useMemo} from 'react';
import {goToHomeTab} from '@/services/navigation/navigationUtils';
import type {WorkoutItemParams} from '@/services/navigation/routes';
import type {PlaylistItem} from '@/stores/carePlan/planHelpers';
import {useStore} from '@/stores/useStore';

/** What a workout page was told when it was opened. */
export const useWorkoutParams = (): WorkoutItemParams =>
  useRoute<RouteProp<{Page: WorkoutItemParams | undefined}, 'Page'>>().params ?? {};

/**
 * The exercise or lesson that a page is about. The page keeps it when the playlist changes meanwhile,
 * and gives way to the home page when there is none.
 */
export function useWorkoutItem(): PlaylistItem | undefined {
  const {workoutId} = useWorkoutParams();
  const {carePlanStore} = useStore();
  const item = useMemo(
    () => carePlanStore.playlistItems.find(({id}) => id === workoutId),
    [carePlanStore, workoutId],
  );
  const isMissing = !item;
  useEffect(() => {
    if (isMissing) {
      goToHomeTab();
    }
  }, [isMissing]);
  return item;
}
