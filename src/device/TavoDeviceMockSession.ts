import {makeAutoObservable} from 'mobx';

export interface SensorAngle {
  /** Degrees. */
  pitch: number;
  yaw: number;
  roll: number;
}

/** Stands in for a worn sensor in automated tests, which set its angle by hand. */
export class TavoDeviceMockSession {
  angle: SensorAngle = {pitch: 0, yaw: 0, roll: 0};
  readonly isCalibrated = true;

  constructor() {
    makeAutoObservable(this, {}, {autoBind: true});
  }

  setAngle(angle: SensorAngle): void {
    this.angle = angle;
  }
}
