/** Paths stand without "file://". */
export interface Files {
  /** The folder that the app's own files live in, without a last "/". */
  readonly documentsFolder: string;
  /** For files that the system may delete while the app is closed; without a last "/". */
  readonly temporaryFolder: string;
  /** What lies in the folder stays out of the phone's backup. */
  makeFolder(path: string): Promise<void>;
  /** The names of the files in a folder; none when there is no such folder. */
  list(folder: string): Promise<string[]>;
  exists(path: string): Promise<boolean>;
  /** In bytes. Fails for what is no file. */
  getSize(path: string): Promise<number>;
  /** So many bytes from a position on, in base64. */
  read(path: string, position: number, length: number): Promise<string>;
  /** The whole file in base64. The app stands still meanwhile. */
  readAtOnce(path: string): string;
  /**
   * Writes what an address answers into a file and says the answer's status; error pages may be left
   * out. May go on while the app is in the background, and fails when no byte arrives for
   * `readTimeout` ms.
   */
  download(url: string, path: string, readTimeout: number): Promise<number>;
  /** Takes the place of a file that is there already. */
  move(from: string, to: string): Promise<void>;
  remove(path: string): Promise<void>;
}
