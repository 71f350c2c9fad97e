import {
  CalibrationAckResult,
  CalibrationStatus,
  DeviceMovementAxis,
  PostureStatus,
  PostureStatusResult,
} from './sensorCodes';

/** Degrees. */
export interface SensorAngle {
  pitch: number;
  yaw: number;
  roll: number;
}

/** How the sensor is calibrated. The rest is unknown until it has reported. */
export interface CalibrationAckAndData {
  calibrationAck: CalibrationStatus;
  /** The wearer's upright position. */
  angle?: SensorAngle;
  /** From here on the wearer slouches, in degrees. */
  thresholdAngle?: number;
  backwardSlouchAngle?: number;
  autoCalibrationFailure?: boolean;
}

export function getCalibrationStatusAck(code: number): CalibrationStatus {
  switch (code) {
    case CalibrationAckResult.FINISHED:
      return CalibrationStatus.CALIBRATED;
    case CalibrationAckResult.STARTED:
      return CalibrationStatus.CALIBRATING;
    default:
      return CalibrationStatus.UNCALIBRATED;
  }
}

/**
 * Byte 0 holds the state, 7 a failure of the automatic calibration. The angles are signed tenths of
 * a degree: pitch in 1-2, the threshold in 3-4, the one backwards in 5-6, roll in 8-9, yaw in 10-11.
 */
export function byteArrayToCalibrationAckAndData(bytes: Int8Array): CalibrationAckAndData {
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  const getDegrees = (position: number) => view.getInt16(position, true) / 10;
  return {
    calibrationAck: getCalibrationStatusAck(view.getInt8(0)),
    angle: {pitch: getDegrees(1), yaw: getDegrees(10), roll: getDegrees(8)},
    thresholdAngle: getDegrees(3),
    backwardSlouchAngle: getDegrees(5),
    autoCalibrationFailure: view.getInt8(7) !== 0,
  };
}

/** Takes tenths of a degree in the order of `DeviceMovementAxis`. */
export function getAngle(tenths: readonly number[]): SensorAngle {
  const getDegrees = (axis: DeviceMovementAxis) => (tenths[axis] ?? 0) / 10;
  return {
    pitch: getDegrees(DeviceMovementAxis.pitch),
    yaw: getDegrees(DeviceMovementAxis.yaw),
    roll: getDegrees(DeviceMovementAxis.roll),
  };
}

const POSTURES: Partial<Record<number, PostureStatus>> = {
  [PostureStatusResult.STRAIGHT]: PostureStatus.STRAIGHT,
  [PostureStatusResult.SLOUCH]: PostureStatus.SLOUCH,
  [PostureStatusResult.LEAN]: PostureStatus.LEAN,
  [PostureStatusResult.BEND]: PostureStatus.BEND,
  [PostureStatusResult.BACKWARD_SLOUCH]: PostureStatus.BACKWARD_SLOUCH,
  [PostureStatusResult.BACKWARD_LYING_DOWN]: PostureStatus.BACKWARD_LYING_DOWN,
};

export const getPostureStatus = (code = 0): PostureStatus =>
  POSTURES[code] ?? PostureStatus.STRAIGHT;
