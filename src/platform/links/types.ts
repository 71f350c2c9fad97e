export interface Links {
  /** Whether an app on the phone takes links like this one. */
  canOpen(link: string): Promise<boolean>;
  /** Leaves for the app that takes the link. Fails when there is none. */
  open(link: string): Promise<void>;
  /** The link that started the app, if one did. */
  initialUrl(): Promise<string | null>;
  /** Reports every link that other apps hand to the running app. */
  subscribe(listener: (link: string) => void): () => void;
}
