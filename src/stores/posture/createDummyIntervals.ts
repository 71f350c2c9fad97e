import {DEVICE_INTERVAL_INCREMENT} from '@/constants/resolutionConstants';
import type {NewInterval} from '@/database/Intervals';
import {MovementStatus, PostureState} from '@/device/sensorCodes';
import {MS_IN_DAY} from '@/utils/dateUtils';

const LENGTH = DEVICE_INTERVAL_INCREMENT * 1000;
const SPAN = 10 * MS_IN_DAY;

/** The last ten days without a gap. Every hundredth interval is a slouched one. */
export function createDummyIntervals(): NewInterval[] {
  const start = Date.now() - SPAN;
  return Array.from({length: SPAN / LENGTH}, (_, index) => ({
    startDate: start + (index + 1) * LENGTH,
    postureState: (index + 1) % 100 === 0 ? PostureState.Slouch : PostureState.Straight,
    vibrationCounter: 0,
    movementStatus: MovementStatus.UNKNOWN,
  }));
}
