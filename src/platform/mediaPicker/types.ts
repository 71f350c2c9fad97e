export interface MediaPicker {
  /** Gives the local path of the video that the user picks. Fails when they pick none. */
  pickVideo(): Promise<string>;
}
