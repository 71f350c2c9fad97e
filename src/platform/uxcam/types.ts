/** Records how people use the app, with what they type and some screens made unreadable. */
export interface UXCam {
  optIntoSchematicRecordings(): void;
  startWithConfiguration(configuration: RecordingConfiguration): void;
  tagScreenName(name: string): void;
  setUserIdentity(id: string): void;
  setUserProperty(key: string, value: string | number): void;
  logEvent(name: string, properties?: Record<string, string | undefined>): void;
  /** Hides a view, given its reference, from the recording. */
  occludeSensitiveView(view: unknown): void;
  /** Ends that. iPhones use the native view again, for something else. */
  unOccludeSensitiveView(view: unknown): void;
}

export interface RecordingConfiguration {
  userAppKey: string;
  enableAutomaticScreenNameTagging: boolean;
  enableImprovedScreenCapture: boolean;
  occlusions: Occlusion[];
}

export type Occlusion =
  {type: 'blur'; blurRadius: number; screens: string[]} | {type: 'all text fields'};
