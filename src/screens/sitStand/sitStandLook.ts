import {MS_IN_MIN} from '@/constants/appConstants';
import {DEFAULT_STANDUP_REMINDER_MINUTES} from '@/constants/sitStandConstants';
import {SensorState} from '@/hooks/useTavo';
import {CALIBRATION_STATES, ZuzState} from '@/screens/posture/figure/zuzState';
import type {SitStandSettings, SitStandUiState} from '@/stores/sitStand/SitStandEngine';
import {colors} from '@/theme/colors';

/** Minutes to aim at while the user has chosen none. */
const USUAL_TARGET = 60;

const REMINDER_RED = '#F16658';

const CALIBRATED_STATES: readonly ZuzState[] = [ZuzState.CALIBRATED, ZuzState.GOAL_ACHIEVED];

/** While the sensor says nothing about sitting, the figure says what the sensor is doing. */
const SENSOR_FIGURES: Partial<Record<SensorState, ZuzState>> = {
  [SensorState.DISCONNECTED]: ZuzState.DISCONNECTED,
  [SensorState.SEARCHING]: ZuzState.SEARCHING_SENSOR,
  [SensorState.CHARGING]: ZuzState.CHARGING,
};

export const sittingMinutesFromMs = (ms: number): number => Math.floor(ms / MS_IN_MIN);

/** The next threshold that the user's sitting comes to; the last one once they have passed all. */
export function nextReminderTargetMinutes(
  sittingMinutes: number,
  thresholds: readonly number[],
): number {
  const ascending = thresholds.filter(minutes => minutes > 0).sort((a, b) => a - b);
  return ascending.find(minutes => minutes > sittingMinutes) ?? ascending.at(-1) ?? USUAL_TARGET;
}

/** What the user has chosen, or has without choosing. */
export const reminderDisplayMinutes = ({reminderThresholds}: SitStandSettings): number =>
  reminderThresholds.length > 0
    ? Math.min(...reminderThresholds)
    : DEFAULT_STANDUP_REMINDER_MINUTES;

export interface SitStandInputs {
  uiState: SitStandUiState;
  zuzState: ZuzState;
  sensorState: SensorState;
}

/** What the card of the sit/stand tab shows. */
export function getSitStandLook({uiState, zuzState, sensorState}: SitStandInputs) {
  const {state, sittingTimerMs, settings} = uiState;
  const sensorFigure = SENSOR_FIGURES[sensorState];
  const isCalibrating = CALIBRATION_STATES.includes(zuzState);
  const needsCalibration =
    !sensorFigure && (isCalibrating || zuzState === ZuzState.CALIBRATE_SENSOR);
  const isSitting = !sensorFigure && state === 'SITTING';
  // Without a threshold the smallest one is infinite.
  const isReminderDue =
    isSitting && sittingTimerMs >= Math.min(...settings.reminderThresholds) * MS_IN_MIN;
  const sittingMinutes = sittingMinutesFromMs(sittingTimerMs);
  const isDisconnected = sensorFigure === ZuzState.DISCONNECTED;

  return {
    /** In place of the wearer. */
    sensorFigure,
    isDisconnected,
    isCalibrating,
    /** The wearer's sitting doesn't count yet. */
    needsCalibration,
    isReminderDue,
    isTracked: isSitting && CALIBRATED_STATES.includes(zuzState),
    sittingMinutes,
    targetMinutes: nextReminderTargetMinutes(sittingMinutes, settings.reminderThresholds),
    ringColor: isReminderDue
      ? REMINDER_RED
      : isDisconnected
        ? colors.light_grey4
        : sensorFigure || needsCalibration
          ? colors.slate_grey
          : colors.correct,
  };
}

export type SitStandLook = ReturnType<typeof getSitStandLook>;
