import type {TextKey} from '@/i18n/i18n';
import {automationIDs} from './automationIDs';

// The blocks of a care plan, by their ordinal.

export const BLOCK_NAME: Readonly<Record<number, TextKey>> = {
  1: 'set_foundations',
  2: 'move_forward',
  3: 'increase_strength',
  4: 'back_to_active',
};

export const BLOCK_DESCRIPTION: Readonly<Record<number, TextKey>> = {
  1: 'set_foundations_description',
  2: 'move_forward_description',
  3: 'increase_strength_description',
  4: 'back_to_active_description',
};

export interface BlockTestIds {
  testIdDoneIcon: string;
  testIdIcon: string;
  testIdTitle: string;
  testIdSubtitle: string;
  testIdLockedIcon: string;
}

const createTestIds = (ordinal: 1 | 2 | 3 | 4): BlockTestIds => ({
  testIdDoneIcon: automationIDs[`carePlanBlockDoneIcon${ordinal}`],
  testIdIcon: automationIDs[`carePlanBlockIcon${ordinal}`],
  testIdTitle: automationIDs[`carePlanBlockTitle${ordinal}`],
  testIdSubtitle: automationIDs[`carePlanBlockSubtitle${ordinal}`],
  testIdLockedIcon: automationIDs[`carePlanBlockLockedIcon${ordinal}`],
});

export const BLOCK_TEST_IDS: Readonly<Record<number, BlockTestIds>> = {
  1: createTestIds(1),
  2: createTestIds(2),
  3: createTestIds(3),
  4: createTestIds(4),
};
