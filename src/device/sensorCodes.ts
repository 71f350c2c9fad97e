// The numbers that the sensor speaks in.

/** What a connected sensor is used for. LAST keeps the mode it is in. */
export enum ConnectionMode {
  LAST,
  POSTURE,
  MSK,
}

/** How the general settings store the mode in the sensor. Anything but MSK counts as POSTURE. */
export const COMPATIBILITY_MODE_POSTURE = 1;
export const COMPATIBILITY_MODE_MSK = 3;

/** Length of a posture interval. The codes are not the seconds. */
export enum IntervalFrequency {
  EVERY_1_SEC = 1,
  EVERY_5_SEC = 5,
  EVERY_10_SEC = 7,
  EVERY_30_SEC = 10,
  EVERY_60_SEC = 11,
}
export const DEFAULT_INTERVAL_FREQUENCY = IntervalFrequency.EVERY_10_SEC;

export enum PostureState {
  Straight,
  Slouch,
}

export enum MovementStatus {
  IDLE,
  MOVING,
  UNKNOWN,
}

/** How logs name it. */
export const MOVEMENT_LABELS: Readonly<Record<MovementStatus, string>> = {
  [MovementStatus.IDLE]: 'SITTING',
  [MovementStatus.MOVING]: 'ACTIVE',
  [MovementStatus.UNKNOWN]: 'UNKNOWN',
};

/** The switch of the slouch alerts: zero is on. */
export enum VibrationMode {
  ON,
  OFF,
}

/** The smaller, the stronger. */
export enum VibrationStrength {
  GENTLE = 70,
  MEDIUM = 35,
  STRONG = 1,
  DEFAULT = MEDIUM,
}

export enum VibrationPattern {
  LONG,
  MEDIUM,
  SHORT,
  RUMPUP,
  KNOCK,
  HEARTBEAT,
  TUK_TUK,
  ECSTATIC,
  MUZZLE,
}

/** In place of a pattern these have the sensor play it once: the pattern plus 128. */
export enum VibrationPatternDemo {
  LONG = 128,
  MEDIUM,
  SHORT,
  RUMPUP,
  KNOCK,
  HEARTBEAT,
  TUK_TUK,
  ECSTATIC,
  MUZZLE,
}

/** By model, for a stored pattern that is missing or that the model doesn't offer. */
export const DefVibPattern = {
  TAVOS_DEFAULT: VibrationPattern.MEDIUM,
  TAVO2_DEFAULT: VibrationPattern.KNOCK,
} as const;

/** How far the wearer may slouch. */
export enum TavoRange {
  MIN = 1,
  MAX = 6,
  DEFAULT = 5,
}

/** Seconds of slouching before the sensor vibrates. */
export enum TavoDelay {
  TAVO_5_SEC_DELAY = 5,
  TAVO_15_SEC_DELAY = 15,
  TAVO_30_SEC_DELAY = 30,
  TAVO_60_SEC_DELAY = 60,
}
/** Delays travel in tenths of a second. */
export const DELAY_MULTIPLIER = 10;

/** Positions of the bytes. */
export enum PowerFirstStateData {
  BATTERY_LEVEL,
  TILE_FLAGS = 4,
}
export enum PowerSecondStateData {
  CHARGING_STATE,
}

/** Anything but `disconnected` means that the sensor sits on its charger. */
export enum ChargingState {
  disconnected,
  connectedNotFinished,
  connectedFinished,
}

/** Percent; below it the battery is low. */
export const LOW_BATTERY_VALUE = 10;

/** Names of the error bits, by position. */
export enum TavoDeviceErrorStatus {
  no_magnometer,
  memory_failure,
  memory_full,
  read_sensors_failure,
  empty_battery,
  wrong_battery,
  shutdown_in_one_minute,
  shutdown_due_to_button_press,
  memory_mutex_lock_failure,
  sensor_mutex_lock_failure,
  flash_reload_values_failure,
  soft_reset_due_to_button_press,
  no_sensor_is_detected,
}

export enum ShutdownReason {
  regular_off,
  is_active,
  softreset,
  empty_battery,
  bootloader,
  deepsleep,
  fw_update_with_bulk_erase,
  fw_update_without_bulk_erase,
  fw_unattached,
  fw_uncalibrated,
}

/** Names of the reset bits, by position. */
export enum ResetReason {
  pin_reset_detected,
  watchdog_detected,
  soft_reset_detected,
  cpu_lock_up_detected,
  detect_signal_from_gpio = 8,
  anadetect_signal_from_lpcomp,
  entering_into_debug_interface_mode,
  nfc_field_detect,
}

export enum CalibrationAckResult {
  NULL,
  STARTED,
  FINISHED,
}

export const CalibrationStatus = {
  CALIBRATING: 'CALIBRATING',
  CALIBRATED: 'CALIBRATED',
  UNCALIBRATED: 'UNCALIBRATED',
} as const;
export type CalibrationStatus = (typeof CalibrationStatus)[keyof typeof CalibrationStatus];

/** Order of the angles on the wire. */
export enum DeviceMovementAxis {
  pitch,
  roll,
  yaw,
}

export const PostureStatus = {
  STRAIGHT: 'STRAIGHT',
  SLOUCH: 'SLOUCH',
  LEAN: 'LEAN',
  BEND: 'BEND',
  BACKWARD_SLOUCH: 'BACKWARD_SLOUCH',
  BACKWARD_LYING_DOWN: 'BACKWARD_LYING_DOWN',
} as const;
export type PostureStatus = (typeof PostureStatus)[keyof typeof PostureStatus];

export enum PostureStatusResult {
  STRAIGHT,
  SLOUCH,
  LEAN,
  BEND,
  BACKWARD_SLOUCH,
  BACKWARD_LYING_DOWN,
}

export enum VibrationStatus {
  NOT_VIBRATING,
  VIBRATING,
}

/** Positions of the bytes. */
export enum PostureStatusData {
  POSTURE_STATUS = 1,
  VIBRATION_STATUS,
}

/** The sensor takes no notice of a field with this value. */
export const IGNORE_VALUE = 255;
/** How many values a byte has. */
export const BYTES = 256;
