export interface Keyboard {
  /** Reports when the keyboard has come up, and when it has gone. */
  subscribe(listener: (isVisible: boolean) => void): () => void;
}
