import {IntervalFrequency, MovementStatus, type PostureState} from './sensorCodes';
import {type FreestyleSettings} from './sensorSettings';

const CLEAN_CLOCK = 7;
const DIRTY_CLOCK = 15;
const END_OF_DATA = 255;

export const SESSION_HEADER_LENGTH = 10;

/** One posture interval as the sensor packs it into a byte. */
export interface IntervalBits {
  posture: PostureState;
  /** 1 when the sensor vibrated. */
  vibrationState: number;
  /** 0 idle, 1 moving, else unknown. */
  movement: number;
  /** 0 to 7. */
  vibrationCounter: number;
}

/** Precedes the intervals that the sensor stored in one go. */
export interface SessionHeader {
  /** The sensor's clock was clean: the app had synced it before. */
  isClean: boolean;
  /** The sensor's clock at the start, in seconds. */
  timestamp: number;
  /** Seconds of slouching before a vibration. */
  delay: number;
  pattern: number;
  range: number;
  /** Degrees. */
  angleStraight: number;
}

export interface SensorInterval {
  /** Live: the id of the connection. Stored: the timestamp of the session. */
  trainingId: number;
  /** ms */
  startDate: number;
  /** Seconds. */
  duration: number;
  postureState: PostureState;
  vibrationState: number;
  vibrationCounter: number;
  /** Degrees; unknown without a calibration. */
  angleStraight: number | undefined;
  // The alert settings in force, if known.
  range: number | undefined;
  pattern: number | undefined;
  delay: number | undefined;
  movement: number;
  movementStatus: MovementStatus;
  onlineData: boolean;
}

/** The sensor's clock and the phone's at the same moment. */
export interface SyncAnchor {
  /** Seconds. */
  deviceCounter: number;
  /** ms */
  appDate: number;
}

const toView = ({buffer, byteOffset, byteLength}: Uint8Array): DataView =>
  new DataView(buffer, byteOffset, byteLength);

export function byteArrayToInterval(bytes: Uint8Array): IntervalBits {
  // No destructuring: it takes most of the time of a long download.
  const byte = bytes[0] ?? 0;
  return {
    posture: byte >> 7,
    vibrationState: (byte >> 6) & 1,
    movement: (byte >> 4) & 3,
    vibrationCounter: byte & 7,
  };
}

/** Firmware without the sit/stand feature says nothing about movement. */
export function movementBitsToMovementStatus(
  movement: number,
  supportsKindraFeature: boolean,
): MovementStatus {
  if (!supportsKindraFeature || movement > MovementStatus.MOVING) {
    return MovementStatus.UNKNOWN;
  }
  return movement;
}

const SECONDS: Partial<Record<number, number>> = {
  [IntervalFrequency.EVERY_1_SEC]: 1,
  [IntervalFrequency.EVERY_5_SEC]: 5,
  [IntervalFrequency.EVERY_10_SEC]: 10,
  [IntervalFrequency.EVERY_30_SEC]: 30,
  [IntervalFrequency.EVERY_60_SEC]: 60,
};

/** Seconds by `IntervalFrequency`. */
export const convertDataIntervalToSec = (code?: number): number => SECONDS[code ?? 0] ?? 10;

/** An interval that has just come in. */
export const parseOnlineInterval = (
  {posture, vibrationState, vibrationCounter, movement}: IntervalBits,
  freestyle: FreestyleSettings | undefined,
  duration: number,
  angleStraight: number | undefined,
  trainingId: number,
  supportsKindraFeature = false,
): SensorInterval => ({
  trainingId,
  startDate: Date.now(),
  duration,
  postureState: posture,
  vibrationState,
  vibrationCounter,
  angleStraight,
  range: freestyle?.range,
  pattern: freestyle?.vibPattern,
  delay: freestyle?.delay,
  movement,
  movementStatus: movementBitsToMovementStatus(movement, supportsKindraFeature),
  onlineData: true,
});

/** The session's intervals follow each other from its start on, which is given in ms. */
export const parseIntervalsInSession = (
  {sessionHeader, intervals}: {sessionHeader: SessionHeader; intervals: readonly IntervalBits[]},
  duration: number,
  sessionStart: number,
  supportsKindraFeature = false,
): SensorInterval[] =>
  intervals.map(({posture, vibrationState, vibrationCounter, movement}, index) => ({
    trainingId: sessionHeader.timestamp,
    startDate: sessionStart + index * duration * 1000,
    duration,
    postureState: posture,
    vibrationState,
    vibrationCounter,
    angleStraight: sessionHeader.angleStraight,
    range: sessionHeader.range,
    pattern: sessionHeader.pattern,
    delay: sessionHeader.delay,
    movement,
    movementStatus: movementBitsToMovementStatus(movement, supportsKindraFeature),
    onlineData: false,
  }));

/**
 * Byte 0 holds the interval code and the state of the clock, 1-4 the clock, 5-6 the delay in tenths,
 * 7 the pattern and the range, 8-9 the upright angle in tenths.
 */
export function byteArrayToSessionHeader(bytes: Uint8Array): SessionHeader {
  const view = toView(bytes);
  return {
    isClean: isCleanTimestamp(view.getUint8(0)),
    timestamp: byteArrayToCurrentTimestamp(bytes),
    delay: view.getInt16(5, true) / 10,
    pattern: view.getUint8(7) >> 4,
    range: view.getUint8(7) & 15,
    angleStraight: view.getInt16(8, true) / 10,
  };
}

/** Among stored data, which are of intervals with the code. */
export const isNewSessionHeader = (code: number, byte: number): boolean =>
  byte >> 4 === code && (isCleanTimestamp(byte) || isDirtyTimestamp(byte));

export const isEndOfData = (byte: number): boolean => byte === END_OF_DATA;

/** The clock, in bytes 1 to 4 of its own value and of a session header. */
export const byteArrayToCurrentTimestamp = (bytes: Uint8Array): number =>
  toView(bytes).getUint32(1, true);

export const isCleanTimestamp = (byte: number): boolean => (byte & 15) === CLEAN_CLOCK;
export const isDirtyTimestamp = (byte: number): boolean => (byte & 15) === DIRTY_CLOCK;

/** ms, for a moment of the sensor's clock. The anchor is that of the last sync. */
export const getCleanTimestamp = (counter: number, {appDate, deviceCounter}: SyncAnchor): number =>
  appDate + (counter - deviceCounter) * 1000;

/** The same for a clock that was never synced: the anchor is that of this connection. */
export const getDirtyTimestamp = getCleanTimestamp;

/** Stored bytes, session headers included. */
export const byteArrayToDataAmount = (bytes: Uint8Array): number => {
  const view = toView(bytes);
  return view.getUint16(0, true) + view.getUint8(2) * 2 ** 16;
};
