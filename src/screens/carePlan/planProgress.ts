import type {CarePlanStore} from '@/stores/carePlan/CarePlanStore';
import type {CarePlanPlaylist} from '@/stores/carePlan/carePlanSchema';
import {getProgressPercent} from '@/stores/carePlan/planHelpers';
import {findCurrent} from '@/utils/lists';

/** How many playlists of a block lie behind the user. */
export const countFinished = (playlists: readonly CarePlanPlaylist[]): number => {
  const current = findCurrent(playlists);
  return current ? current.ordinal - 1 : playlists.filter(({isDone}) => isDone).length;
};

/** How much of the plan is done, in percent. */
export function getPlanProgress({
  carePlan,
  currentBlock,
  carePlanComplete,
}: Pick<CarePlanStore, 'carePlan' | 'currentBlock' | 'carePlanComplete'>): number {
  if (!carePlan || !currentBlock) {
    return carePlanComplete ? 100 : 0;
  }
  const {ordinal, playlists} = currentBlock;
  return getProgressPercent(
    ordinal,
    countFinished(playlists) + 1,
    carePlan.blocks.length,
    Math.max(playlists.length, 1),
  );
}
