export interface RemoteValue {
  text: string;
  source: 'remote' | 'default' | 'static';
}

export interface RemoteConfig {
  /** Fetches, and puts what was fetched into force. */
  fetchAndActivate(): Promise<void>;
  /** Fetches unless the last fetch is younger; `fetchAndActivate` puts it into force later. */
  fetch(maxAge: {seconds: number}): Promise<void>;
  /** The values in force, by key. */
  getAll(): Record<string, RemoteValue>;
}
