export interface Sentry {
  start(options: SentryOptions): void;
  /** Null once nobody is signed in. */
  setUser(user: Record<string, string | undefined> | null): void;
  setTag(key: string, value: string): void;
}

export interface SentryOptions {
  dsn: string;
  environment: string;
  /** Errors whose message matches are not reported. */
  ignoreErrors: RegExp[];
}
