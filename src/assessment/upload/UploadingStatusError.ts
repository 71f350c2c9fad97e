import type {UPDATING_UPLOAD_STATUS_ERROR} from '../constants/limits';
import type {Status} from '../constants/vocabulary';

type ErrorType = typeof Status.UPLOADING_FAILED | typeof UPDATING_UPLOAD_STATUS_ERROR;

/** Its message is the JSON text of what went wrong, attempt by attempt. */
export class UploadingStatusError extends Error {
  override readonly name = 'UploadingStatusError';

  constructor(
    readonly errorType: ErrorType,
    errors: readonly string[],
    cause?: unknown,
  ) {
    super(JSON.stringify(errors), {cause});
  }
}
