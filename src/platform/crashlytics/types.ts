export interface Crashlytics {
  setUserId(id: string): Promise<void>;
  setAttributes(attributes: Record<string, string>): Promise<void>;
  /** Ends the app at once, to see whether crashes are reported. */
  crash(): void;
}
