/** The picture that the system shows while the app loads. */
export interface SplashScreen {
  /** Keeps it up until `hide`. Without this it goes with the first thing that the app draws. */
  keep(): void;
  hide(): void;
}
