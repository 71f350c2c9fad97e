export interface KeepAwake {
  /** While on, the screen neither dims nor locks by itself. */
  set(isOn: boolean): Promise<void>;
}
