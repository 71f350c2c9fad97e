export type OrientationName = 'portrait' | 'landscape';

export interface Orientation {
  /** How the screen is turned, as soon as it is known and at every change. */
  subscribe(listener: (name: OrientationName) => void): () => void;
  /** Turns the screen and holds it so. */
  lock(name: OrientationName): Promise<void>;
}
