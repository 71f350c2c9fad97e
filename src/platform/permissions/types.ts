export type Permission =
  | 'bluetooth'
  | 'bluetoothConnect'
  | 'bluetoothScan'
  | 'camera'
  | 'fineLocation'
  | 'photoLibrary'
  | 'writeExternalStorage';

/** "blocked": the system won't ask the user again; only its settings can change it. */
export type PermissionResult = 'granted' | 'denied' | 'blocked' | 'unavailable';

export interface Permissions {
  check(permission: Permission): Promise<PermissionResult>;
  /** Asks the user where the system still lets the app ask. */
  request(permission: Permission): Promise<PermissionResult>;
  /** The app's own page in the system's settings. */
  openSettings(): Promise<void>;
}
