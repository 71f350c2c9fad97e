import type {CarePlan} from './carePlanSchema';

const finished = {isCurrent: false, isDone: true};
const current = {isCurrent: true};

const changeAt = <Item>(
  items: readonly Item[],
  position: number,
  change: (item: Item) => Item,
): Item[] => items.map((item, index) => (index === position ? change(item) : item));

/** The plan after its current playlist; nothing when it has none. */
export function advancePlan(plan: CarePlan): CarePlan | undefined {
  const blockAt = plan.blocks.findIndex(({isCurrent}) => isCurrent);
  const playlists = plan.blocks[blockAt]?.playlists ?? [];
  const playlistAt = playlists.findIndex(({isCurrent}) => isCurrent);
  if (playlistAt < 0) {
    return undefined;
  }
  const isLastOfBlock = playlistAt === playlists.length - 1;
  const isLastOfPlan = isLastOfBlock && blockAt === plan.blocks.length - 1;
  const next = isLastOfBlock
    ? {block: blockAt + 1, playlist: 0}
    : {block: blockAt, playlist: playlistAt + 1};

  const withoutLast = changeAt(plan.blocks, blockAt, block => ({
    ...block,
    ...(isLastOfBlock && finished),
    playlists: changeAt(block.playlists, playlistAt, playlist => ({...playlist, ...finished})),
  }));
  const blocks = changeAt(withoutLast, next.block, block => ({
    ...block,
    ...current,
    playlists: changeAt(block.playlists, next.playlist, playlist => ({...playlist, ...current})),
  }));
  return {...plan, ...(isLastOfPlan && finished), blocks};
}
