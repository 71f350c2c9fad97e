export interface Gallery {
  /** Copies a film of the app's own into the phone's gallery, which must be allowed. */
  saveVideo(path: string): Promise<void>;
}
