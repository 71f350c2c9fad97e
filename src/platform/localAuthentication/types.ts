export interface LocalAuthentication {
  /** Whether the phone has a lock: a code, a fingerprint or a face. */
  isAvailable(): Promise<boolean>;
  /** Has the phone ask for its lock, and tells whether its owner opened it. */
  authenticate(reason: string): Promise<boolean>;
}
