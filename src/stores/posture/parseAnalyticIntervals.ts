import type {SensorInterval} from '@/device/intervals';
import {PostureState, VibrationMode} from '@/device/sensorCodes';
import {formatTimestamp} from '@/utils/dateUtils';

export type AnalyticInterval = ReturnType<typeof toAnalyticInterval>;

const toAnalyticInterval = (interval: SensorInterval) => ({
  connection_id: interval.trainingId,
  duration: interval.duration,
  angle: interval.angleStraight,
  position_status: interval.postureState === PostureState.Straight ? 'upright' : 'slouch',
  start_time: formatTimestamp(interval.startDate),
  feedback_status: interval.vibrationState === VibrationMode.ON ? 'on' : 'off',
  vibrations_number: interval.vibrationCounter,
  movement: interval.movement,
  sync_status: interval.onlineData,
  vibration_strength: interval.pattern,
  delay_chosen: interval.delay,
  range_chosen: interval.range,
});

// Public; the app itself doesn't use it.
/** Measurements in the form that analytics know. */
export const parseAnalyticIntervals = (intervals: readonly SensorInterval[]): AnalyticInterval[] =>
  intervals.map(toAnalyticInterval);
