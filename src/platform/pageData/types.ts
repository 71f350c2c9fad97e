export interface PageData {
  /** Deletes the cookies, storage and cached addresses of all web pages inside the app. */
  clear(): Promise<void>;
}
