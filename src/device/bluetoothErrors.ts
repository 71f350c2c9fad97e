import {logBluetoothError} from './bluetoothLog';

export const BluetoothErrorType = {
  Unavailable: 'BLUETOOTH_UNAVAILABLE',
  ScanError: 'BLUETOOTH_SCAN_ERROR',
  NoPermissions: 'BLUETOOTH_PERMISSIONS_NOT_GRANTED',
  InvalidManufacturerData: 'INVALID_MANUFACTURER_DATA',
  ConnectionError: 'CONNECTION_ERROR',
  CharacteristicsDiscoveryError: 'CHARACTERISTICS_DISCOVERY_ERROR',
  ConnectByIdError: 'CONNECT_BY_ID_ERROR',
  NotEnoughDevices: 'NOT_ENOUGH_DEVICES',
  DisconnectError: 'DISCONNECT_ERROR',
} as const;
export type BluetoothErrorType = (typeof BluetoothErrorType)[keyof typeof BluetoothErrorType];

/** Logs itself when it is made. */
export class BluetoothError extends Error {
  override readonly name = 'BluetoothError';

  /** The devices concerned are named by their ids. */
  constructor(
    readonly errorType: BluetoothErrorType,
    reason?: unknown,
    readonly devices: readonly string[] = [],
  ) {
    super(reason instanceof Error ? reason.message : String(reason ?? ''), {cause: reason});
    logBluetoothError(`${errorType}, ${this.message}, devices: ${devices.join(',')}`);
  }
}

export const ConnectionRequirementErrorType = {
  LOCATION: 'location',
  BLUETOOTH: 'bluetooth',
} as const;
export type ConnectionRequirementErrorType =
  (typeof ConnectionRequirementErrorType)[keyof typeof ConnectionRequirementErrorType];

/** What the phone or its user withholds from the search for sensors. */
export class ConnectionRequirementError extends Error {
  override readonly name = 'ConnectionRequirementError';

  /** "denied": the user refused the permission; "unavailable": it is switched off. */
  constructor(
    readonly errorType: ConnectionRequirementErrorType,
    override readonly message: 'denied' | 'unavailable',
  ) {
    super(message);
  }
}
