export interface PhoneBuild {
  /** Whether the build has Firebase's settings files. */
  hasFirebase: boolean;
  /** Build settings by name. */
  settings: Record<string, string>;
}

export interface PhoneSetup extends PhoneBuild {
  os: 'android' | 'ios';
}
