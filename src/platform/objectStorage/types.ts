/** Where the storage stands. */
export const REGION = 'us-west-2';

interface SentFile {
  /** A path, with or without "file://". */
  file: string;
  /** It says by itself who may write there. */
  toUrl: string;
  contentType: string;
  onProgress: (sentBytes: number, totalBytes: number) => void;
  signal: AbortSignal;
}

interface StorageAnswer {
  status: number;
  /** Empty when the storage has taken the file. */
  body: string;
}

/** The cloud storage that takes recordings, and whoever gives out the credentials for it. */
export interface ObjectStorage {
  /** Answers what a pool of identities is asked. */
  readonly identityUrl: string;
  /** Where the objects of a bucket lie, without a last "/". */
  getBucketUrl(bucket: string): string;
  /**
   * Sends a file from disk, whatever its size, and gives whatever is answered. May go on while the app is in the
   * background.
   */
  putFile(file: SentFile): Promise<StorageAnswer>;
}
