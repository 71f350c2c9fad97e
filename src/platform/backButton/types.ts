/** The phone's own way back: a key or a gesture of Android. */
export interface BackButton {
  /** The newest handler is asked first. One that says true has dealt with the press. */
  subscribe(handler: () => boolean): () => void;
}
