/** Whether the phone's location is switched on. Android finds no Bluetooth devices without it. */
export interface LocationServices {
  isOn(): Promise<boolean>;
  /** Reports changes, at the latest when the user comes back to the app. */
  watch(listener: (isOn: boolean) => void): () => void;
  openSettings(): Promise<void>;
}
