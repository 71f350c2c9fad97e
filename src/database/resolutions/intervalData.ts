import {DEVICE_INTERVAL_INCREMENT} from '@/constants/resolutionConstants';
import {MovementStatus, PostureState} from '@/device/sensorCodes';
import type {DayId} from '@/utils/dateUtils';
import type {NewInterval} from '../Intervals';

/** What the measurements of some time add up to. */
export interface IntervalData {
  upTimeInSec: number;
  slouchTimeInSec: number;
  /** Intervals in which the sensor vibrated, however often. */
  vibrationCounter: number;
  idleTimeInSec: number;
  movingTimeInSec: number;
}

export const NO_DATA: Readonly<IntervalData> = {
  upTimeInSec: 0,
  slouchTimeInSec: 0,
  vibrationCounter: 0,
  idleTimeInSec: 0,
  movingTimeInSec: 0,
};

/** One day of a counting pass. */
export interface DayTotals extends IntervalData {
  dayId: DayId;
  /** By hour of the local day, 0 to 23. */
  intervals: Record<number, IntervalData>;
}

export interface WeekTotals extends IntervalData {
  /** As `getWeekOfYear` counts weeks and their years. */
  weekId: number;
  year: number;
}

export interface MonthTotals extends IntervalData {
  /** 0 is January. */
  monthId: number;
  year: number;
}

/** One interval's share. Its counter says how often the sensor vibrated. */
export const getDataFromInterval = ({
  postureState,
  vibrationCounter,
  movementStatus,
}: NewInterval): IntervalData => ({
  upTimeInSec: postureState === PostureState.Straight ? DEVICE_INTERVAL_INCREMENT : 0,
  slouchTimeInSec: postureState === PostureState.Straight ? 0 : DEVICE_INTERVAL_INCREMENT,
  vibrationCounter,
  idleTimeInSec: movementStatus === MovementStatus.IDLE ? DEVICE_INTERVAL_INCREMENT : 0,
  movingTimeInSec: movementStatus === MovementStatus.MOVING ? DEVICE_INTERVAL_INCREMENT : 0,
});

/** The same as it goes into the totals, where an interval with vibrations counts once. */
export function getContribution(interval: NewInterval): IntervalData {
  const data = getDataFromInterval(interval);
  return {...data, vibrationCounter: data.vibrationCounter ? 1 : 0};
}

/** What takes an interval out of the totals again. */
export function getWithdrawal(interval: NewInterval): IntervalData {
  const data = getContribution(interval);
  return {
    upTimeInSec: -data.upTimeInSec,
    slouchTimeInSec: -data.slouchTimeInSec,
    vibrationCounter: -data.vibrationCounter,
    idleTimeInSec: -data.idleTimeInSec,
    movingTimeInSec: -data.movingTimeInSec,
  };
}

/** Older records lack some totals. */
export const addData = (stored: Partial<IntervalData> = {}, more: IntervalData): IntervalData => ({
  upTimeInSec: (stored.upTimeInSec ?? 0) + more.upTimeInSec,
  slouchTimeInSec: (stored.slouchTimeInSec ?? 0) + more.slouchTimeInSec,
  vibrationCounter: (stored.vibrationCounter ?? 0) + more.vibrationCounter,
  idleTimeInSec: (stored.idleTimeInSec ?? 0) + more.idleTimeInSec,
  movingTimeInSec: (stored.movingTimeInSec ?? 0) + more.movingTimeInSec,
});

/** A made-up day of a tester. */
export interface QaStatsInput {
  startDate: DayId;
  upTimeInSec: number;
  slouchTimeInSec: number;
  vibrationCounter: number;
  /** Minutes. */
  goal: number;
}

export const getDataFromQAInterval = ({
  upTimeInSec,
  slouchTimeInSec,
  vibrationCounter,
}: QaStatsInput): IntervalData => ({
  upTimeInSec,
  slouchTimeInSec,
  vibrationCounter,
  idleTimeInSec: 0,
  movingTimeInSec: 0,
});
