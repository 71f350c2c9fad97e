export interface Braze {
  /** Before this the SDK takes nothing. */
  start(apiKey: string, endpoint: string): void;
  changeUser(id: string): void;
  /** Belongs to the user who is current at that moment. */
  setCustomUserAttribute(key: string, value: string): void;
  logCustomEvent(name: string, properties: Record<string, unknown>): void;
}
