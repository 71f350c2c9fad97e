import {TavoRange} from '@/device/sensorCodes';
import {inRangeValue} from '@/device/sensorHelpers';
import {VIBRATION_INDEX} from '@/device/sensorSettings';
import type {UserStore} from '@/stores/user/UserStore';

/** How far the user may slouch, as their record has it. */
export function getShownRange({currentUser}: Pick<UserStore, 'currentUser'>): number {
  const range = currentUser?.postureSettings?.freestyleSettings[VIBRATION_INDEX.range];
  return inRangeValue(range ?? TavoRange.DEFAULT, TavoRange.MIN, TavoRange.MAX);
}
