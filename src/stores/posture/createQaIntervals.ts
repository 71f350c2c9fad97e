import {DEVICE_INTERVAL_INCREMENT} from '@/constants/resolutionConstants';
import {IntervalStatus} from '@/database/Intervals';
import type {QaStatsInput} from '@/database/resolutions/intervalData';
import type {SensorInterval} from '@/device/intervals';
import {
  MovementStatus,
  PostureState,
  TavoDelay,
  TavoRange,
  VibrationMode,
  VibrationPattern,
} from '@/device/sensorCodes';
import {toLocalDate} from '@/utils/dateUtils';

const ANGLE = 15;

/** The intervals of a tester's day, counted already: first those upright, then those slouching. */
export function createQaIntervals({
  startDate,
  upTimeInSec,
  slouchTimeInSec,
}: QaStatsInput): (SensorInterval & {status: IntervalStatus})[] {
  const midnight = toLocalDate(startDate).getTime();
  const upright = Math.ceil(Math.max(upTimeInSec, 0) / DEVICE_INTERVAL_INCREMENT);
  const slouching = Math.ceil(Math.max(slouchTimeInSec, 0) / DEVICE_INTERVAL_INCREMENT);
  return Array.from({length: upright + slouching}, (_, index) => ({
    trainingId: startDate,
    startDate: midnight + index * DEVICE_INTERVAL_INCREMENT * 1000,
    duration: DEVICE_INTERVAL_INCREMENT,
    postureState: index < upright ? PostureState.Straight : PostureState.Slouch,
    vibrationState: VibrationMode.ON,
    angleStraight: ANGLE,
    vibrationCounter: 0,
    range: TavoRange.DEFAULT,
    pattern: VibrationPattern.MEDIUM,
    delay: TavoDelay.TAVO_15_SEC_DELAY,
    movement: 0,
    movementStatus: MovementStatus.IDLE,
    onlineData: false,
    status: IntervalStatus.SYNC_PENDING,
  }));
}
