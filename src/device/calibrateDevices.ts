import {START_CALIBRATING} from './calibrationConstants';
import type {TavoDeviceMockSession} from './TavoDeviceMockSession';

/** A countdown on the screen that is not running yet. */
export interface CalibrationCountdown {
  start(onTick: (secondsLeft: number) => void): void;
}

interface Calibrated {
  readonly session: {calibrate(): Promise<void>};
}

/**
 * Starts the countdown and calibrates the devices, one after the other, while the wearer holds still.
 * The outcome is that of the first one.
 */
export const calibrateDevices = (
  countdown: CalibrationCountdown,
  devices: readonly Calibrated[],
): Promise<void> =>
  new Promise((resolve, reject) => {
    countdown.start(async secondsLeft => {
      if (secondsLeft !== START_CALIBRATING) {
        return;
      }
      for (const {session} of devices) {
        await session.calibrate().then(resolve, reject);
      }
      // Changes nothing once a device has settled it.
      reject(new Error('There is no sensor to calibrate'));
    });
  });

/** The same for automated tests. */
export const automationCalibration = (
  countdown: CalibrationCountdown,
  session: TavoDeviceMockSession,
): Promise<void> => calibrateDevices(countdown, [{session}]);
