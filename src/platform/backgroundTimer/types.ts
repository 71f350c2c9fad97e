export interface BackgroundTimer {
  /** Calls back every so many ms, also while the app is in the background. Returns what stops it. */
  every(interval: number, tick: () => void): () => void;
}
