/** An upload that has been tried again more often has failed. */
export const MAX_UPLOAD_RETRY_ATTEMPTS = 3;
/** Seconds before the first retry of an upload; each later one waits as many longer. */
export const DEFAULT_FAIL_TIMER = 5;
export const RECORDING_FILE_EXTENSION = '.mp4';
/** The error of an upload whose stage the service did not take. */
export const UPDATING_UPLOAD_STATUS_ERROR = 'Updating Upload Status Failed';
/** How often the media of a result are asked for again. */
export const MAX_ASSET_LOADER_RETRY_ATTEMPTS = 10;
// Public; the app itself doesn't use it.
/** An interrupted assessment can't be taken up again. */
export const FORCE_RESET = 'FORCE_RESET';
/** Seconds that the check of the user's position lasts. */
export const SEVENTEEN_SECOND_TIMEOUT = 17;
/** Seconds left in that check when the outline of the body appears. */
export const TWELVE_SECOND_TIMEOUT = 12;
