import {getErrorMessage} from '@/utils/getErrorMessage';

export const SessionErrorType = {
  MonitorSensorAngleFailed: 'ERROR_ON_START_MONITORING_SENSOR_POSITION',
  CalibrationFailed: 'ERROR_CALIBRATION_DEVICE',
  UncalibrationFailed: 'ERROR_UNCALIBRATION_DEVICE',
  MonitorCalibrationStatusFailed: 'ERROR_ON_START_MONITORING_CALIBRATION_STATUS',
  SwitchToDfuModeFailed: 'ERROR_ON_SWITCH_TO_DFU_MODE',
} as const;
export type SessionErrorType = (typeof SessionErrorType)[keyof typeof SessionErrorType];

export const PowerErrorType = {SwitchToDfuModeFailed: 'ERROR_ON_SWITCH_TO_DFU_MODE'} as const;
export type PowerErrorType = (typeof PowerErrorType)[keyof typeof PowerErrorType];

/** An operation on a connected sensor that failed. */
export class TavoDeviceError extends Error {
  override readonly name = 'TavoDeviceError';

  constructor(
    readonly errorType: SessionErrorType | PowerErrorType,
    cause: unknown,
  ) {
    super(getErrorMessage(cause), {cause});
  }
}
