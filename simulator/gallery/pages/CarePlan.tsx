/*
 * Shows the parts of the care plan's pages with made-up blocks: one finished, one under way and
 * one that is not current. The card of a plan is shown with its progress, and once more as it
 * loads.
 */
import {BlockContainer} from '@/screens/carePlan/BlockContainer';
import {BlockProgress} from '@/screens/carePlan/BlockProgress';
import {CurrentBlock} from '@/screens/carePlan/CurrentBlock';
import {PlanCard} from '@/screens/carePlan/PlanCard';
import {PlanType} from '@/screens/carePlan/PlanType';
import type {CarePlanBlock} from '@/stores/carePlan/carePlanSchema';
import {Sample} from '../Sample';

/**
 * Takes 0 to 6 finished playlists. With 2, those at index 0 and 1 are done and the one at index 2
 * is current. With 6, no index matches, so no playlist is current and the block itself is done.
 */
const createBlock = (ordinal: number, finished: number): CarePlanBlock => ({
  id: ordinal,
  code: '',
  name: '',
  ordinal,
  description: 'Get to know your movements, one by one.',
  isCurrent: finished < 6,
  isDone: finished === 6,
  playlists: Array.from({length: 6}, (_, index) => ({
    id: index,
    code: '',
    name: '',
    ordinal: index + 1,
    isCurrent: index === finished,
    isDone: index < finished,
  })),
});

/**
 * The second of the plan's blocks, with 2 of 6 playlists done. A copy with isCurrent turned off
 * shows the same block closed to the user's present place in the plan.
 */
const started = createBlock(2, 2);
const ignore = () => {};

/** The parts of the plan's pages. */
export default function CarePlan() {
  return (
    <>
      <Sample name="BlockContainer">
        <BlockContainer block={createBlock(1, 6)} />
        <BlockContainer block={{...started, isCurrent: false}} />
      </Sample>
      <Sample name="CurrentBlock">
        <CurrentBlock block={started} />
      </Sample>
      <Sample name="BlockProgress">{null}</Sample>
      <BlockProgress carePlanComplete={false} currentBlock={started} />
      <Sample name="PlanCard">{null}</Sample>
      <PlanCard
        blocksLength={12}
        loading={false}
        onPress={ignore}
        planName="Knees Plan"
        planType={PlanType.currentPlan}
        progress={35}
      />
      <PlanCard
        loading
        onPress={ignore}
        planName="Low Back Care Plan"
        planType={PlanType.newPlan}
      />
    </>
  );
}
