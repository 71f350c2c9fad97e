export interface Haptics {
  /** The short knock of a control that has moved on by a step. Phones without a motor keep still. */
  tick(): Promise<void>;
}
