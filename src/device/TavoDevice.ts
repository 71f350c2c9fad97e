import type {ChargingState, ConnectionMode} from './sensorCodes';

/** A connected sensor, as the rest of the app sees it. */
export interface TavoDevice {
  readonly info: {
    readonly id: string;
    readonly name: string;
    /** Firmware: the letter of its image, a blank and the version. Unknown until read. */
    readonly fw?: string;
  };
  readonly power: {
    /** Percent. */
    readonly batteryLevel?: number;
    readonly chargingState?: ChargingState;
  };
  readonly settings: {readonly connectionMode?: ConnectionMode};
  readonly session: {readonly isCalibrated: boolean};
}
