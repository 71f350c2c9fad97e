export interface Sentry {
  /** Before it has ended, the other calls do nothing. */
  start(options: SentryOptions): Promise<void>;
  /** Null once nobody is signed in. */
  setUser(user: Record<string, string | undefined> | null): void;
  setTag(key: string, value: string): void;
  /** For errors that the app has caught; those that nobody catches are reported by themselves. */
  captureException(error: Error): void;
}

export interface SentryOptions {
  dsn: string;
  environment: string;
  /** Errors whose message matches are not reported. */
  ignoreErrors: RegExp[];
}
