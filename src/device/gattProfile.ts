import {encodeNumber} from '@/utils/base64';

/** By its advertised name a sensor is found, and its model known. */
export const TAVO_NAMES = {
  TAVO2: 'OrvelloTAVO2',
  TAVOS: 'OrvelloTAVOS',
  /** A sensor that waits in its bootloader for new firmware. */
  DFU: 'OrvelloTavo2DFU',
} as const;

export const Service = {
  TRAIN: 'aac0',
  CALIBRATION: 'bac0',
  POWER: 'bad0',
  TEST: 'bae0',
  /** The standard Device Information service. */
  INFO: '180a',
  SETTING: 'bab0',
  DATA: 'baa0',
  BOOTLOADER: 'baf0',
} as const;
export type Service = (typeof Service)[keyof typeof Service];

export const Characteristic = {
  START_CALIBRATION: 'bac1',
  CALIBRATION_ACK: 'bac2',
  POSTURE_STATUS: 'bac3',
  SMOOTH_ANGLE: 'bac4',
  FW_MSS_STATE: 'bac6',
  POWER_DATA_FIRST_CHARACTERISTIC: 'bad1',
  POWER_DATA_SECOND_CHARACTERISTIC: 'bad2',
  ERRORS: 'bad3',
  HAL_CONTROL: 'bad4',
  TEST_SENSOR: 'bae1',
  VIBRATION_PRODUCTION_COMMAND: 'bae3',
  TEST_DATA_FOURTH_CHARACTERISTIC: 'bae4',
  SERIAL_NUMBER: '2a25',
  FW_VERSION: '2a26',
  HW_VERSION: '2a27',
  FREESTYLE_SETTING: 'bab2',
  GENERAL_SETTING: 'bab3',
  VIBRATION_STATUS: 'bab5',
  DATA_AMOUNT: 'baa1',
  DATA_COMMAND: 'baa2',
  PACKET_NUMBER: 'baa3',
  OFFLINE_DATA: 'baa4',
  ONLINE_DATA: 'baa5',
  CURRENT_TIMESTAMP: 'baa6',
  BATTERY_LEVEL_DFU: 'baf1',
  CHARGING_STATUS_DFU: 'baf2',
} as const;
export type Characteristic = (typeof Characteristic)[keyof typeof Characteristic];

/** What scans for sensors look for. */
export const TAVO_SERVICES: readonly Service[] = [
  Service.TRAIN,
  Service.CALIBRATION,
  Service.POWER,
  Service.TEST,
  Service.INFO,
  Service.SETTING,
  Service.DATA,
  Service.BOOTLOADER,
];

/** A named operation on one characteristic of the sensor. */
export interface GattCommand {
  /** As logs name it. */
  readonly id: string;
  readonly service: Service;
  readonly characteristic: Characteristic;
  /** What to write, in base64. */
  readonly command?: string;
}

/** Written to `DATA_COMMAND`. */
export enum DataTransferCommand {
  START_TRANSFER_WITH_APPROVAL,
  START_TRANSFER_NO_APPROVAL,
  DELETE_DATA,
  SEND_NEXT,
  RESEND_CURRENT,
  CLEAN_TIMESTAMP,
  DIRTY_TIMESTAMP,
}

/** Written to `HAL_CONTROL`. */
export enum HalControlCommand {
  DO_NOTHING,
  FW_UPDATE,
  FW_UPDATE_WITH_BULK_ERASE,
  DEEP_SLEEP = 8,
  AIRPLANE_MODE,
}

/** Written to `START_CALIBRATION`. */
export enum CalibrationCommand {
  START_CALIB,
  CLEAR_CALIB,
  SILENT_CALIB,
}

/** Written to `VIBRATION_PRODUCTION_COMMAND`. */
export enum ProductionVibrationCommandByte {
  NORMAL,
  VIBRATION_ON,
  VIBRATION_HALF,
  VIBRATION_OFF,
}

export const GET_FIRMWARE_COMMAND: GattCommand = {
  id: 'GET_FIRMWARE_COMMAND',
  service: Service.INFO,
  characteristic: Characteristic.FW_VERSION,
};
export const GET_HARDWARE_COMMAND: GattCommand = {
  id: 'GET_HARDWARE_COMMAND',
  service: Service.INFO,
  characteristic: Characteristic.HW_VERSION,
};
export const GET_SERIAL_NUMBER: GattCommand = {
  id: 'GET_SERIAL_NUMBER',
  service: Service.INFO,
  characteristic: Characteristic.SERIAL_NUMBER,
};

export const GET_POWER_FIRST_COMMAND: GattCommand = {
  id: 'GET_POWER_FIRST_COMMAND',
  service: Service.POWER,
  characteristic: Characteristic.POWER_DATA_FIRST_CHARACTERISTIC,
};
export const GET_POWER_SECOND_COMMAND: GattCommand = {
  id: 'GET_POWER_SECOND_COMMAND',
  service: Service.POWER,
  characteristic: Characteristic.POWER_DATA_SECOND_CHARACTERISTIC,
};
export const ERRORS_COMMAND: GattCommand = {
  id: 'ERRORS_COMMAND',
  service: Service.POWER,
  characteristic: Characteristic.ERRORS,
};
/** Restarts the sensor in its bootloader. */
export const DFU_MODE_COMMAND: GattCommand = {
  id: 'DFU_MODE_COMMAND',
  service: Service.POWER,
  characteristic: Characteristic.HAL_CONTROL,
  command: encodeNumber(HalControlCommand.FW_UPDATE),
};
export const DEEP_SLEEP_COMMAND: GattCommand = {
  id: 'DEEP_SLEEP_COMMAND',
  service: Service.POWER,
  characteristic: Characteristic.HAL_CONTROL,
  command: encodeNumber(HalControlCommand.DEEP_SLEEP),
};
export const AIRPLANE_MODE_COMMAND: GattCommand = {
  id: 'AIRPLANE_MODE_COMMAND',
  service: Service.POWER,
  characteristic: Characteristic.HAL_CONTROL,
  command: encodeNumber(HalControlCommand.AIRPLANE_MODE),
};

/** Takes the wearer's present position for upright. */
export const START_CALIBRATION: GattCommand = {
  id: 'START_CALIBRATION',
  service: Service.CALIBRATION,
  characteristic: Characteristic.START_CALIBRATION,
  command: encodeNumber(CalibrationCommand.START_CALIB),
};
export const START_UNCALIBRATION: GattCommand = {
  id: 'START_UNCALIBRATION',
  service: Service.CALIBRATION,
  characteristic: Characteristic.START_CALIBRATION,
  command: encodeNumber(CalibrationCommand.CLEAR_CALIB),
};
export const CALIBRATION_ACK_COMMAND: GattCommand = {
  id: 'CALIBRATION_ACK_COMMAND',
  service: Service.CALIBRATION,
  characteristic: Characteristic.CALIBRATION_ACK,
};
export const POSTURE_STATUS: GattCommand = {
  id: 'POSTURE_STATUS',
  service: Service.CALIBRATION,
  characteristic: Characteristic.POSTURE_STATUS,
};
export const POSTURE_STATUS_COMMAND: GattCommand = {
  id: 'POSTURE_STATUS_COMMAND',
  service: Service.CALIBRATION,
  characteristic: Characteristic.POSTURE_STATUS,
};
/** Opens the subscription to the angle; `SMOOTH_ANGLE_COMMAND` ends it. */
export const SENSOR_ANGLE_COMMAND: GattCommand = {
  id: 'SENSOR_ANGLE_COMMAND',
  service: Service.CALIBRATION,
  characteristic: Characteristic.SMOOTH_ANGLE,
};
export const SMOOTH_ANGLE_COMMAND: GattCommand = {
  id: 'SMOOTH_ANGLE_COMMAND',
  service: Service.CALIBRATION,
  characteristic: Characteristic.SMOOTH_ANGLE,
};
export const FW_MSS_STATE_COMMAND: GattCommand = {
  id: 'FW_MSS_STATE_COMMAND',
  service: Service.CALIBRATION,
  characteristic: Characteristic.FW_MSS_STATE,
};
export const productionVibrationWriteCommand = (
  byte: ProductionVibrationCommandByte,
): GattCommand => ({
  id: 'PRODUCTION_VIBRATION_WRITE',
  service: Service.TEST,
  characteristic: Characteristic.VIBRATION_PRODUCTION_COMMAND,
  command: encodeNumber(byte),
});

// The settings' bytes are added when they are written.
export const GENERAL_SETTINGS_COMMAND: GattCommand = {
  id: 'GENERAL_SETTINGS_COMMAND',
  service: Service.SETTING,
  characteristic: Characteristic.GENERAL_SETTING,
};
export const FREESTYLE_SETTINGS_COMMAND: GattCommand = {
  id: 'FREESTYLE_SETTINGS_COMMAND',
  service: Service.SETTING,
  characteristic: Characteristic.FREESTYLE_SETTING,
};
export const VIBRATION_STATE_COMMAND: GattCommand = {
  id: 'VIBRATION_STATE',
  service: Service.SETTING,
  characteristic: Characteristic.VIBRATION_STATUS,
};

export const DATA_AMOUNT_COMMAND: GattCommand = {
  id: 'DATA_AMOUNT_COMMAND',
  service: Service.DATA,
  characteristic: Characteristic.DATA_AMOUNT,
};
export const CURRENT_TIMESTAMP_COMMAND: GattCommand = {
  id: 'CURRENT_TIMESTAMP_COMMAND',
  service: Service.DATA,
  characteristic: Characteristic.CURRENT_TIMESTAMP,
};
export const START_DATA_TRANSFER: GattCommand = {
  id: 'START_DATA_TRANSFER',
  service: Service.DATA,
  characteristic: Characteristic.DATA_COMMAND,
  command: encodeNumber(DataTransferCommand.START_TRANSFER_NO_APPROVAL),
};
export const OFFLINE_DATA_COMMAND: GattCommand = {
  id: 'OFFLINE_DATA_COMMAND',
  service: Service.DATA,
  characteristic: Characteristic.OFFLINE_DATA,
};
export const ONLINE_DATA_COMMAND: GattCommand = {
  id: 'ONLINE_DATA_COMMAND',
  service: Service.DATA,
  characteristic: Characteristic.ONLINE_DATA,
};
/** Erases what the sensor has stored. */
export const CLEAR_DATA_COMMAND: GattCommand = {
  id: 'CLEAR_DATA_COMMAND',
  service: Service.DATA,
  characteristic: Characteristic.DATA_COMMAND,
  command: encodeNumber(DataTransferCommand.DELETE_DATA),
};
/** The sensor marks its clock clean: from now on the app can date what it measures. */
export const CLEAN_TIMESTAMP_COMMAND: GattCommand = {
  id: 'CLEAN_TIMESTAMP_COMMAND',
  service: Service.DATA,
  characteristic: Characteristic.DATA_COMMAND,
  command: encodeNumber(DataTransferCommand.CLEAN_TIMESTAMP),
};
