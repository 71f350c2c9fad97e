export type TrackingPermissionStatus = 'granted' | 'denied' | 'undetermined';

/** Whether the user lets the app follow them across other companies' apps. Only iOS asks. */
export interface TrackingPermission {
  /** The system asks the user once; later calls give the answer of that time. */
  request(): Promise<TrackingPermissionStatus>;
}
