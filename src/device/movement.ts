import type {CalibrationAckAndData, SensorAngle} from './sessionCodecs';

export type MovementAxis = keyof SensorAngle;

/** What a movement is measured from. */
interface Measurement {
  readonly isCalibrated: boolean;
  readonly angle: SensorAngle | undefined;
  readonly calibrationAckAndData: CalibrationAckAndData;
  readonly movementAxis: MovementAxis | undefined;
  /** Degrees that count as a full movement. */
  readonly romMax: number | undefined;
  /** 1 or -1. */
  readonly direction: number | undefined;
}

/** Degrees from the calibrated position, on the axis of the movement. NaN before the first angle. */
export function getTetaAngle({
  isCalibrated,
  angle,
  calibrationAckAndData,
  movementAxis,
}: Measurement): number {
  if (!isCalibrated) {
    return 0;
  }
  const {angle: start} = calibrationAckAndData;
  return angle && start && movementAxis ? angle[movementAxis] - start[movementAxis] : Number.NaN;
}

/** The part of the full range that has been covered: 1 at its end, negative the other way. */
export function getNormalizedAngle(measurement: Measurement): number {
  const {romMax, direction} = measurement;
  const degrees = getTetaAngle(measurement);
  return degrees && romMax && direction ? (degrees / romMax) * direction : 0;
}
