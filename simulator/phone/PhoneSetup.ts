export interface PhoneBuild {
  /** Whether the build has Firebase's settings files. */
  hasFirebase: boolean;
  /** Build settings by name. */
  settings: Record<string, string>;
}

/** What outlives a run of the app: texts, and bytes in base64, by key or path. */
export interface KeptData {
  entries: [key: string, value: string][];
  secrets: [key: string, value: string][];
  /** null for a folder. */
  files: [path: string, content: string | null][];
  databases: [path: string, content: string][];
}

export interface PhoneSetup extends PhoneBuild {
  os: 'android' | 'ios';
}
