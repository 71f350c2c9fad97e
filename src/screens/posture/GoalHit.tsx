/*
 * Holds the sheet that explains the daily goal, and a hook that ties it to its visibility.
 * GoalCard's title and this one share a text key while the goal is open.
 */
import {InfoDialog} from '@/components/dialogs/InfoDialog';
import type {SheetControl} from '@/components/dialogs/modal/Modal';
import {useDialog} from '@/components/dialogs/useDialog';
import {icons} from '@/components/icons/icons';
import {calcHeight} from '@/utils/sizeUtils';

/** Explains the daily goal. */
export const GoalHit = (props: SheetControl & {onClose: () => void}) => (
  <InfoDialog
    {...props}
    description="daily_goal_text"
    displayName="GoalHit"
    title="daily_goal_title"
  >
    <icons.GoalUptimeInfoImage height={calcHeight(160)} />
  </InfoDialog>
);

/**
 * The caller has to render the returned dialog, or toggling shows nothing.
 */
export function useGoalHit() {
  const {isVisible, sheet, toggle} = useDialog();
  const dialog = <GoalHit {...sheet} onClose={() => toggle(false)} />;
  return {isModalVisible: isVisible, toggleDialog: toggle, dialog};
}
