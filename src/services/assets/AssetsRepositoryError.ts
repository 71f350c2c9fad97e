export enum AssetsRepositoryErrorType {
  NoInternet = 'NO_INTERNET',
  ReadFailed = 'READ_FAILED',
  UnsupportedFileExtension = 'UNSUPPORTED_FILE_EXTENSION',
  ServerIssues = 'SERVER_ISSUE',
  Unknown = 'UNKNOWN',
  AlreadyInQueue = 'ALREADY_IN_QUEUE',
}

/** Why a media file could not be loaded. */
export class AssetsRepositoryError extends Error {
  override readonly name = 'AssetsRepositoryError';

  constructor(
    readonly errorType: AssetsRepositoryErrorType,
    message: string,
  ) {
    super(message);
  }
}
