/*
 * Turns the sensor's settings records into the bytes it takes and back, and refreshes the phone's
 * stored copy of such bytes. Each encoder has a decoder that reads the same positions, so a change
 * to the order of fields in one must be made in the other. General settings use signed bytes, the
 * freestyle and vibration records unsigned ones. `saveToConfig` works on the encoded bytes and
 * writes only where a stored copy exists and differs.
 */
import {session} from '@/services/session';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {BYTES, DELAY_MULTIPLIER, IGNORE_VALUE} from './sensorCodes';
import {
  type FreestyleSettings,
  type GeneralSettings,
  PostureGeneralSettings,
  type VibrationState,
} from './sensorSettings';

// Numbers of two bytes travel with their low byte first, seconds and degrees in tenths.

export const firstByte = (value: number): number => value % BYTES;
/**
 * 300 gives 1 here and 44 from `firstByte`, since 1 * 256 + 44 = 300.
 */
export const secondByte = (value: number): number => Math.floor(value / BYTES);

/**
 * Goes with `stopSecondsSecondByte` for the same seconds: 30 s are 300 tenths, sent as 44 and then
 * 1.
 */
export const stopSecondsFirstByte = (seconds: number): number =>
  firstByte(seconds * DELAY_MULTIPLIER);
export const stopSecondsSecondByte = (seconds: number): number =>
  secondByte(seconds * DELAY_MULTIPLIER);

// Public; the app itself doesn't use it.
/** The signed number of the two bytes, divided by ten. */
export const valueFromBytesDivided = (low: number, high: number): number =>
  (((high << 24) >> 16) | (low & 255)) / 10;

/** From and to: the sitting counter starts anew at zeros there, and goes on at `IGNORE_VALUE`. */
export const SITTING_COUNTER_BYTES = [9, 11] as const;

/** The tail is for firmware with the sit/stand feature alone. */
export const generalSettingsToByteArray = (
  settings: GeneralSettings,
  withTail = false,
): Int8Array =>
  Int8Array.of(
    settings.dataInterval,
    settings.saveWhileConnected,
    settings.ledFunctionality,
    settings.compatibility,
    settings.restingBreaks,
    settings.ledDimming ?? 0,
    settings.bending ?? 0,
    settings.features?.firstByte ?? 0,
    settings.features?.secondByte ?? 0,
    ...(withTail
      ? [
          IGNORE_VALUE,
          IGNORE_VALUE,
          settings.sittingReminderMinutes ?? 0,
          settings.activeResetSeconds ?? PostureGeneralSettings.activeResetSeconds,
          Number(settings.enableKindraFeature ?? false),
        ]
      : []),
  );

/** Bytes 9 and 10 only command the sitting counter. */
export function byteArrayToGeneralSettings(bytes: Int8Array): GeneralSettings {
  // The first five fields fall back to 0, while the later ones stay undefined when the value is
  // too short to hold them. The two gaps skip bytes 9 and 10.
  const [
    dataInterval = 0,
    saveWhileConnected = 0,
    ledFunctionality = 0,
    compatibility = 0,
    restingBreaks = 0,
    ledDimming,
    bending,
    first,
    second,
    ,
    ,
    sittingReminderMinutes,
    activeResetSeconds,
    kindraFeature,
  ] = bytes;
  // `features` needs both of its bytes, and an absent last byte stays undefined, which keeps "not
  // reported" apart from a reported 0, read as false.
  return {
    dataInterval,
    saveWhileConnected,
    ledFunctionality,
    compatibility,
    restingBreaks,
    ledDimming,
    bending,
    features:
      first === undefined || second === undefined
        ? undefined
        : {firstByte: first, secondByte: second},
    sittingReminderMinutes,
    activeResetSeconds,
    enableKindraFeature: kindraFeature === undefined ? undefined : kindraFeature !== 0,
  };
}

/**
 * Eleven bytes, whose positions `byteArrayToFreestyleSettings` and `VIBRATION_INDEX` rely on.
 * `movementType` is left out.
 */
export const freestyleSettingsToByteArray = (settings: FreestyleSettings): Uint8Array =>
  Uint8Array.of(
    settings.range,
    firstByte(settings.delay * DELAY_MULTIPLIER),
    secondByte(settings.delay * DELAY_MULTIPLIER),
    settings.vibPattern,
    settings.vibStrength,
    settings.stopPeriods,
    stopSecondsFirstByte(settings.stopSeconds),
    stopSecondsSecondByte(settings.stopSeconds),
    stopSecondsFirstByte(settings.ledStopSeconds),
    stopSecondsSecondByte(settings.ledStopSeconds),
    settings.backwardsSlouchRange,
  );

/**
 * Needs at least 11 bytes: on a shorter value the `DataView` reads throw a RangeError instead of
 * yielding defaults.
 */
export function byteArrayToFreestyleSettings(bytes: Uint8Array): FreestyleSettings {
  // The offset and length matter when the array is a window into a larger buffer; without them the
  // reads would start at the buffer's beginning.
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  // The `true` selects low byte first: 44 and 1 make 300, hence 30 s.
  return {
    range: view.getUint8(0),
    delay: view.getInt16(1, true) / DELAY_MULTIPLIER,
    vibPattern: view.getUint8(3),
    vibStrength: view.getUint8(4),
    stopPeriods: view.getUint8(5),
    stopSeconds: view.getInt16(6, true) / DELAY_MULTIPLIER,
    ledStopSeconds: view.getInt16(8, true) / DELAY_MULTIPLIER,
    backwardsSlouchRange: view.getUint8(10),
    movementType: IGNORE_VALUE,
  };
}

export const vibrationStateToByteArray = ({vibration, offlineState}: VibrationState): Uint8Array =>
  Uint8Array.of(vibration, offlineState);

/**
 * Missing bytes count as 0, and for `vibration` that is `VibrationMode.ON`.
 */
export const byteArrayToVibrationState = ([
  vibration = 0,
  offlineState = 0,
]: Uint8Array): VibrationState => ({vibration, offlineState});

/**
 * The length check keeps a longer `b` that merely starts with `a` from passing as equal.
 * Signedness counts too: the same byte is 255 in a Uint8Array but -1 in an Int8Array.
 */
export const isValuesSameAsConfig = (a: ArrayLike<number>, b: ArrayLike<number>): boolean =>
  a.length === b.length && Array.from(a).every((value, index) => value === b[index]);

/** Brings the phone's copy of a settings value up to date. It makes no copy where there is none. */
export async function saveToConfig(
  storageKey: string,
  bytes: Int8Array | Uint8Array,
): Promise<void> {
  const stored = await session.keep(AsyncStorage.get<number[]>(storageKey));
  if (stored && !isValuesSameAsConfig(stored, bytes)) {
    // Stored as plain numbers, the form in which the copy is read and compared above; signed bytes
    // keep their sign.
    await AsyncStorage.set(storageKey, Array.from(bytes));
  }
}
