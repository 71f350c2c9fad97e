export interface Files {
  /** Path of the folder that the app's own files live in, without "file://" and without a last "/". */
  readonly documentsFolder: string;
}
