import {icons} from '@/components/icons/icons';

/** The pictures of a care plan's blocks, by their ordinal. */
export const BLOCK_ICON: Readonly<
  Record<number, Record<'active' | 'locked', typeof icons.IconMoveForward>>
> = {
  1: {
    active: icons.IconBuildAFoundationIcon,
    locked: icons.IconBuildAFoundationIconLockedLocked,
  },
  2: {active: icons.IconMoveForward, locked: icons.IconMoveForwardLocked},
  3: {active: icons.IconIncreaseStrength, locked: icons.IconIncreaseStrengthLocked},
  4: {active: icons.IconBackToActive, locked: icons.IconBackToActiveLocked},
};
