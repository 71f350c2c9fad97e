import {VisibleDialogs} from '@/constants/visibleDialogs';
import {CalibrationStatus} from '@/device/sensorCodes';

/** What the page knows of one exercise while the user does it. */
export interface TrainingState {
  overlay: VisibleDialogs;
  withSensor: boolean;
  /** A real sensor, whatever test automation puts in its place. */
  isConnected: boolean;
  /** What the sensor last said; nothing without a sensor. */
  calibration: CalibrationStatus | undefined;
  /** Counts the countdowns: each new number begins one. */
  countdown: number;
  /** A countdown has ended: from now on "uncalibrated" is a failure. */
  isCalibrationDue: boolean;
  /** The calibration has failed, and the panel that says so comes in a moment. */
  isFailing: boolean;
  /** The latest countdown has led to an exercise, which the care plan's backend knows. */
  isStarted: boolean;
  /** The spoken tips come in a moment. */
  areTipsDue: boolean;
  /** The address of the animation that could not be shown. It may be empty. */
  failedAsset: string | undefined;
  /** Done or skipped. Whatever happens now, the workout goes on with what comes next. */
  isItemDone: boolean;
  /** The page was left. What still comes is recorded, and leads nowhere. */
  hasLeft: boolean;
  readonly isLastItem: boolean;
}

export type TrainingEvent =
  | {type: 'sensorChanged'; isConnected: boolean; calibration: CalibrationStatus | undefined}
  | {type: 'countdownEnded'; countdown: number}
  /** Also when the calibration never ends. The sensor may refuse long after its countdown. */
  | {type: 'calibrationRefused'; countdown: number}
  | {type: 'failureDue'}
  | {type: 'failureClosed'}
  | {type: 'sensorGivenUp'}
  | {type: 'tipsEnded'}
  | {type: 'setFinished'; hasMoreSets: boolean}
  | {type: 'restEnded'}
  | {type: 'paused'}
  | {type: 'resumed'}
  | {type: 'restarted'; popupName?: string}
  | {type: 'skipped'; popupName?: string}
  | {type: 'assetFailed'; url: string}
  | {type: 'assetErrorClosed'}
  | {type: 'celebrated'}
  | {type: 'left'};

/** What the page has to do besides showing the new state, in this order. */
export type TrainingEffect =
  | {type: 'reportStart'}
  | {type: 'reportPause'}
  | {type: 'reportSet'}
  | {type: 'reportComplete'}
  | {type: 'reportRestart'; popupName?: string}
  | {type: 'reportSkip'; popupName?: string}
  | {type: 'reportFailure'}
  | {type: 'reportAsset'; url: string}
  | {type: 'resetCounts'}
  | {type: 'nextSet'}
  | {type: 'silence'}
  | {type: 'markDone'}
  | {type: 'nextItem'};

type Step = readonly [TrainingState, ...TrainingEffect[]];

/** The page opens with a countdown. */
export const openTraining = (
  exercise: Pick<TrainingState, 'withSensor' | 'isConnected' | 'calibration' | 'isLastItem'>,
): TrainingState => ({
  ...exercise,
  overlay: VisibleDialogs.CALIBRATION,
  countdown: 1,
  isCalibrationDue: false,
  isFailing: false,
  isStarted: false,
  areTipsDue: false,
  failedAsset: undefined,
  isItemDone: false,
  hasLeft: false,
});

/** Whether the user is exercising, so that the sensor counts and the controls work. */
export const isExercising = (state: TrainingState): boolean =>
  state.overlay === VisibleDialogs.NONE &&
  !state.isFailing &&
  state.failedAsset === undefined &&
  !state.isItemDone &&
  !state.hasLeft;

/** The rules of the page: what each event leads to. */
export function train(state: TrainingState, event: TrainingEvent): Step {
  if (event.type === 'left') {
    return [{...show(state, VisibleDialogs.NONE), hasLeft: true}];
  }
  if (state.isItemDone) {
    return event.type === 'celebrated' && state.overlay === VisibleDialogs.DONE
      ? [show(state, VisibleDialogs.NONE), {type: 'nextItem'}]
      : [state];
  }
  if (state.hasLeft && event.type !== 'skipped') {
    return [state];
  }
  switch (event.type) {
    case 'sensorChanged': {
      const {isConnected, calibration} = event;
      const changed = {...state, isConnected, calibration};
      return isConnected === state.isConnected
        ? judgeCalibration(changed)
        : [beginCountdown(changed)];
    }
    case 'countdownEnded':
      return state.overlay === VisibleDialogs.CALIBRATION && event.countdown === state.countdown
        ? endCountdown(state)
        : [state];
    case 'calibrationRefused':
      return state.withSensor && event.countdown === state.countdown ? [fail(state)] : [state];
    case 'failureDue':
      return state.isFailing
        ? [show(state, VisibleDialogs.CALIBRATION_FAILED), {type: 'reportFailure'}]
        : [state];
    case 'failureClosed':
      return [close(state, VisibleDialogs.CALIBRATION_FAILED)];
    case 'sensorGivenUp':
      return giveUpSensor(state);
    case 'tipsEnded':
      return [{...state, areTipsDue: false}];
    case 'setFinished':
      return isExercising(state) ? finishSet(state, event.hasMoreSets) : [state];
    case 'restEnded':
      return [close(state, VisibleDialogs.RELAX)];
    case 'paused':
      return isExercising(state)
        ? [show(state, VisibleDialogs.PAUSE), {type: 'reportPause'}]
        : [state];
    case 'resumed':
      return [close(state, VisibleDialogs.PAUSE)];
    case 'restarted': {
      const {popupName} = event;
      return [beginCountdown(state), {type: 'resetCounts'}, {type: 'reportRestart', popupName}];
    }
    case 'skipped': {
      const [done, ...effects] = finishItem(state, true);
      return [done, {type: 'reportSkip', popupName: event.popupName}, ...effects];
    }
    case 'assetFailed':
      return state.failedAsset === undefined
        ? [{...show(state, VisibleDialogs.ASSETS_ERROR), failedAsset: event.url}, {type: 'silence'}]
        : [state];
    case 'assetErrorClosed':
      return state.overlay === VisibleDialogs.ASSETS_ERROR && state.failedAsset !== undefined
        ? [show(state, VisibleDialogs.NONE), {type: 'reportAsset', url: state.failedAsset}]
        : [state];
    default:
      return [state];
  }
}

/** Changes what lies over the exercise. What waits for its moment, a panel or the tips, is dropped. */
const show = (state: TrainingState, overlay: VisibleDialogs): TrainingState => ({
  ...state,
  overlay,
  isFailing: false,
  areTipsDue: false,
});

const close = (state: TrainingState, overlay: VisibleDialogs): TrainingState =>
  state.overlay === overlay ? show(state, VisibleDialogs.NONE) : state;

const beginCountdown = (state: TrainingState): TrainingState => ({
  // Without its animation the exercise can only be skipped.
  ...(state.failedAsset === undefined ? show(state, VisibleDialogs.CALIBRATION) : state),
  countdown: state.countdown + 1,
  isCalibrationDue: false,
  isStarted: false,
});

function endCountdown(state: TrainingState): Step {
  const ended = {...show(state, VisibleDialogs.NONE), isCalibrationDue: state.isConnected};
  const [started, ...effects] = state.isConnected || !state.withSensor ? start(ended) : [ended];
  const [judged] = judgeCalibration(started);
  return [judged, ...effects];
}

const start = (state: TrainingState): Step => [
  {...state, isStarted: true, areTipsDue: true},
  {type: 'reportStart'},
];

const judgeCalibration = (state: TrainingState): Step => [
  state.isCalibrationDue && state.withSensor && state.calibration === CalibrationStatus.UNCALIBRATED
    ? fail(state)
    : state,
];

const fail = (state: TrainingState): TrainingState =>
  state.failedAsset === undefined
    ? {...show(state, VisibleDialogs.NONE), isFailing: true, isCalibrationDue: false}
    : state;

function giveUpSensor(state: TrainingState): Step {
  const {isFailing} = state;
  const sensorless = {...close(state, VisibleDialogs.CALIBRATION_FAILED), withSensor: false};
  const going = isFailing ? show(sensorless, VisibleDialogs.NONE) : sensorless;
  // While it waited for its sensor, the exercise had not begun.
  return isExercising(going) && !going.isStarted ? start(going) : [going];
}

function finishSet(state: TrainingState, hasMoreSets: boolean): Step {
  if (hasMoreSets) {
    return [show(state, VisibleDialogs.RELAX), {type: 'reportSet'}, {type: 'nextSet'}];
  }
  const [done, ...effects] = finishItem(state, false);
  return [done, {type: 'reportSet'}, {type: 'reportComplete'}, ...effects];
}

function finishItem(state: TrainingState, isSkipped: boolean): Step {
  const done = {...show(state, VisibleDialogs.NONE), isItemDone: true};
  if (state.hasLeft) {
    return [done, {type: 'markDone'}];
  }
  if (state.isLastItem) {
    return [{...done, overlay: VisibleDialogs.SUMMARY}, {type: 'markDone'}];
  }
  return isSkipped
    ? [done, {type: 'markDone'}, {type: 'nextItem'}]
    : [{...done, overlay: VisibleDialogs.DONE}, {type: 'markDone'}];
}
