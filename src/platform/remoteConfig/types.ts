export interface RemoteValue {
  text: string;
  source: 'remote' | 'default' | 'static';
}

export interface RemoteConfig {
  /** Puts into force what was fetched last, also in an earlier run. Needs no network. */
  activate(): Promise<void>;
  /** Asks the service, unless its last answer is younger; `activate` puts the answer into force. */
  fetch(maxAge: {seconds: number}): Promise<void>;
  /** The values in force, by key. */
  getAll(): Record<string, RemoteValue>;
}
