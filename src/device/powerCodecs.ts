import {LOW_BATTERY_VALUE, ResetReason, ShutdownReason, TavoDeviceErrorStatus} from './sensorCodes';
import {toBites} from './sensorHelpers';

/** What the sensor reports about its own health; null stands for a bit without a name. */
export interface DeviceErrorData {
  errorCode: (string | null)[];
  malfunction: boolean;
  shutdownReason: string | undefined;
  resetReason: (string | null)[];
}

const getNamesOfSetBits = (bytes: readonly number[], names: Record<number, string>) =>
  [...bytes.map(toBites).join('')].flatMap((bit, position) =>
    bit === '1' ? [names[position] ?? null] : [],
  );

/** Bytes 0 and 1 hold the errors, 4 a malfunction, 5 the last shutdown, 7 and 9 the last reset. */
export function byteArrayToErrorData(bytes: Uint8Array): DeviceErrorData {
  const [low = 0, high = 0, , , malfunction = 0, shutdown = 0, , resetLow = 0, , resetHigh = 0] =
    bytes;
  return {
    errorCode: getNamesOfSetBits([low, high], TavoDeviceErrorStatus),
    malfunction: malfunction !== 0,
    shutdownReason: ShutdownReason[shutdown],
    resetReason: getNamesOfSetBits([resetLow, resetHigh], ResetReason),
  };
}

/** Percent by the sensor's code; nothing when the sensor can't tell. */
export function translateBatteryLevelToPercent(code: number): number | undefined {
  switch (code) {
    case 0:
      return undefined;
    case 1:
      return 0;
    case 2:
      return 5;
    default:
      return (code - 2) * 10;
  }
}

/** Takes the percent by device id; returns the ids of those that are known to be low. */
export const checkForLowBattery = (
  levels: readonly Record<string, number | null | undefined>[],
): string[] =>
  levels
    .flatMap(level => Object.entries(level))
    .filter(([, percent]) => percent != null && percent < LOW_BATTERY_VALUE)
    .map(([id]) => id);
