import {POSTURE_MAX_ROM_ANGLE} from '@/constants/postureConstants';
import {makeReactive} from '@/utils/makeReactive';
import type {ProductionVibrationCommandByte} from './gattProfile';
import {getNormalizedAngle, getTetaAngle, type MovementAxis} from './movement';
import {
  CalibrationStatus,
  type ConnectionMode,
  type PostureStatus,
  type VibrationStatus,
} from './sensorCodes';
import type {CalibrationAckAndData, SensorAngle} from './sessionCodecs';

const NO_ANGLE: SensorAngle = {pitch: 0, yaw: 0, roll: 0};

/** Stands in for the session of a worn sensor in automated tests, which set its angle by hand. */
export class TavoDeviceMockSession {
  angle = NO_ANGLE;
  postureStatus: PostureStatus | undefined = undefined;
  readonly vibrationStatus: VibrationStatus | undefined = undefined;
  movementAxis: MovementAxis | undefined = undefined;
  romMax: number | undefined = undefined;
  direction: 1 | -1 | undefined = undefined;
  calibrationStatus: CalibrationStatus = CalibrationStatus.CALIBRATED;
  /** Holds the calibrated position; whether there is one is up to `calibrationStatus`. */
  calibrationAckAndData: CalibrationAckAndData = {
    calibrationAck: CalibrationStatus.UNCALIBRATED,
    angle: NO_ANGLE,
  };
  readonly currentMssState = undefined;
  // Public; the app itself doesn't use it.
  readonly currentRawSensorData = undefined;

  constructor() {
    makeReactive(this);
  }

  get isCalibrated(): boolean {
    return this.calibrationStatus === CalibrationStatus.CALIBRATED;
  }

  get tetaAngle(): number {
    return getTetaAngle(this);
  }

  get normalizedAngle(): number {
    return getNormalizedAngle(this);
  }

  // Public; the app itself doesn't use it.
  get currentAngle(): SensorAngle {
    return this.angle;
  }

  async setMode(_mode: ConnectionMode): Promise<void> {}

  // Public; the app itself doesn't use it.
  async writeProductionVibration(_byte: ProductionVibrationCommandByte): Promise<void> {}

  // Public; the app itself doesn't use it.
  async monitorRawSensor(): Promise<void> {}

  setPause(_isPaused: boolean): void {}

  setSettings(movementAxis: MovementAxis, romMax: number, direction: 1 | -1): void {
    this.movementAxis = movementAxis;
    this.romMax = romMax;
    this.direction = direction;
  }

  async calibrate(): Promise<void> {
    this.angle = NO_ANGLE;
    this.calibrationStatus = CalibrationStatus.CALIBRATED;
  }

  async uncalibrate(): Promise<void> {
    this.calibrationStatus = CalibrationStatus.UNCALIBRATED;
  }

  setAngle(angle: SensorAngle, isForCalibration = false): void {
    if (isForCalibration) {
      this.onCalibrationChange(angle);
    } else {
      this.angle = angle;
    }
  }

  // Public; the app itself doesn't use it.
  setPostureStatus(status: PostureStatus): void {
    this.postureStatus = status;
  }

  onCalibrationChange(angle: SensorAngle): void {
    this.calibrationAckAndData = {...this.calibrationAckAndData, angle};
    if (this.postureStatus) {
      this.romMax = POSTURE_MAX_ROM_ANGLE - angle.pitch;
    }
  }
}
