import {type QAEvent, QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {POSTURE_MAX_ROM_ANGLE} from '@/constants/postureConstants';
import {Logger} from '@/services/logger/Logger';
import {decodeByte16Array, decodeByteArray, decodeUintByteArray} from '@/utils/base64';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {makeReactive} from '@/utils/makeReactive';
import {unawaited} from '@/utils/unawaited';
import {decodeFwMssState, type FwMssState} from './fwMssState';
import {
  CALIBRATION_ACK_COMMAND,
  FW_MSS_STATE_COMMAND,
  type GattCommand,
  POSTURE_STATUS,
  type ProductionVibrationCommandByte,
  productionVibrationWriteCommand,
  SENSOR_ANGLE_COMMAND,
  SMOOTH_ANGLE_COMMAND,
  START_CALIBRATION,
  START_UNCALIBRATION,
} from './gattProfile';
import {getNormalizedAngle, getTetaAngle, type MovementAxis} from './movement';
import {
  CalibrationStatus,
  ConnectionMode,
  type PostureStatus,
  PostureStatusData,
  type VibrationStatus,
} from './sensorCodes';
import {
  byteArrayToCalibrationAckAndData,
  type CalibrationAckAndData,
  getAngle,
  getPostureStatus,
  type SensorAngle,
} from './sessionCodecs';
import type {CharacteristicValue, TavoDeviceCommunication} from './TavoDeviceCommunication';
import {SessionErrorType, TavoDeviceError} from './TavoDeviceError';

/** The wearer's posture and movements, measured from the calibrated position. */
export class TavoDeviceSession {
  angle: SensorAngle | undefined = undefined;
  mssState: FwMssState | undefined = undefined;
  postureStatus: PostureStatus | undefined = undefined;
  vibrationStatus: VibrationStatus | undefined = undefined;
  calibrationAckAndData: CalibrationAckAndData = {calibrationAck: CalibrationStatus.UNCALIBRATED};
  movementAxis: MovementAxis | undefined = undefined;
  romMax: number | undefined = undefined;
  direction: 1 | -1 | undefined = undefined;
  /** While true, the angle stays as it is. */
  pauseSensor = false;
  private isForExercises = false;
  /** Also what came during a pause. The sensor is silent while its wearer keeps still. */
  private newestAngle: SensorAngle | undefined = undefined;

  constructor(private readonly communication: TavoDeviceCommunication) {
    makeReactive(this, {
      untracked: store => [store.communication, store.newestAngle],
      byReference: store => [store.angle, store.mssState, store.calibrationAckAndData],
    });
  }

  get isCalibrated(): boolean {
    return this.calibrationAckAndData.calibrationAck === CalibrationStatus.CALIBRATED;
  }

  get tetaAngle(): number {
    return getTetaAngle(this);
  }

  get normalizedAngle(): number {
    return getNormalizedAngle(this);
  }

  // Public; the app itself doesn't use it.
  get currentAngle(): SensorAngle | undefined {
    return this.angle;
  }

  get currentMssState(): FwMssState | undefined {
    return this.mssState;
  }

  /** Resolves when the sensor has told whether it is calibrated, and will tell its angle. */
  async startSession(): Promise<void> {
    await this.readAndMonitorCalibrationState();
    await this.monitorSensorAngle();
  }

  async setMode(mode: ConnectionMode): Promise<void> {
    this.isForExercises = mode === ConnectionMode.MSK;
    if (mode === ConnectionMode.POSTURE) {
      this.setSettings('pitch', POSTURE_MAX_ROM_ANGLE, 1);
      await this.monitorPostureState();
    } else {
      await this.communication.removeSubscription(POSTURE_STATUS);
      this.forgetPostureStatus();
    }
  }

  setSettings(movementAxis: MovementAxis, romMax: number, direction: 1 | -1): void {
    this.movementAxis = movementAxis;
    this.romMax = romMax;
    this.direction = direction;
  }

  async calibrate(): Promise<void> {
    await this.write(START_CALIBRATION, SessionErrorType.CalibrationFailed);
  }

  async uncalibrate(): Promise<void> {
    await this.write(START_UNCALIBRATION, SessionErrorType.UncalibrationFailed);
  }

  async readAndMonitorCalibrationState(): Promise<void> {
    try {
      await this.communication.readAndMonitorCharacteristic(
        CALIBRATION_ACK_COMMAND,
        this.onCalibrationChange,
      );
    } catch (error) {
      const reason =
        getErrorMessage(error) || 'Unknown error on read and monitor calibration state';
      logCalibration('WARN', QAEvents.CALIBRATION_FAILURE, `calibration_error: ${reason}`);
      throw new TavoDeviceError(SessionErrorType.MonitorCalibrationStatusFailed, error);
    }
  }

  async monitorSensorAngle(): Promise<void> {
    await wrapMonitoring(
      this.communication.monitorCharacteristic(SENSOR_ANGLE_COMMAND, this.onAngleChange),
    );
  }

  removeSensorAngleSubscription(): Promise<void> {
    return this.communication.removeSubscription(SMOOTH_ANGLE_COMMAND);
  }

  async monitorPostureState(): Promise<void> {
    await wrapMonitoring(
      this.communication.readAndMonitorCharacteristic(POSTURE_STATUS, this.onPostureChange),
    );
  }

  async monitorFwMssState(): Promise<void> {
    await wrapMonitoring(
      this.communication.monitorCharacteristic(FW_MSS_STATE_COMMAND, this.onFwMssState),
    );
  }

  setPause(isPaused: boolean): void {
    this.pauseSensor = isPaused;
    this.takeNewestAngle();
  }

  // Public; the app itself doesn't use it.
  writeProductionVibration(byte: ProductionVibrationCommandByte): Promise<void> {
    return this.communication.writeCharacteristic(productionVibrationWriteCommand(byte));
  }

  private async write(command: GattCommand, errorType: SessionErrorType): Promise<void> {
    try {
      await this.communication.writeCharacteristic(command);
    } catch (error) {
      throw new TavoDeviceError(errorType, error);
    }
  }

  private onCalibrationChange(error: unknown, characteristic: CharacteristicValue | null): void {
    if (!characteristic) {
      const reason =
        getErrorMessage(error ?? 'No CharacteristicResponse') ||
        'Unknown error on calibration change';
      logCalibration('WARN', QAEvents.CALIBRATION_FAILURE, `calibration_error: ${reason}`);
      return;
    }
    const calibration = byteArrayToCalibrationAckAndData(decodeByteArray(characteristic.value));
    this.calibrationAckAndData = calibration;
    this.takeNewestAngle();
    // Exercises bring a range of their own.
    if (this.postureStatus && !this.isForExercises) {
      this.romMax = POSTURE_MAX_ROM_ANGLE - (calibration.angle?.pitch ?? 0);
    }
    unawaited(
      'Reading the posture status',
      this.communication.readCharacteristic(POSTURE_STATUS, this.onPostureChange),
    );
    if (this.isCalibrated) {
      logCalibration('INFO', QAEvents.CALIBRATION_SUCCEEDED);
    }
    const angle = JSON.stringify(calibration.angle);
    logCalibration('INFO', QAEvents.CALIBRATION_ANGLE, `calibration_angle: ${angle}`);
  }

  private onAngleChange(_error: unknown, characteristic: CharacteristicValue | null): void {
    if (characteristic) {
      this.newestAngle = getAngle(decodeByte16Array(characteristic.value));
      this.takeNewestAngle();
    }
  }

  private onPostureChange(_error: unknown, characteristic: CharacteristicValue | null): void {
    if (characteristic && !this.isUncalibrated) {
      const bytes = decodeByteArray(characteristic.value);
      this.postureStatus = getPostureStatus(bytes[PostureStatusData.POSTURE_STATUS]);
      this.vibrationStatus = bytes[PostureStatusData.VIBRATION_STATUS];
    }
  }

  private onFwMssState(_error: unknown, characteristic: CharacteristicValue | null): void {
    const bytes = decodeUintByteArray(characteristic?.value ?? '');
    const packet = decodeFwMssState(bytes, this.mssState);
    if (packet) {
      const {text, ...state} = packet;
      if (state.state !== this.mssState?.state) {
        logCalibration('DEBUG', undefined, text);
      }
      this.mssState = {...state, receivedAt: Date.now()};
    }
  }

  private takeNewestAngle(): void {
    if (this.newestAngle && !this.pauseSensor && !this.isUncalibrated) {
      this.angle = this.newestAngle;
    }
  }

  private get isUncalibrated(): boolean {
    return this.calibrationAckAndData.calibrationAck === CalibrationStatus.UNCALIBRATED;
  }

  private forgetPostureStatus(): void {
    this.postureStatus = undefined;
  }
}

const logCalibration = (
  severity: 'DEBUG' | 'INFO' | 'WARN',
  event: QAEvent | undefined,
  text?: string,
): void => Logger.log(LogSeverity[severity], LogTag.CALIBRATION, event, text);

async function wrapMonitoring(subscription: Promise<void>): Promise<void> {
  try {
    await subscription;
  } catch (error) {
    throw new TavoDeviceError(SessionErrorType.MonitorSensorAngleFailed, error);
  }
}
