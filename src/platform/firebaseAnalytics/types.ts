export interface FirebaseAnalytics {
  /** False in a build that was made without an account of Firebase. */
  readonly isAvailable: boolean;
  logEvent(name: string, params: Record<string, unknown>): Promise<void>;
  setUserId(id: string | null): Promise<void>;
  setUserProperties(properties: Record<string, string | null>): Promise<void>;
}
